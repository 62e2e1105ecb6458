import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'

dayjs.locale('zh-cn')

export const $moment = dayjs

/** A short text for a time: "09:30" if it is today, or month and day ("03-05") if it is earlier. */
export function timeOrDay(text: string) {
  const moment = dayjs(text)
  if (!moment.isValid()) return ''
  return moment.format(moment.isBefore(dayjs().startOf('day')) ? 'MM-DD' : 'HH:mm')
}
