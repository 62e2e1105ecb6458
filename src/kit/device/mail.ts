import { leaveApp } from './browser'

/** Opens the phone's mail app with a new mail. Encoded, the address can't add a subject or another receiver. */
export const openMail = (address: string) => leaveApp(`mailto:${encodeURIComponent(address).replace('%40', '@')}`)
