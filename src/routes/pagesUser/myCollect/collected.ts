import { dropFromCollection, learnCollected } from '@/common/taps/collectPolicy'
import { collectedNews, collectNews } from '@/components/news/collectNews'
import { openNews } from '@/components/news/news'
import type { Chip } from '@/components/tags/tones'
import { navigateTo, pageUrl } from '@/kit/pages'

type Text = string | null

export interface CollectedNews {
  collectId?: Text
  newsTitle?: Text
  source?: Text
  readViews?: number | null
  newsTime?: Text
}

export interface CollectedPolicy {
  refId?: Text
  /**
   * 1 for a notice, 2 for a project. The server returns the code as a number or as a text, just as the app sent it when
   * the user collected the policy.
   */
  collectType?: number | Text
  projectName?: Text
  readViews?: number | null
  pubDate?: Text
  departmentName?: Text
}

/** A row of the collection: what it shows, and what its buttons do. */
export interface CollectedItem {
  /** Undefined or empty for a record without an id. */
  key?: Text
  title?: Text
  badge?: Chip
  /** The texts below the title. Empty ones are left out. */
  facts: (Text | undefined)[]
  open(): void
  /** Removes the item from the collection; false when the server refuses. */
  drop(): Promise<boolean>
  /**
   * Stores that the item is collected, so that other pages show it too. `askedAt` is the time at which the list was
   * requested.
   */
  learn(askedAt: number): void
}

const views = (count?: number | null) => (count == null ? null : `${count} 阅读`)

export const newsItem = ({ collectId, newsTitle, source, readViews, newsTime }: CollectedNews): CollectedItem => ({
  key: collectId && `news:${collectId}`,
  title: newsTitle,
  facts: [source, views(readViews), newsTime],
  open: () => openNews(collectId),
  drop: () => collectNews(collectId ?? '', false, { type: 2 }),
  learn: askedAt => collectedNews.learn(collectId ?? '', true, askedAt),
})

const badges: Record<string, Chip | undefined> = { 1: { name: '政策通知' }, 2: { name: '政策项目', tone: 'warn' } }

export function policyItem(policy: CollectedPolicy): CollectedItem {
  const { refId, collectType, projectName, readViews, pubDate, departmentName } = policy
  const url =
    String(collectType) === '1'
      ? pageUrl('pagesIndex/detail/detail', { id: refId })
      : pageUrl('pagesDetail/projectDetail/projectDetail', { projectId: refId })
  return {
    key: refId && `${collectType}:${refId}`,
    title: projectName,
    badge: badges[String(collectType)],
    facts: [views(readViews), pubDate && `${pubDate}发布`, departmentName],
    open: () => refId && navigateTo(url),
    drop: () => dropFromCollection({ refId, collectType }),
    learn: askedAt => learnCollected({ refId, collectType }, askedAt),
  }
}
