import { remembered } from './dice.ts'

const day = 24 * 60 * 60 * 1000
const two = (number: number) => String(number).padStart(2, '0')
const dayOf = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

const midnightOf = (moment: number) => new Date(moment).setHours(0, 0, 0, 0)
/** Noon on the day that is `days` days ago. Noon is on the right day even if a day in between has 23 or 25 hours. */
const before = (midnight: number, days: number) => new Date(midnight + (0.5 - Math.floor(days)) * day)

let [midnight, tomorrow] = [0, 0]
const known = new Map<number, string>()

/**
 * The date `days` days ago, such as "2024-03-09". A negative number gives a date in the future. Results are cached,
 * because the records need half a million dates.
 */
export function daysAgo(days: number) {
  const now = Date.now()
  if (now < midnight || now >= tomorrow) {
    midnight = midnightOf(now)
    tomorrow = midnightOf(midnight + 1.5 * day)
    known.clear()
  }
  let date = known.get(days)
  if (!date) known.set(days, (date = dayOf(before(midnight, days))))
  return date
}

/** The date `days` days ago with a time of that day, such as "2024-03-09 14:05:00". */
export const timeAgo = (days: number, minuteOfDay: number) =>
  `${daysAgo(days)} ${two(Math.floor(minuteOfDay / 60))}:${two(minuteOfDay % 60)}:00`

export const daysSince = (date: string) => (Date.parse(daysAgo(0)) - Date.parse(date)) / day

/** The date `days` days after `date`, but today at the latest. */
export const dateAfter = (date: string, days: number) => daysAgo(Math.max(0, daysSince(date) - days))

export const ageOf = remembered(({ established }: { established: string }) => daysSince(established))

const firstMidnight = midnightOf(Date.now())

const years = new Map<number, number>()

/**
 * The year of the day that was `days` days before the server's start. Case numbers contain this year. If the days were
 * counted from today, a case number could change at midnight.
 */
export function yearOf(days: number) {
  let year = years.get(days)
  if (!year) years.set(days, (year = before(firstMidnight, days).getFullYear()))
  return year
}

/** The date and time of a timestamp in ms. */
export function timeAt(moment: number) {
  const date = new Date(moment)
  return `${dayOf(date)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`
}

export const timeNow = () => timeAt(Date.now())

/** The hour in which the server started, in minutes. */
const startMinute = new Date().getHours() * 60

/**
 * Like `timeAgo`, but never in the future. All times of today are before 8 o'clock, so that they are the same at any
 * later hour.
 */
export const pastTime = (days: number, minuteOfDay: number) =>
  days
    ? timeAgo(days, minuteOfDay)
    : [timeAgo(0, Math.min(Math.floor(minuteOfDay / 3), startMinute)), timeNow()].sort()[0]
