import { remembered } from './dice.ts'

const day = 24 * 60 * 60 * 1000
const two = (number: number) => String(number).padStart(2, '0')
const dayOf = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

/** The date some days before today, such as "2024-03-09". Negative days lie ahead. */
export const daysAgo = (days: number) => dayOf(new Date(Date.now() - days * day))

/** The same with a time of that day, such as "2024-03-09 14:05:00". */
export const timeAgo = (days: number, minuteOfDay: number) =>
  `${daysAgo(days)} ${two(Math.floor(minuteOfDay / 60))}:${two(minuteOfDay % 60)}:00`

/** How many days ago a date was. */
export const daysSince = (date: string) => (Date.now() - new Date(`${date}T00:00`).getTime()) / day

/** How many whole days ago an enterprise was founded. */
export const ageOf = remembered(({ established }: { established: string }) => Math.floor(daysSince(established)))

const started = Date.now()

/** The year of the day some days before the start. Case numbers hold it, so it doesn't move at midnight. */
export const yearOf = (days: number) => new Date(started - days * day).getFullYear()

/** Date and time of a moment in ms. */
export function timeAt(moment: number) {
  const date = new Date(moment)
  return `${dayOf(date)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`
}

export const timeNow = () => timeAt(Date.now())
