import type { Fields } from '@/components/records/fields'
import { bucketsOf, type FacetEntry } from '@/components/search/facets'
import type { StatisticBucket } from '@/filter/options'

type Code = string | number
type Buckets = StatisticBucket[] | null | undefined

export interface Asked {
  keyword: string
  /** 0 for all debtors, 1 for enterprises, 2 for persons. */
  party: Code
  province: Code
  year: Code
  /** The menu that the user has just changed: 1 for the year, 2 for the province. */
  searchType: '' | 1 | 2
}

/**
 * The counts for the menus. The lookup of judgment debtors and that of dishonest debtors name these fields differently.
 */
export type DebtorCounts = Fields<'provinceNameList' | 'filingYearList' | 'enforceChildType', StatisticBucket[]> &
  Fields<'district' | 'y', FacetEntry[]>

export interface DebtorLookup {
  path: string
  fields(asked: Asked): object
  /**
   * The path of the request for new counts. After the user has chosen a year, this request loads the counts for the
   * provinces, and the other way round.
   */
  countPath: string
  /** Fields that are sent with the request for new counts, but not with the request for the list. */
  countFields?(asked: Asked): object
  provinces(counts: DebtorCounts): Buckets
  years(counts: DebtorCounts): Buckets
  yearTitle: string
  /**
   * The brackets around the counts that come with the search results, as in "北京市（12）". Counts that are requested
   * separately always have half-width brackets: "北京市(12)".
   */
  brackets: string
  /** The menus show if there are at least this many results, or if a filter is chosen. */
  fewest: number
  /** The text after the number of results. */
  noun: string
  /** Leaves out the line with the number of results when there are no results. */
  noZero?: boolean
  nothing: string
  /** A list with at most this many results has no line "没有更多了" at its end. */
  short?: number
}

export const judgmentDebtors: DebtorLookup = {
  path: '/search/api/v1/enforceChild/getEnforceChildList',
  fields: ({ keyword, party, province, year }) => ({
    keyWord: keyword,
    type: 2,
    provinceCode: province,
    enforceType: party,
    filingYear: year,
  }),
  countPath: '/search/api/v1/enforceChild/searchEnforceChildListFilter',
  countFields: ({ searchType }) => ({ searchType }),
  provinces: counts => counts.provinceNameList,
  years: counts => counts.filingYearList,
  yearTitle: '立案年份',
  brackets: '()',
  fewest: 1,
  noun: '个被执行人信息',
  nothing: '暂时没有找到相关被执行人信息',
}

export const dishonestDebtors: DebtorLookup = {
  path: '/search/api/v1/executed/selectBreakPromiseList',
  fields: ({ keyword, province, year, searchType }) => ({
    keyword,
    type: 2,
    filter: JSON.stringify({ provinceCode: province, pubDataYear: year, searchType: String(searchType) }),
  }),
  countPath: '/search/api/v1/executed/selectBreakPromiseFilter',
  provinces: counts => bucketsOf(counts.district, 'code'),
  years: counts => bucketsOf(counts.y, 'name'),
  yearTitle: '发布年份',
  brackets: '（）',
  fewest: 2,
  noun: '个失信企业',
  noZero: true,
  nothing: '暂时没有找到相关失信被执行人信息',
  short: 9,
}
