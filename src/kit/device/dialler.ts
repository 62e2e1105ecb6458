import { leaveApp } from './browser'

/** Opens the phone's dialler with a number. */
export const dial = (number: string) => leaveApp(`tel:${encodeURIComponent(number)}`)
