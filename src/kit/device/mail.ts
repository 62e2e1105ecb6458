import { leaveApp } from './browser'

/** Opens the phone's mail app with a new mail. The address is encoded, so it can't add a subject or more recipients. */
export const openMail = (address: string) => leaveApp(`mailto:${encodeURIComponent(address).replace('%40', '@')}`)
