import { once, type Dice } from '../dice.ts'
import { companies, dayOf, type Enterprise } from '../enterprises.ts'
import type { Entry } from '../shelf.ts'
import { recordCount } from '../records.ts'
import { mayBeDrawnIn } from '../risks/litigants.ts'

/** The companies that the records of other enterprises may name, for example as a supplier or a buyer. */
export const counterparts = once(() => companies().filter(company => mayBeDrawnIn(company, 0)))

export function anyCounterpart(owner: Enterprise, dice: Dice): Enterprise {
  const other = dice.pick(counterparts())
  return other === owner ? anyCounterpart(owner, dice) : other
}

/** The date of a record. An enterprise's records of this `theme` are spread over the last `days` days, newest first. */
export const dateOf = ({ owner, number }: Entry, theme: string, days: number, dice: Dice) =>
  dayOf(owner, 1 + Math.floor(((number + dice.next()) * days) / recordCount(owner, theme)))

export const yearsAfter = (date: string, years: number) =>
  `${Number(date.slice(0, 4)) + years}${date.slice(4).replace('-02-29', '-02-28')}`

export const officeOf = ({ place }: Enterprise, office: string) => (place.cityName || place.provinceName) + office

/** The lines of business of an enterprise. */
export const tradesOf = ({ industry }: Enterprise) => (industry[2].scope || industry[2].name).split('；')
