import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'

dayjs.locale('zh-cn')

export const $moment = dayjs

/** The time of day for a moment of today, or the month and day for an earlier one. */
export function timeOrDay(text: string) {
  const moment = dayjs(text)
  if (!moment.isValid()) return ''
  return moment.format(moment.isBefore(dayjs().startOf('day')) ? 'MM-DD' : 'HH:mm')
}
