import dayjs from 'dayjs'

export const TODAY = '今天'

/**
 * Groups records by day. The days have the order in which they first appear in `records`. `isFirst` marks the first
 * record of each day.
 */
export function byDay<Row extends { browseTime?: string | null }>(records: readonly Row[]) {
  const today = dayjs().format('YYYY-MM-DD')
  const days = new Map<string, Row[]>()
  for (const record of records) {
    const [date] = (record.browseTime ?? '').split(' ')
    days.set(date, [...(days.get(date) ?? []), record])
  }
  return [...days].flatMap(([date, ofDay]) =>
    ofDay.map((record, index) => ({ ...record, day: date === today ? TODAY : date, isFirst: index === 0 })),
  )
}
