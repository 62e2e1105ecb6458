import { creditSchemes } from './creditSchemes.ts'
import { judicialSchemes } from './judicialSchemes.ts'

/** A set of search conditions that the user has saved, with all fields as the app has sent them. */
export interface Scheme {
  /** 1 the advanced search, 2 the credit search, 3 the judicial search. */
  subType: number
  type: number | string
  key: string
  query: string
  indexFilter: string | number
  /** Schemes of the advanced search have no `name` and no `filterArr`. */
  name?: string
  filterArr?: string
}

const advanced = (key: string, filter: object, indexFilter: string): Scheme => ({
  subType: 1,
  type: 2,
  key,
  query: JSON.stringify(filter),
  indexFilter,
})

/** The search conditions that the sample account has saved when the server starts, newest first. */
// prettier-ignore
export const firstSchemes: Scheme[] = [
  advanced('科技', { enterpriseSize: ['L', 'M'] }, JSON.stringify({ jm: '精准', ssfw: ['企业名'], qygm: ['大型', '中型'] })),
  advanced('', { pc: ['3301'], entStatus: [1], one: ['patentNameStatus'] }, JSON.stringify({ jm: '', sfdq: ['杭州市'], djzt: ['存续'], zscq: ['专利信息：有'] })),
  // The `indexFilter` of these conditions is cut off, so that the app can't parse it.
  advanced('物流', { entStatus: [1] }, '{"jm":"模糊","djzt":["存'),
  ...creditSchemes,
  ...judicialSchemes,
]

/**
 * The saved conditions of the enterprise search. The last `filterArr` is cut off on purpose, to test how the app
 * handles a text that it can't parse.
 */
// prettier-ignore
export const firstSavedSearches = [
  { key: '科技', query: '{"pc":["33"],"enterpriseSize":["M"]}', filterArr: '{"dq":["浙江省"],"qygm":["中型"]}' },
  { key: 'A&B#1设计100%', query: '{"pc":["31"]}', filterArr: '{"hy":["所属行业"],"dq":["上海市"]}' },
  { key: '物流', query: '{"entStatus":[1]}', filterArr: '{"djzt":["存' },
]
