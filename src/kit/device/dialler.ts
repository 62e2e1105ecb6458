/*
 * Hands `leaveApp` an encoded number, in which `#` becomes `%23`.
 */
import { leaveApp } from './browser'

export const dial = (number: string) => leaveApp(`tel:${encodeURIComponent(number)}`)
