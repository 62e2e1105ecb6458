import { navigateTo, pageUrl } from '@/kit/pages'
import type { Sent } from './lists'

type Head = 'appName' | 'logoOssId'

export type AppListItem = Sent<Head | 'appId' | 'iosDate' | 'androidDate' | 'downloadLevel' | 'description'>
export type AppRankingListItem = Sent<Head | 'appId' | 'authorName' | 'pid'>
type AppVersionRecord = Sent<Head | 'version' | 'releaseDate' | 'updateContent'>
export type AppDetail = Sent<
  Head | 'downloadLevel' | 'description' | 'appCategoryDesc' | 'releaseDate' | 'downlodAm' | 'appRank'
> & { list?: AppVersionRecord[] | null }

export const openApp = ({ appId }: Sent<'appId'>) =>
  navigateTo(pageUrl('pagesIntelle/eltappsd/detail', { obj: { appId } }))
