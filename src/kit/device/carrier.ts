import { isStandIn } from './platform'

/** What the app sets on the carrier's sign-in sheet. The phone number and the slogan on it come from the carrier. */
export interface SheetStyle {
  icon: string
  closeIcon: string
  button: string
  otherWay: string
  agreements: { before: string; after: string; empty: string; ticked: string; links: { title: string; url: string }[] }
}

/** The carrier's proof of the phone number, which the API exchanges for a sign-in. */
export interface Authorisation {
  openid: string
  access_token: string
}

interface SheetEvents {
  /** The user tapped the sign-in button. The sheet stays open until `close`, so this can happen more than once. */
  authorised: (result: Authorisation) => void
  /** The user has left the sheet, or the carrier failed. Not called after `close`. */
  left: (reason: { code: number | string }) => void
}

/** The code with which `left` is called when the user taps the button for other ways to sign in. */
export const OTHER_WAY = 30002

export interface Carrier {
  /** Rejects where this phone and network offer no one-click sign-in. */
  check(): Promise<void>
  open(style: SheetStyle, events: SheetEvents): Promise<void>
  close(): Promise<void>
  /** Shows a toast of the phone's own: the app's would lie beneath the sheet. */
  toast(text: string, duration: number): Promise<void>
}

/**
 * The carrier's one-click sign-in. So far only a browser that simulates a phone offers it: for real phones, a contract
 * with a provider and the provider's software are missing. Rejects everywhere else.
 */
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
