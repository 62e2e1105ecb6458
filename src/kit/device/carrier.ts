import { isStandIn } from './platform'

/** The parts of the carrier's sign-in sheet that the app chooses. The carrier adds the phone number and a slogan. */
export interface SheetStyle {
  icon: string
  closeIcon: string
  button: string
  otherWay: string
  agreements: { before: string; after: string; empty: string; ticked: string; links: { title: string; url: string }[] }
}

/** The carrier's proof that the user has this phone number. The app sends this proof to the API to sign in. */
export interface Authorisation {
  openid: string
  access_token: string
}

interface SheetEvents {
  /** Called when the user taps the sign-in button. The sheet stays open until `close`, so the user can tap again. */
  authorised: (result: Authorisation) => void
  /** Called when the user has left the sheet or the carrier has failed, but never after `close`. */
  left: (reason: { code: number | string }) => void
}

/** The code with which `left` is called when the user taps the button for other ways to sign in. */
export const OTHER_WAY = 30002

export interface Carrier {
  /** Rejects where this phone and network offer no one-click sign-in. */
  check(): Promise<void>
  open(style: SheetStyle, events: SheetEvents): Promise<void>
  close(): Promise<void>
  /** Shows a toast of the phone itself. The sheet would cover a toast of the app. */
  toast(text: string, duration: number): Promise<void>
}

/**
 * The carrier's one-click sign-in. It works only in a browser that simulates a phone, and rejects everywhere else. On
 * real phones, it would need a contract with a provider and the provider's software.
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
