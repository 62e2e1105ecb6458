import { daysAgo } from '../dates.ts'
import type { Scheme } from './schemes.ts'

function credit(name: string, keyword: string, filter: object, filterArrLabel: object, searchRange = '0'): Scheme {
  const { rts, courtReg, reg, inc: curInc, ...otherListItem } = filter as Record<string, unknown>
  const filterArrValue = { searchRange, keyWord: keyword, rts, courtReg, reg, curInc, otherListItem }
  return {
    subType: 2,
    type: '2',
    name,
    key: keyword,
    indexFilter: '',
    query: JSON.stringify({ pageCurrent: 1, pageSize: 10, keyword, type: '2', searchRange, filter }),
    filterArr: JSON.stringify({ filterArrLabel, filterArrValue }),
  }
}

/** The search conditions that the sample account has saved in the credit search, newest first. */
// prettier-ignore
export const creditSchemes: Scheme[] = [
  credit(
    '上市科技企业的处罚', '',
    { rts: ['381'], listedType: ['6,7,4,3', '8,9'], haveScienceEnt: ['2'], involved: [{ start: '1', end: '20', type: 'custom' }] },
    { 风险类型: '行政处罚', '涉案/处罚金额（元）': '1-20万元', 企业特征: '科技型中小企业,A股,港股' },
  ),
  credit(
    '长三角的科技企业', '科技',
    { courtReg: ['31', '32', '33'], reg: ['3205', '3301'] },
    { 范围筛选: '主体名称', 处理机构地区: '上海市,江苏省,浙江省', 企业所属地区: '苏州市,杭州市' },
    '1',
  ),
  // These conditions were saved forty days ago, so the dates for "近7天" (last seven days) are out of date.
  credit(
    '一周的欠税公告', '',
    { rts: ['37'], pubDate: [{ start: daysAgo(47), end: daysAgo(40) }] },
    { 风险类型: '欠税公告', 发布日期: '近7天' },
  ),
]
