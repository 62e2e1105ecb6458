import { daysAgo } from '../dates.ts'
import { Dice } from '../dice.ts'
import { enterprises, notable, type Enterprise } from '../enterprises.ts'
import { websiteOf } from '../profile/contacts.ts'
import { sharesHeldBy, sharesOf, type Share } from '../shares.ts'

/** The last `length` years before this one, newest first. */
export const lastYears = (length: number) => Array.from({ length }, (_, back) => new Date().getFullYear() - 1 - back)

/** The years for which an enterprise has an annual report, newest first: the last six, or fewer if it is younger. */
export const reportYearsOf = (enterprise: Enterprise) =>
  enterprise === notable().bare ? [] : lastYears(6).filter(year => year >= Number(enterprise.established.slice(0, 4)))

export interface AnnualReport {
  /** The id consists of the enterprise's number and the year. */
  id: string
  enterprise: Enterprise
  year: number
  /** How many reports are newer: 0 for the newest. */
  back: number
}

/** An enterprise's annual report of the year `asked`, by default the newest one. */
export function annualReportOf(enterprise: Enterprise, asked?: unknown): AnnualReport | undefined {
  const years = reportYearsOf(enterprise)
  const back = asked ? years.indexOf(Number(asked)) : 0
  const year = years[back]
  return year ? { id: `${enterprise.number}-${year}`, enterprise, year, back } : undefined
}

export function findAnnualReport(id: unknown) {
  const [, number, year] = /^(\d+)-(\d{4})$/.exec(String(id)) ?? []
  const enterprise = enterprises()[Number(number)]
  return enterprise && annualReportOf(enterprise, year)
}

export const reportDice = ({ enterprise, year }: AnnualReport, theme: string) =>
  new Dice(`report ${theme} ${year}`, enterprise.number)

const upTo = (year: number, shares: Share[]) => shares.filter(({ date }) => date <= `${year}-12-31`)

export const contributionsIn = ({ enterprise, year }: AnnualReport) => upTo(year, sharesOf(enterprise))
export const investmentsIn = ({ enterprise, year }: AnnualReport) => upTo(year, sharesHeldBy(enterprise))

const shops = ['旗舰店', '企业店', '专营店', '直播店', '海外店', '配件店']

/** The website and the online shops that a report names. The third shop has no web address. */
export function sitesIn({ enterprise }: AnnualReport) {
  const { brand, latin, number } = enterprise
  const website = websiteOf(enterprise)
  const count = enterprise === notable().full ? shops.length : new Dice('shops', number).pick([0, 0, 0, 1, 2])
  return [
    ...(website ? [{ type: '网站', name: `${brand}官网`, address: website }] : []),
    ...shops.slice(0, count).map((shop, index) => ({
      type: '网店',
      name: brand + shop,
      address: index === 2 ? '' : `https://shop.example.com/${latin}${index + 1}`,
    })),
  ]
}

/**
 * The amounts in an annual report, in 10,000 yuan. Undefined for one sample report, to test a report without amounts.
 */
export function financesIn(report: AnnualReport) {
  const { enterprise, back } = report
  const isFull = enterprise === notable().full
  if (isFull && back === reportYearsOf(enterprise).length - 1) return undefined
  const dice = reportDice(report, 'finances')
  const size = (enterprise.capital || 100) * (1 - back * 0.1)
  const [equity, debts, income] = [1.2, 0.8, 2].map(times => Math.round(size * times * (0.7 + dice.next() * 0.6)))
  const profit = Math.round((income * dice.whole(3, 20)) / 100)
  const net = Math.round(profit * 0.75)
  const tax = profit - net + Math.round(income * 0.03)
  return { isDisclosed: isFull || dice.chance(0.4), assets: equity + debts, equity, debts, income, profit, net, tax }
}

// prettier-ignore
const mistakes = [
  ['企业通信地址', '未填写', '同登记住所'], ['企业联系电话', '未填写', '已补填'], ['从业人数', '企业选择不公示', '选择公示'], ['是否有网站或网店', '否', '是'],
  ['认缴出资方式', '实物', '货币'], ['资产总额', '企业选择不公示', '选择公示'], ['是否有对外担保', '是', '否'], ['电子邮箱', '未填写', '已补填'],
]

/** What was corrected after the report was handed in, latest first. */
export function correctionsIn(report: AnnualReport) {
  const dice = reportDice(report, 'corrections')
  const count = report.enterprise === notable().full && !report.back ? mistakes.length : dice.pick([0, 0, 0, 0, 1, 2])
  const today = daysAgo(0)
  return dice.some(mistakes, count).map(([item, before, after], index) => {
    const date = [`${report.year + 1}-06-${28 - index}`, today].sort()[0]
    return { item, before, after, date }
  })
}
