import { creditSchemes } from './creditSchemes.ts'
import { judicialSchemes } from './judicialSchemes.ts'

/** Conditions that the user keeps, with all fields that the app sent. */
export interface Scheme {
  /** 1 of the advanced search, 2 of the credit search, 3 of the judicial search. */
  subType: number
  type: number | string
  key: string
  query: string
  indexFilter: string | number
  /** Only the last two have these. */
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

/** What the sample account has saved from the start, newest first. */
// prettier-ignore
export const firstSchemes: Scheme[] = [
  advanced('科技', { enterpriseSize: ['L', 'M'] }, JSON.stringify({ jm: '精准', ssfw: ['企业名'], qygm: ['大型', '中型'] })),
  advanced('', { pc: ['3301'], entStatus: [1], one: ['patentNameStatus'] }, JSON.stringify({ jm: '', sfdq: ['杭州市'], djzt: ['存续'], zscq: ['专利信息：有'] })),
  // its texts are cut off, and can't be read
  advanced('物流', { entStatus: [1] }, '{"jm":"模糊","djzt":["存'),
  ...creditSchemes,
  ...judicialSchemes,
]

/** The same of the enterprise search. The texts of the last are cut off, and can't be read. */
// prettier-ignore
export const firstSavedSearches = [
  { key: '科技', query: '{"pc":["33"],"enterpriseSize":["M"]}', filterArr: '{"dq":["浙江省"],"qygm":["中型"]}' },
  { key: 'A&B#1设计100%', query: '{"pc":["31"]}', filterArr: '{"hy":["所属行业"],"dq":["上海市"]}' },
  { key: '物流', query: '{"entStatus":[1]}', filterArr: '{"djzt":["存' },
]
