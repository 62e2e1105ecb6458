import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'

dayjs.locale('zh-cn')

export const $moment = dayjs

/** A past moment at a glance: its time if it was today, else its day. */
export function timeOrDay(text: string) {
  const moment = dayjs(text)
  if (!moment.isValid()) return ''
  return moment.format(moment.isBefore(dayjs().startOf('day')) ? 'MM-DD' : 'HH:mm')
}
