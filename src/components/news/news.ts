import type { Chip } from '@/components/tags/tones'
import { navigateTo, pageUrl } from '@/kit/pages'

/** A news report about an enterprise, as the server sends it in lists. */
export interface NewsItem {
  id?: string | number | null
  title?: string | null
  /** 1 positive, 2 neutral, 3 negative. */
  emotion?: number | string | null
  source?: string | null
  newsTime?: string | null
}

const sentiments: Record<number, Chip | undefined> = {
  1: { name: '积极', tone: 'good' },
  2: { name: '中立', tone: 'faint' },
  3: { name: '消极', tone: 'risk' },
}

export const sentimentOf = (emotion: NewsItem['emotion']) => sentiments[Number(emotion)]

export function openNews(id: NewsItem['id']) {
  if (id != null && id !== '') void navigateTo(pageUrl('pagesDevelop/news/news', { id }))
}
