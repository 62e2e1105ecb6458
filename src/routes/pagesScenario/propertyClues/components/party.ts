import { writeEnterprise } from '@/common/subject/enterprise'
import { removeEm } from '@/common/text/values'
import type { CurClueInfo, FlowStat } from '@/components/clues/clue'
import type { Watched } from '@/components/clues/watching'
import { totalAmount } from '@/components/records/figure'
import type { Question } from '@/components/records/question'
import { navigateTo } from '@/kit/pages'

type Text = string | null
type Figure = number | null

/**
 * An enterprise or person with the figures of its clues. The services have different field names for the logo, the
 * number of clues and their value.
 */
export interface CluePartyRecord extends Watched {
  /** In the results of a search, "<em>" marks the matches. */
  entName?: Text
  imagUrl?: Text
  imgUrl?: Text
  imageUrl?: Text
  industryFirstCode?: Text
  monitorStatus?: Figure
  estateCount?: Figure
  estateClueCount?: Figure
  /** The estimated value in 10,000 yuan, which is in one of these two fields. */
  estimatePrice?: Figure
  estateEstimatePrice?: Figure
  estateRelateEntCount?: Figure
  clueStat?: FlowStat[] | null
}

export const placeholder = '请输入企业名称、人名、组织机构代码等'
export const nothingFound = '暂未找到相关数据'

/** The request for recommended parties (`type` 1), or for those that the user has opened before (2). */
export const offeredParties = (data: { type: 1 | 2; pageSize?: number }): Question => ({
  path: '/vqr/estate/clue/selectRecommendEstateClueContentList',
  method: 'POST',
  data,
})

export const partySearch = (data: object): Question => ({
  path: '/search/estate-search/selectEstateList',
  method: 'POST',
  data,
})

export const subjectOf = (party: CluePartyRecord) =>
  ({
    pid: party.pid,
    entName: removeEm(party.entName ?? ''),
    url: [party.imagUrl, party.imgUrl, party.imageUrl].find(logo => logo?.trim()) ?? '',
    industryFirstCode: party.industryFirstCode ?? '',
  }) satisfies CurClueInfo

export function figuresOf(party: CluePartyRecord) {
  const count = party.estateCount ?? party.estateClueCount
  return { count: count ?? 0, value: totalAmount(party.estimatePrice ?? party.estateEstimatePrice, count) }
}

export function openClues(party: CluePartyRecord) {
  const { pid, entName, url: logo, industryFirstCode: code } = subjectOf(party)
  if (!pid) return
  writeEnterprise({ pid, entName, logo, code })
  void navigateTo('/pagesClues/propertyClue/propertyClue')
}
