import { navigateTo, pageUrl } from '@/kit/pages'

/** A report about an enterprise, as the lists send it. */
export interface NewsItem {
  id?: string | number | null
  title?: string | null
  /** 1 positive, 2 neutral, 3 negative. */
  emotion?: number | string | null
  source?: string | null
  newsTime?: string | null
}

export function openNews(id: NewsItem['id']) {
  if (id != null && id !== '') void navigateTo(pageUrl('pagesDevelop/news/news', { id }))
}
