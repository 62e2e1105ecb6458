import type { Dice } from '../dice.ts'
import { dayOf, enterprises, notable, type Enterprise } from '../enterprises.ts'
import { records } from '../records.ts'

// prettier-ignore
const headlines = [
  '发布年度社会责任报告', '与多家企业签署战略合作协议', '新一代产品正式上线', '入选行业创新案例', '因合同纠纷被起诉',
  '研发中心落成启用', '获评绿色工厂', '被监管部门约谈整改', '亮相国际博览会', '完成新一轮增资',
]

/** The tone of each headline: 1 positive, 2 neutral, 3 negative. */
const emotions = [2, 1, 1, 1, 3, 2, 1, 3, 2, 1]
const sources = ['滨江财经', '产业观察网', '每日商讯', '城市晨报']

/**
 * News about the sample enterprise `notable().full` that show special cases, such as a very long headline. Each number
 * is an index in the list of this enterprise's news.
 */
export const oddReports = { illustrated: 2, uncollectable: 3, unrated: 5, long: 6 }
const oddHeadlines: Record<number, [headline: string, emotion: number] | undefined> = {
  [oddReports.illustrated]: ['公布各季度经营数据（附图表）', 2],
  [oddReports.uncollectable]: ['回应产品质量投诉（本文谢绝收藏）', 3],
  [oddReports.unrated]: ['发布节假日服务安排', 4],
  [oddReports.long]: ['深度观察：从一间办公室到行业前列的十五年，以及它接下来必须回答的三个问题', 1],
}

function daysOld(enterprise: Enterprise, number: number) {
  const { full, bank } = notable()
  if (enterprise === bank) return Math.floor(number * 0.7)
  return enterprise === full ? Math.floor(number ** 2 / 2) : (enterprise.number % 20) + number * 9
}

function report(enterprise: Enterprise, dice: Dice, number: number) {
  const usual = dice.whole(0, headlines.length - 1)
  const odd = enterprise === notable().full ? oddHeadlines[number] : undefined
  const [headline, emotion] = odd ?? [headlines[usual], emotions[usual]]
  return {
    id: `${enterprise.number}-${number}`,
    newsTime: dayOf(enterprise, daysOld(enterprise, number)),
    title: enterprise.brand + headline,
    source: dice.pick(sources),
    emotion,
  }
}

export type Report = ReturnType<typeof report>

/** The news about an enterprise, newest first. */
export const newsOf = (enterprise: Enterprise) =>
  records(enterprise, '新闻舆情', (dice, number) => report(enterprise, dice, number))

export function reportOf(id: unknown) {
  const [, owner, number] = /^(\d+)-(\d+)$/.exec(String(id))?.map(Number) ?? []
  const enterprise: Enterprise | undefined = enterprises()[owner]
  const found = enterprise && newsOf(enterprise)[number]
  return found && { ...found, enterprise, number }
}
