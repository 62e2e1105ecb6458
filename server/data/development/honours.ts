/*
 * Makes the present and past honours of an enterprise. `honourCount` sets the length of the list,
 * and `honoursOf` fills it, first with the enterprise's tags and then with drawn awards.
 */
import { daysAgo } from '../dates.ts'
import { Dice } from '../dice.ts'
import { dayOf, notable, type Enterprise } from '../enterprises.ts'
import { distinctionsOf } from '../profile/distinctions.ts'
import { recordCount } from '../records.ts'

// prettier-ignore
const awards = [
  ['守合同重信用企业', '信用荣誉', '市场监督管理局'], ['诚信示范企业', '信用荣誉', '发展和改革委员会'],
  ['质量奖提名奖', '质量品牌', '市场监督管理局'], ['名牌产品企业', '质量品牌', '商务局'],
  ['和谐劳动关系企业', '社会责任', '人力资源和社会保障局'], ['节水型企业', '社会责任', '水务局'],
  ['科技进步奖', '科技创新', '科学技术局'],
]
/**
 * `typeCode` is the position in this list plus 1. The two types set by hand for tagged honours
 * must occur in `awards`, or their code would be 0.
 */
const types = [...new Set(awards.map(([, type]) => type))]

/** The number of an enterprise's present or past honours. `notable().debtor` only has past honours. */
export function honourCount(enterprise: Enterprise, past = false) {
  if (enterprise === notable().debtor) return past ? 12 : 0
  if (past) return recordCount(enterprise, '历史荣誉资质')
  // At least as many as there are tags, since `honoursOf` puts one tag in each row and would drop
  // the rest.
  return Math.max(recordCount(enterprise, '荣誉资质'), distinctionsOf(enterprise).honours.length)
}

/** The honours of an enterprise. Those that the app also shows as tags beside the enterprise's name come first. */
export function honoursOf(enterprise: Enterprise, past: boolean) {
  const tagged = past ? [] : distinctionsOf(enterprise).honours
  const city = enterprise.place.cityName || enterprise.place.provinceName
  return Array.from({ length: honourCount(enterprise, past) }, (_, number) => {
    const dice = new Dice(`honour ${past} ${enterprise.number}`, number)
    const [award, type, office] = dice.pick(awards)
    const tag = tagged[number]
    const [honorType, unit] = !tag
      ? [type, office]
      : tag.endsWith('纳税人')
        ? ['信用荣誉', '税务局']
        : ['科技创新', '科学技术局']
    // An honour ends 1091 days after it begins to count. At most 1090 days old, a present one ends
    // tomorrow at the earliest; a past one, at least 1100 days old, ended 9 or more days ago.
    const days = past ? dice.whole(1100, 3600) : dice.whole(1, 1090)
    const publishingDate = dayOf(enterprise, days)
    const year = publishingDate.slice(0, 4)
    return {
      honorName: tag ?? `${year}年度${city}${award}`,
      honorType,
      typeCode: String(types.indexOf(honorType) + 1),
      publishingUnit: city + unit,
      publishingDate,
      year,
      startLimited: [2, 4].includes(number % 9) ? '' : dayOf(enterprise, days + 4),
      endLimited: [3, 4].includes(number % 9) ? '' : [daysAgo(days - 1091), publishingDate].sort()[1],
    }
  })
}

export type Honour = ReturnType<typeof honoursOf>[number]
