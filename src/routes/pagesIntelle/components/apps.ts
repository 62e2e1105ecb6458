/*
 * Describes the records of apps in lists, rankings and details, and opens the page of a single
 * app. `openApp` passes on just the id, wrapped in `obj`, so the other fields of a row don't reach
 * that page through its URL.
 */
import type { Fields } from '@/components/records/fields'
import { navigateTo, pageUrl } from '@/kit/pages'

type Head = 'appName' | 'logoOssId'

export type AppListItem = Fields<Head | 'appId' | 'iosDate' | 'androidDate' | 'downloadLevel' | 'description'>
export type AppRankingListItem = Fields<Head | 'appId' | 'authorName' | 'pid'>
type AppVersionRecord = Fields<Head | 'version' | 'releaseDate' | 'updateContent'>
export type AppDetail = Fields<
  Head | 'downloadLevel' | 'description' | 'appCategoryDesc' | 'releaseDate' | 'downlodAm' | 'appRank'
> & { list?: AppVersionRecord[] | null }

export const openApp = ({ appId }: Fields<'appId'>) =>
  navigateTo(pageUrl('pagesIntelle/eltappsd/detail', { obj: { appId } }))
