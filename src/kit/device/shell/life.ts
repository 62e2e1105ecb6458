import { AdvertisingId } from '@capacitor-community/advertising-id'
import { SignInWithApple } from '@capacitor-community/apple-sign-in'
import { App } from '@capacitor/app'
import { Browser } from '@capacitor/browser'
import { Clipboard } from '@capacitor/clipboard'
import { Device } from '@capacitor/device'
import { Network } from '@capacitor/network'
import { ScreenOrientation } from '@capacitor/screen-orientation'
import { isIphone, succeeds } from './outcome'

/** An iPhone doesn't allow an app to move itself to the background. */
export const toBackground = async () => (isIphone ? undefined : App.minimizeApp())

export const onBackKey = (listener: () => void) => App.addListener('backButton', listener)

/** Calls `listener` with each link that opens the app, including the link that started the app. */
export const onOpenedBy = (listener: (address: string) => void) =>
  App.addListener('appUrlOpen', ({ url }) => listener(url))

export const lockOrientation = (orientation: 'portrait' | 'landscape') =>
  succeeds(ScreenOrientation.lock({ orientation }))

export async function describeDevice() {
  const [info, { identifier }] = await Promise.all([Device.getInfo(), Device.getId()])
  return {
    deviceId: identifier,
    deviceModel: info.model,
    deviceBrand: info.manufacturer,
    system: `${info.operatingSystem} ${info.osVersion}`,
  }
}

/** An iPhone gives an id of only zeros if the user doesn't consent. */
export async function getAdvertisingId() {
  if (!isIphone) return undefined
  await AdvertisingId.requestTracking()
  const { id, status } = await AdvertisingId.getAdvertisingId()
  return status === 'Authorized' ? id : undefined
}

export const signInWithApple = async () => (await SignInWithApple.authorize()).response.identityToken

export const getNetworkType = async () => (await Network.getStatus()).connectionType

/**
 * The plugin's `connected` isn't used. On Android, it is false in a network that fails Android's own connection test,
 * even if the app works there.
 */
export const onNetworkChange = (listener: (connected: boolean) => void) =>
  Network.addListener('networkStatusChange', ({ connectionType }) => listener(connectionType !== 'none'))

export const copyText = (string: string) => succeeds(Clipboard.write({ string }))

/**
 * Gives an empty text if no text is on the clipboard. The plugin rejects when the clipboard is empty, and gives a
 * picture as a `data:` URL.
 */
export const readClipboard = () =>
  Clipboard.read().then(
    ({ type, value }) => (type.startsWith('text/') ? value : ''),
    () => '',
  )

/** Shows a website in the system's own browser view, from which it can't call the phone's services. */
export const showSite = (url: string) => succeeds(Browser.open({ url }))
