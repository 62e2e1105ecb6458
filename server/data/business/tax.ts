import { yearOf } from '../dates.ts'
import { Dice } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { optional, shelf } from '../shelf.ts'
import { hasTag } from '../profile/tags.ts'
import { recordCount } from '../records.ts'
import { dateOf, officeOf, yearsAfter } from './common.ts'

const taxOfficeOf = (enterprise: Enterprise) => `国家税务总局${officeOf(enterprise, '税务局')}`

/** The tax qualification in an enterprise's business registration. */
export const qualificationOf = ({ number }: Enterprise) =>
  new Dice('qualification', number).pick(['增值税一般纳税人', '小规模纳税人'])

const furtherQualifications = ['出口退（免）税企业', '简易办法征收一般纳税人', '增值税即征即退企业', '辅导期一般纳税人']

export const taxQualifications = shelf(1, '纳税人资质', (dice, entry) => {
  const { owner, number } = entry
  const validFrom = dateOf(entry, '纳税人资质', 3000, dice)
  return {
    row: optional(entry, {
      qualification: number ? dice.pick(furtherQualifications) : qualificationOf(owner),
      unicd: owner.creditCode,
      authority: taxOfficeOf(owner),
      validFrom,
      validTo: number ? yearsAfter(validFrom, 3) : null,
    }),
  }
})

/** Tax credit ratings, one for each year, newest first. */
export const taxRatings = shelf(2, '信用评价', (dice, entry) => {
  const { owner, number } = entry
  const newest = hasTag(owner, 'A级纳税人') ? 'A' : 'B'
  return {
    row: optional(entry, {
      rating: number ? dice.pick(['A', 'A', 'B', 'M']) : newest,
      uncid: owner.creditCode,
      entName: owner.name,
      year: String(yearOf(0) - 1 - number),
      authority: taxOfficeOf(owner),
    }),
  }
})

/** The registration of an enterprise with the customs. Undefined if it has none. */
export function customsOf(enterprise: Enterprise) {
  if (!recordCount(enterprise, '进出口信用')) return undefined
  const { place, name, number, industry, established } = enterprise
  const dice = new Dice('customs', number)
  const penaltyCount = enterprise === notable().full ? 2 : dice.pick([null, 0, 0, 1, 3])
  const penalty = (_: unknown, index: number) => {
    const year = Math.max(yearOf(0) - 1 - index, Number(established.slice(0, 4)))
    return {
      penaltyNo: `关缉违字〔${year}〕${dice.digits(4)}号`,
      party: name,
      penaltyDateStr: [`${year}-0${dice.whole(1, 9)}-15`, established].sort()[1],
      caseType: dice.pick(['申报不实', '违反海关监管规定']),
    }
  }
  return {
    certRegisterInfoBo: {
      customsCode: place.provinceCode + dice.digits(8),
      regCustom: `${place.short}海关`,
      locationArea: place.label,
      economicZone: dice.pick(['一般经济区域', '高新技术产业开发区', '经济技术开发区']),
      businessScope: '进出口货物收发货人',
      specialTradeArea: '非特殊区域',
      cancelMarkType: enterprise.status === 1 ? 1 : 2,
      annualReport: dice.pick(['已报送', '超期报送']),
      regDate: established,
      industry: industry[2].name,
      ecommerceType: dice.pick(['电子商务企业', null]),
      creditRating: dice.pick(['高级认证企业', '注册登记和备案企业']),
    },
    customsPublishBo: penaltyCount === null ? null : Array.from({ length: penaltyCount }, penalty),
  }
}
