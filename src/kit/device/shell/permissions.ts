import { Contacts, PhoneType } from '@capacitor-community/contacts'
import { Camera } from '@capacitor/camera'
import type { PermissionState } from '@capacitor/core'
import { Geolocation, type PermissionStatus } from '@capacitor/geolocation'
import { LocalNotifications } from '@capacitor/local-notifications'
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'
import { isIphone, succeeds } from './outcome'

/** "off": the plugin has rejected the call, for example because the phone's location is switched off. */
type State = PermissionState | 'limited' | 'off'

type Tell = () => Promise<State>

const ofPosition = ({ location, coarseLocation }: PermissionStatus) =>
  coarseLocation === 'granted' ? coarseLocation : location
const always = (state: State) => ({ read: async () => state, ask: async () => state })

const contacts = {
  read: async () => (await Contacts.checkPermissions()).contacts,
  ask: async () => (await Contacts.requestPermissions()).contacts,
}

/**
 * The keys are Android's names of permissions. A permission that isn't in this table counts as granted. Example:
 * `android.permission.CALL_PHONE` isn't in the table, because the app can open the dialler without a permission.
 */
const permissions: Record<string, { read: Tell; ask: Tell } | undefined> = {
  'android.permission.CAMERA': {
    read: async () => (await Camera.checkPermissions()).camera,
    ask: async () => (await Camera.requestPermissions({ permissions: ['camera'] })).camera,
  },
  'android.permission.READ_EXTERNAL_STORAGE': {
    ...always('granted'),
    read: async () => (await Camera.checkPermissions()).photos,
  },
  'android.permission.READ_CONTACTS': contacts,
  'android.permission.WRITE_CONTACTS': contacts,
  'android.permission.ACCESS_FINE_LOCATION': {
    read: async () => ofPosition(await Geolocation.checkPermissions()),
    ask: async () => ofPosition(await Geolocation.requestPermissions()),
  },
  'android.permission.RECORD_AUDIO': always('denied'),
}

const tell = (name: string, how: 'read' | 'ask') =>
  (permissions[name] ?? always('granted'))[how]().catch((): State => 'off')

export const readPermission = (name: string) => tell(name, 'read')
export const askPermission = (name: string) => tell(name, 'ask')

export const addContact = (given: string, number: string) =>
  succeeds(Contacts.createContact({ contact: { name: { given }, phones: [{ type: PhoneType.Mobile, number }] } }))

/** For iPhones only: on Android the plugin needs Google's services, which many phones in China lack. */
export const getPosition = async (timeout: number) => (await Geolocation.getCurrentPosition({ timeout })).coords

const notifying = () =>
  LocalNotifications.checkPermissions().then(
    ({ display }) => display,
    () => undefined,
  )

export const mayNotify = async () => (await notifying()) === 'granted'

const androidSettings = {
  general: AndroidSettings.Settings,
  app: AndroidSettings.ApplicationDetails,
  notifications: AndroidSettings.AppNotification,
}

export async function openSettings(page: keyof typeof androidSettings) {
  // An iPhone's settings show no switch for notifications before the app has asked the user about notifications.
  if (isIphone && page === 'notifications' && (await notifying()) === 'prompt')
    return succeeds(LocalNotifications.requestPermissions())
  // On an iPhone an app can open only its own page of the settings.
  return succeeds(NativeSettings.open({ optionAndroid: androidSettings[page], optionIOS: IOSSettings.App }))
}
