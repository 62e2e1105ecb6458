import type { PluginListenerHandle } from '@capacitor/core'
import { isNative, platform, shellService } from './platform'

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

export interface SheetEvents {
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

interface CarrierService {
  check(): Promise<void>
  open(options: { style: SheetStyle }): Promise<void>
  close(): Promise<void>
  toast(options: { text: string; duration: number }): Promise<void>
  addListener<Name extends keyof SheetEvents>(name: Name, listener: SheetEvents[Name]): Promise<PluginListenerHandle>
  removeAllListeners(): Promise<void>
}

async function shellCarrier(): Promise<Carrier> {
  const { service } = await shellService<CarrierService>('CarrierSignIn')
  return {
    check: () => service.check(),
    async open(style, events) {
      await service.removeAllListeners()
      await service.addListener('authorised', events.authorised)
      await service.addListener('left', events.left)
      await service.open({ style })
    },
    async close() {
      await service.removeAllListeners()
      await service.close()
    },
    toast: (text, duration) => service.toast({ text, duration }),
  }
}

/** The carrier's one-click sign-in. Rejects where there is none. */
export async function getCarrier(): Promise<{ carrier: Carrier }> {
  if (isNative) return { carrier: await shellCarrier() }
  if (platform === 'web') throw new Error('A browser has no carrier')
  return import('./standIn/carrier')
}

export const hasCarrier = () =>
  getCarrier()
    .then(({ carrier }) => carrier.check())
    .then(
      () => true,
      () => false,
    )
