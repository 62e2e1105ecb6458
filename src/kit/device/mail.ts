import { leaveApp } from './browser'

/** Opens the phone's mail app with a new mail to an address, which can add no subject or further receiver. */
export const openMail = (address: string) => leaveApp(`mailto:${encodeURIComponent(address).replace('%40', '@')}`)
