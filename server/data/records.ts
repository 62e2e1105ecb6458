import { yearOf } from './dates.ts'
import { Dice } from './dice.ts'
import { notable, type Enterprise } from './enterprises.ts'

/** The kinds of record that the sample enterprise `notable().full` lacks. It has records of nearly all other kinds. */
const absent = ['失信被执行人', '终本案件', '严重违法', '税收违法', '清算信息', '简易注销', '破产重整']

export const isAbsentAtFull = (theme: string) => absent.includes(theme)

/**
 * Fixed numbers of records for the sample enterprise `notable().full`. For most other kinds of record, the number is
 * random.
 */
// prettier-ignore
const givenAtFull: Record<string, number> = {
  招投标: 46, 资质证书: 32, 信用评价: 12,
  商标信息: 36, 专利信息: 27, 标准信息: 16,
  网络推广: 17, 创始团队: 14, 网店信息: 13, 股权质押: 23, 土地信息: 18, 店铺信息: 21, 建筑信息: 15, 建筑企业信用: 12, 从业人员: 12,
}
const givenAtDebtor: Record<string, number> = {
  变更记录: 14,
  商标信息: 3,
  专利信息: 2,
  知识产权出质: 4,
  历史知识产权出质: 2,
}

/** The sample bank has records of these kinds, but its branches have none. */
// prettier-ignore
const ofWholeBank = new Set([
  '商标信息', '历史商标信息', '专利信息', '历史专利信息', '国际专利', '作品著作权', '软件著作权', '标准信息', '知识产权出质', '历史知识产权出质', '新闻舆情',
])

function drawnCount(enterprise: Enterprise, theme: string) {
  const { bank, bare, debtor, full, script } = notable()
  if (enterprise === bank) return 10_000
  if (enterprise === bare || (enterprise.parent === bank && ofWholeBank.has(theme))) return 0
  if (enterprise === script && theme === '变更记录') return 3
  if (enterprise === debtor && theme in givenAtDebtor) return givenAtDebtor[theme]
  const dice = new Dice(theme, enterprise.number)
  if (enterprise === full) return isAbsentAtFull(theme) ? 0 : (givenAtFull[theme] ?? dice.whole(5, 60))
  return dice.chance(0.4) ? 0 : Math.floor(dice.next() ** 2 * 24) + 1
}

/** How many records of a kind an enterprise has. Young enterprises have few tax ratings (信用评价): one for each year. */
export function recordCount(enterprise: Enterprise, theme: string) {
  const most = theme === '信用评价' ? yearOf(0) - Number(enterprise.established.slice(0, 4)) : Infinity
  return Math.min(drawnCount(enterprise, theme), most)
}

/**
 * Generates an enterprise's records of one kind. Each call has to generate the same records. So `make` must not use
 * `Math.random`, but only `dice`, whose random numbers are the same at each call:
 *
 *   records(enterprise, '开庭公告', (dice, number) => ({ id: number, date: daysAgo(dice.whole(1, 900)) }))
 */
export const records = <T>(enterprise: Enterprise, theme: string, make: (dice: Dice, number: number) => T) =>
  Array.from({ length: recordCount(enterprise, theme) }, (_, number) =>
    make(new Dice(theme + enterprise.number, number), number),
  )

/** Whether a yes/no fact is true of an enterprise. The result is random, but always the same for this enterprise. */
export const hasFact = (enterprise: Enterprise, fact: string) =>
  enterprise !== notable().bare && new Dice(fact, enterprise.number).chance(0.4)
