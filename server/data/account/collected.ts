import { newsOf } from '../business/news.ts'
import { policies } from '../business/policies.ts'
import { claimableBy } from '../business/policyProjects.ts'
import { notable } from '../enterprises.ts'

export interface CollectedPolicy {
  refId: string
  /** 1 a policy, 2 a policy project. Stored as the app sent it, as a number or a string. */
  collectType: number | string
  projectName: string
  departmentName: string
  pubDate: string
}

export interface CollectedNews {
  collectId: string
  newsTitle: string
  newsTime: string
  source: string
}

/**
 * What a user has collected, oldest first. A key is like "1:260013" for a policy, "2:…" for a policy project and
 * "news:30-2" for a news article.
 */
export type Collection = Map<string, CollectedPolicy | CollectedNews>

export const newsKey = (id: unknown) => `news:${id}`
export const policyKey = (collectType: unknown, refId: unknown) => `${collectType}:${refId}`

/**
 * What the sample account has collected ("我的收藏") when the server starts: news articles, policies and policy projects.
 */
export function firstCollection(): Collection {
  const { full, bank } = notable()
  const news = [...newsOf(bank).slice(0, 8), ...newsOf(full).slice(-4)]
    .reverse()
    .map(({ id, title, newsTime, source }) => ({ collectId: id, newsTitle: title, newsTime, source }))
  const notices = policies()
    .slice(5, 8)
    .map(({ applyId, name, departmentName, pubDate }) => ({
      refId: applyId,
      collectType: 1,
      projectName: name,
      departmentName,
      pubDate,
    }))
  const projects = claimableBy(full)
    .slice(2, 4)
    .map(({ project: { projectId, name, departmentName, publishTime } }) => ({
      refId: projectId,
      collectType: '2',
      projectName: name,
      departmentName,
      pubDate: publishTime.slice(0, 10),
    }))
  return new Map<string, CollectedPolicy | CollectedNews>([
    ...news.map(row => [newsKey(row.collectId), row] as const),
    ...[...projects, ...notices].map(row => [policyKey(row.collectType, row.refId), row] as const),
  ])
}
