// Which enterprise supplies which. A trade is in the supplier's list of customers and in the customer's list of
// suppliers.
import { ageOf, daysAgo } from '../dates.ts'
import { Dice, groupBy, once, remembered } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { isEnterprise } from '../parties.ts'
import { recordCount } from '../records.ts'
import { allCases } from '../risks/cases.ts'
import { sharesHeldBy } from '../shares.ts'
import { anyCounterpart, counterparts } from './common.ts'

export interface Trade {
  supplier: Enterprise
  customer: Enterprise
}

/** Which partner of an enterprise is meant: 1 its supplier, 2 its customer. */
export type Side = 1 | 2

/** What a published document, such as an annual report, says about a trade. */
export interface Deal {
  date?: string
  percentage?: string
  /** In 10,000 yuan. */
  amount?: string
  source?: string
  affiliated?: string
}

const index = once(() => {
  const { full, bank, debtor, nameless } = notable()
  const trades = new Map<string, Trade>()
  const add = (supplier: Enterprise, customer: Enterprise) =>
    trades.set(`${supplier.number} ${customer.number}`, { supplier, customer })

  add(debtor, full)
  add(full, debtor)
  add(nameless, full)
  add(full, nameless)
  // Whoever sues over a contract counts as the supplier, and the defendant as the customer.
  for (const { cause, plaintiffs, defendants } of allCases()) {
    if (cause.field !== 'contract') continue
    for (const supplier of plaintiffs.filter(isEnterprise))
      for (const customer of defendants.filter(isEnterprise)) add(supplier, customer)
  }
  for (const owner of [...counterparts(), bank]) {
    const dice = new Dice('trade', owner.number)
    const count = (theme: string) => (owner === bank ? 200 : recordCount(owner, theme) >> 2)
    for (let left = count('供应商'); left > 0; left--) add(anyCounterpart(owner, dice), owner)
    for (let left = count('客户'); left > 0; left--) add(owner, anyCounterpart(owner, dice))
  }
  const all = [...trades.values()]
  return { 1: groupBy(all, ({ customer }) => customer), 2: groupBy(all, ({ supplier }) => supplier) }
})

/** The trades of an enterprise with its suppliers or with its customers. Each partner has one trade. */
export const tradesWith = (enterprise: Enterprise, side: Side) => index()[side].get(enterprise) ?? []

export const partnerIn = ({ supplier, customer }: Trade, side: Side) => (side === 1 ? supplier : customer)

const holds = (holder: Enterprise, held: Enterprise) =>
  sharesHeldBy(holder).some(({ enterprise }) => enterprise === held)

/**
 * The documents that report a trade, newest first. To show special cases, a few trades have 25 documents, or a single
 * document without data.
 */
export const dealsOf = remembered(({ supplier, customer }: Trade): Deal[] => {
  const { full, debtor, nameless } = notable()
  const isWith = (other: Enterprise) => [supplier, customer].every(one => one === full || one === other)
  if (isWith(nameless)) return [{}]
  const dice = new Dice(`deals ${supplier.number}`, customer.number)
  const count = isWith(debtor) ? 25 : dice.whole(1, 3)
  const age = Math.min(2200, ageOf(supplier), ageOf(customer))
  const affiliated = holds(supplier, customer) || holds(customer, supplier) ? '关联方' : '非关联方'
  return Array.from({ length: count }, (_, deal) => ({
    date: daysAgo(Math.floor(((deal + dice.next()) * age) / count)),
    percentage: `${dice.whole(20, 900) / 100}%`,
    amount: (dice.whole(1000, 600_000) / 100).toFixed(2),
    source: dice.pick(['年度报告', '招股说明书', '招投标', '债券募集说明书']),
    affiliated,
  }))
})
