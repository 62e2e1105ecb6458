import { readJson } from '@/common/text/json'
import { pageUrl } from '@/kit/address'
import { listsIn, summary, type SummaryRow } from './summary'

export interface SavedSearch {
  id: string | number
  /** The keyword. */
  key?: string | null
  /** `query` is the filter and `filterArr` the texts of its summary, both as JSON. */
  query?: string | null
  filterArr?: string | null
}

/** The address of the search page, which searches again with the saved conditions. */
export const searchUrl = ({ key, filterArr, query }: SavedSearch) =>
  pageUrl('pagesQuery/queryList/queryList', { keyword: key, subFilter: filterArr, subQuery: query })

/**
 * A saved search is described by a line such as "所属行业：制造业/所属地区：杭州市". These are the keys and the labels for the parts of
 * the line, in their order.
 */
// prettier-ignore
export const savedRows: readonly SummaryRow[] = [
  ['hy', '所属行业：'], ['dq', '所属地区：'], ['ssfw', '搜索范围：'], ['qygm', '企业规模：'], ['cbrs', '参保人数：'], ['clnx', '成立年限：'],
  ['djzt', '登记状态：'], ['zczb', '注册资本：'], ['sjzb', '实缴资本：'], ['zzjg', '组织机构：'], ['jjlx', '经济类型：'], ['fzjg', '分支机构：'],
  ['lxfs', '联系方式：'], ['rzlc', '融资轮次：'], ['ssbk', '上市板块：'], ['ztb', '招投标：'], ['zzzs', '资质证书：'], ['kjqy', '科技型企业：'],
  ['nsxy', '纳税信用：'], ['sbxx', '商标信息：'], ['zllx', '专利类型：'], ['gjzl', '国际专利：'], ['fxxx', '风险信息：'],
]

/**
 * The conditions of a saved search in one line. If the user had set the industry back to "all", the search was saved
 * with the menu's title "所属行业" in place of an industry. This text is left out.
 */
export function savedLine(filterArr: string | null | undefined, rows = savedRows) {
  const lists = listsIn(readJson(filterArr, {}))
  return summary({ ...lists, hy: lists.hy?.filter(name => name !== '所属行业') }, rows)
}
