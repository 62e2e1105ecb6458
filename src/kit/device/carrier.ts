import { isStandIn } from './platform'

/** What the carrier's sign-in sheet shows beside the number and the slogan, which are the carrier's own. */
export interface SheetStyle {
  icon: string
  closeIcon: string
  button: string
  otherWay: string
  agreements: { before: string; after: string; empty: string; ticked: string; links: { title: string; url: string }[] }
}

/** What the carrier vouches for the phone's number with. */
export interface Authorisation {
  openid: string
  access_token: string
}

interface SheetEvents {
  /** The user tapped the sign-in button. The sheet stays until it is closed, and may tell this again. */
  authorised: (result: Authorisation) => void
  /** The user has left the sheet, or the carrier failed. Not told after `close`. */
  left: (reason: { code: number | string }) => void
}

/** The code of the button for other ways. */
export const OTHER_WAY = 30002

export interface Carrier {
  /** Rejects where this phone and network offer no one-click sign-in. */
  check(): Promise<void>
  open(style: SheetStyle, events: SheetEvents): Promise<void>
  close(): Promise<void>
  /** A toast of the phone itself: the app's own would lie beneath the sheet. */
  toast(text: string, duration: number): Promise<void>
}

/** The carrier's one-click sign-in. Rejects where there is none: in a shell it needs a provider's contract and kit. */
export async function getCarrier(): Promise<{ carrier: Carrier }> {
  if (!isStandIn) throw new Error('There is no carrier')
  return import('./standIn/carrier')
}

export const hasCarrier = () =>
  getCarrier()
    .then(({ carrier }) => carrier.check())
    .then(
      () => true,
      () => false,
    )
