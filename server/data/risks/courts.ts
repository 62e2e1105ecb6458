// The courts, the causes of action, and the codes in court records, for example 2 for a civil case.
import { remembered } from '../dice.ts'
import { places, type Place } from '../places.ts'

// prettier-ignore
export const caseTypes = { 1: '刑事案件', 2: '民事案件', 3: '执行案件', 4: '保全案件', 5: '行政案件', 0: '其他' }
export const procedures = { 1: '一审', 2: '二审', 3: '首次执行', 4: '恢复执行' }
export const courtLevels = { 1: '基层法院', 2: '中级法院', 3: '高级法院' }
// prettier-ignore
export const roles = {
  126: '原告', 201: '被告', 111: '上诉人', 207: '被上诉人', 120: '申请执行人', 220: '被执行人', 117: '申请人', 213: '被申请人', 310: '第三人',
}
/** How a case can end for its plaintiffs, with the name of each result. */
export const outcomes = { pending: '', won: '支持', partly: '部分支持', lost: '不支持', withdrawn: '撤诉' }

export type CaseType = keyof typeof caseTypes
export type Procedure = keyof typeof procedures
export type Role = keyof typeof roles
export type Outcome = keyof typeof outcomes

// prettier-ignore
const fields = {
  contract: { type: 2, words: ['民初', '民终'], briefs: ['买卖合同纠纷', '服务合同纠纷', '借款合同纠纷', '房屋租赁合同纠纷', '建设工程施工合同纠纷', '承揽合同纠纷'] },
  competition: { type: 2, words: ['民初', '民终'], briefs: ['不正当竞争纠纷', '侵害商标权纠纷', '侵害发明专利权纠纷'] },
  labour: { type: 2, words: ['民初', '民终'], briefs: ['劳动争议'] },
  bankruptcy: { type: 2, words: ['破申'], briefs: ['申请破产清算', '申请破产重整'] },
  tort: { type: 2, words: ['民初', '民终'], briefs: ['产品责任纠纷', '机动车交通事故责任纠纷', '财产损害赔偿纠纷', '名誉权纠纷'] },
  criminal: { type: 1, words: ['刑初', '刑终'], briefs: ['虚开发票罪', '污染环境罪'] },
  administrative: { type: 5, words: ['行初', '行终'], briefs: ['行政处罚', '行政许可'] },
} as const

export type Field = keyof typeof fields

export interface Cause {
  /** The name of the cause, such as "劳动争议". Filters contain this name, because a cause has no code. */
  brief: string
  field: Field
  type: CaseType
  /** The words in case numbers, such as "民初": one for the first and one for the second instance. */
  words: readonly string[]
}

export const causes: Cause[] = (Object.keys(fields) as Field[]).flatMap(field => {
  const { type, words, briefs } = fields[field]
  return briefs.map(brief => ({ brief, field, type, words }))
})

export interface Court {
  name: string
  place: Place
  level: keyof typeof courtLevels
  /** The court's code in case numbers, such as "浙0108". */
  code: string
}

// prettier-ignore
const provinceLetters: Record<string, string> = {
  11: '京', 12: '津', 21: '辽', 31: '沪', 32: '苏', 33: '浙', 34: '皖', 35: '闽', 37: '鲁', 41: '豫', 42: '鄂', 43: '湘', 44: '粤', 50: '渝', 51: '川', 61: '陕',
}

export const courtPlaces = places.filter(({ provinceCode }) => provinceCode in provinceLetters)

/** The three courts that are in charge of a place, lowest first. */
export const courtsAt = remembered((place: Place): Court[] => {
  const letter = provinceLetters[place.provinceCode]
  const code = (place.districtCode || place.cityCode).padEnd(6, '0').slice(2)
  const city = `${place.short}市`
  const isMunicipality = city === place.provinceName
  return [
    { place, level: 1, name: `${city}${place.label.slice(place.short.length)}人民法院`, code: letter + code },
    { place, level: 2, name: `${city}${isMunicipality ? '第一' : ''}中级人民法院`, code: letter + code.slice(0, 2) },
    { place, level: 3, name: `${place.provinceName}高级人民法院`, code: letter },
  ]
})
