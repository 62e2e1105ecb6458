import { ageOf, dateAfter } from './dates.ts'
import { Dice, groupBy, once, remembered } from './dice.ts'
import { branchesOf, companies, dayOf, fundCount, notable, type Enterprise } from './enterprises.ts'
import { forms } from './forms.ts'
import { portion } from './numbers.ts'
import {
  anyPersons,
  formerPostsOf,
  foundersOf,
  isPerson,
  managerOf,
  postsHeldBy,
  postsOf,
  type Person,
} from './people.ts'

export interface Share {
  holder: Person | Enterprise
  enterprise: Enterprise
  percent: number
  /** Subscribed capital in 10,000 yuan. */
  amount: number
  date: string
}

/**
 * Divides a percentage, `whole`, in proportion to the weights. Example: 100 % with the weights 1, 1 and 1 gives 33.34,
 * 33.33 and 33.33.
 */
function divide(weights: number[], whole = 100) {
  const sum = weights.reduce((a, b) => a + b, 0)
  const parts = weights.map(weight => Math.floor((weight / sum) * whole * 100))
  parts[0] += Math.round(whole * 100) - parts.reduce((a, b) => a + b, 0)
  return parts.map(part => part / 100)
}

function holdersOf(enterprise: Enterprise, dice: Dice) {
  const { number, form } = enterprise
  const founders = foundersOf(enterprise)
  if (enterprise === notable().full) return [...companies().slice(0, 20), ...founders]
  if (form === forms.partnership) return [companies()[number - 1], ...founders]
  if (number < fundCount) return founders
  // `dice.next() ** 3` is usually close to 0. So a few enterprises at the start of `companies()` get many subsidiaries,
  // which makes groups of companies.
  const parent = dice.chance(0.04)
    ? notable().full
    : dice.chance(0.25)
      ? companies()[Math.floor(dice.next() ** 3 * number)]
      : undefined
  return parent && parent.number < number && !parent.parent && parent.form !== forms.household
    ? [parent, ...founders]
    : founders
}

/** How much of a share has been paid in, in 10,000 yuan, and when. The date is empty if nothing has been paid. */
export function paymentOf({ enterprise, percent, date }: Share) {
  const paid = portion(enterprise.paidIn, percent)
  return { paid, paidOn: paid ? dateAfter(date, 30) : '' }
}

/** The shares in an enterprise, the largest first. They add up to 100 %. */
export const sharesOf = remembered((enterprise: Enterprise): Share[] => {
  const { number, capital, parent, form } = enterprise
  if (parent || form === forms.household) return []
  const dice = new Dice('shares', number)
  const share = (holder: Share['holder'], percent: number): Share => ({
    holder,
    enterprise,
    percent,
    amount: portion(capital, percent),
    date: dayOf(enterprise, dice.whole(1, 3000)),
  })
  if (enterprise === notable().bank) {
    // Investors hold one half of the bank, the managers of its branches the other half.
    const investors = companies().slice(0, fundCount)
    const halves = divide(
      investors.map(() => dice.whole(1, 9)),
      50,
    )
    return [
      ...investors.map((investor, index) => share(investor, halves[index])).sort((a, b) => b.percent - a.percent),
      ...branchesOf(enterprise).map(branch => share(managerOf(branch), 0.005)),
    ]
  }
  const holders = holdersOf(enterprise, dice)
  const percents = divide(holders.map(() => 1 + 60 * dice.next() ** 3)).sort((a, b) => b - a)
  return holders.map((holder, index) => share(holder, percents[index]))
})

/**
 * The shares of former shareholders who have neither a share nor a post in the enterprise today. `left` is the day on
 * which they gave up the share.
 */
export function formerSharesOf(enterprise: Enterprise) {
  const officers: Share['holder'][] = formerPostsOf(enterprise).map(({ holder }) => holder)
  if (!officers.length) return []
  const dice = new Dice('former shares', enterprise.number)
  const present = [...sharesOf(enterprise), ...postsOf(enterprise)].map(({ holder }) => holder)
  const investors = [...anyPersons(dice, 2, [...officers, ...present]), dice.pick(companies().slice(0, fundCount))]
  return [...officers, ...investors]
    .filter(holder => holder !== enterprise && !present.includes(holder))
    .map((holder, index) => {
      const percent = dice.whole(1, 6000) / 100
      const left = dice.whole(30, Math.min(2000, ageOf(enterprise) - 60))
      return {
        holder,
        enterprise,
        percent,
        amount: portion(enterprise.capital, percent),
        // Former officers were founders, so they had their shares from the first day.
        date: index < officers.length ? enterprise.established : dayOf(enterprise, left + 900),
        left: dayOf(enterprise, left),
      }
    })
}

/**
 * The shares that each holder has. Shares in enterprises whose profile doesn't open come last, so that these
 * enterprises aren't on the first screen of a list.
 */
const held = once(() => {
  const { unknown, quota, headless, nameless } = notable()
  const failing = [unknown, quota, headless, nameless]
  const ordered = [...companies().filter(company => !failing.includes(company)), ...failing]
  return groupBy(ordered.flatMap(sharesOf), ({ holder }) => holder)
})

export const sharesHeldBy = (holder: Person | Enterprise) => held().get(holder) ?? []

/**
 * All chains of ownership from a shareholder down to an enterprise. Each path is a list of shares: the first one
 * belongs to the shareholder, the last one is a share in the enterprise.
 */
export function pathsTo(enterprise: Enterprise, holder: Person | Enterprise): Share[][] {
  return sharesOf(enterprise).flatMap(share => {
    if (share.holder === holder) return [[share]]
    return isPerson(share.holder) ? [] : pathsTo(share.holder, holder).map(path => [...path, share])
  })
}

export const rounded = (percent: number) => Math.round(percent * 10_000) / 10_000

/** How much of the enterprise at the end of a path belongs to the shareholder at its start, in percent. */
export const percentOf = (path: Share[]) =>
  rounded(path.reduce((product, { percent }) => (product * percent) / 100, 100))

/** How much of an enterprise a shareholder owns, directly and through others, in percent: the sum of all paths. */
export const benefitOf = (enterprise: Enterprise, holder: Person | Enterprise) =>
  rounded(pathsTo(enterprise, holder).reduce((sum, path) => sum + percentOf(path), 0))

/** The persons who own an enterprise, directly or through other enterprises. The largest owner comes first. */
export const beneficiariesOf = remembered((enterprise: Enterprise) => {
  const parts = new Map<Person, number>()
  const add = (owned: Enterprise, below: Share[]) => {
    for (const share of sharesOf(owned)) {
      const { holder } = share
      const path = [share, ...below]
      if (isPerson(holder)) parts.set(holder, (parts.get(holder) ?? 0) + percentOf(path))
      else add(holder, path)
    }
  }
  add(enterprise, [])
  return [...parts]
    .map(([person, percent]) => ({ person, percent: rounded(percent) }))
    .sort((a, b) => b.percent - a.percent)
})

export const enterprisesOf = (holder: Person | Enterprise) => [
  ...new Set([...postsHeldBy(holder), ...sharesHeldBy(holder)].map(({ enterprise }) => enterprise)),
]

/** The persons who control an enterprise: the largest owner, or two if both own the same part. */
export function controllersOf(enterprise: Enterprise) {
  const owners = beneficiariesOf(enterprise)
  return owners.filter(({ percent }) => percent === owners[0].percent).slice(0, 2)
}
