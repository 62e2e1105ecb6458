import { readJson } from '@/common/text/json'
import { pageUrl } from '@/kit/address'
import { listsIn, summary, type SummaryRow } from './summary'

export interface SavedAdvanceSearch {
  id: string | number
  /** The keyword. */
  key?: string | null
  /** `query` is the filter and `indexFilter` the texts of its summary, both as JSON. */
  query?: string | null
  indexFilter?: string | null
}

/** The address of the results page, which searches again with the saved conditions. */
export const rerunUrl = ({ key, query, indexFilter }: SavedAdvanceSearch) =>
  pageUrl('pagesFilter/filterpage/filterpage', { keyword: key, filter: query, selSearch: indexFilter })

/** The parts of the advanced search's summary, in their order. */
// prettier-ignore
export const advancedRows: readonly SummaryRow[] = [
  ['ssfw', '搜索范围：'], ['sshy', '所属行业：'], ['sfdq', '省份地区：'], ['qygm', '企业规模：'], ['cbrs', '参保人数：'], ['clnx', '成立年限：'], ['djzt', '登记状态：'],
  ['zczb', '注册资本：'], ['sjzb', '实缴资本：'], ['zzjg', '组织机构：'], ['zblx', '资本类型：'], ['lxfs', '联系方式：'], ['ychgl', '异常号过滤：'], ['fxxxsx', '风险信息：'],
  ['zzzs', '资质证书：'], ['kjxqy', '科技型企业：'], ['zllx', '专利类型：'], ['jyzt', '经营状态：'], ['rzlc', '融资轮次：'], ['ssbk', '上市板块：'], ['zscq', '', '/'],
]

/** The fields in which the search can look for the keyword, by their labels. */
export const scopeIds: Record<string, string> = { 企业名: 'entName', 股东: 'invName' }

export const accuracyOf = (mode: string) => (mode === '精准' ? 2 : 1)

/**
 * Reads the texts that describe the conditions of a search. They come as JSON from the page's address or from a saved
 * search. What can't be read is left empty.
 */
export function readDisplay(text: string | null | undefined) {
  const map = readJson<Record<string, unknown>>(text, {})
  const lists = listsIn(map)
  return {
    /** How the search compares the keyword: "模糊" (loosely) or "精准" (exactly). */
    mode: typeof map.jm === 'string' ? map.jm : '',
    searchKeys: Object.keys(scopeIds)
      .filter(name => lists.ssfw?.includes(name))
      .map(name => scopeIds[name]),
    line: summary(lists, advancedRows),
  }
}
