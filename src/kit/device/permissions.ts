import type { Explanation } from '@/config/permissionTexts'
import { showModal } from '../dialogs'
import { readStorage, removeStorage, writeStorage } from '../storage'
import { getDeviceInfo } from './info'
import { isStandIn, platform, shell } from './platform'

/**
 * The permissions that the user can grant or refuse. `name` is the permission's name on Android, `inBrowser` its name
 * in a browser's Permissions API.
 */
export const privacyPermissions = {
  album: { label: '相册', name: 'android.permission.READ_EXTERNAL_STORAGE' },
  contacts: { label: '通讯录', name: 'android.permission.READ_CONTACTS' },
  camera: { label: '相机', name: 'android.permission.CAMERA', inBrowser: 'camera' },
  microphone: { label: '麦克风', name: 'android.permission.RECORD_AUDIO', inBrowser: 'microphone' },
  location: { label: '位置', name: 'android.permission.ACCESS_FINE_LOCATION', inBrowser: 'geolocation' },
} as const

export type PermissionKind = keyof typeof privacyPermissions

/** Whether the user has granted a permission, in a browser that simulates a phone. */
export const isGrantedHere = (name: string) => readStorage(name) === 'granted'
export const setGrantedHere = (name: string, granted: boolean) =>
  granted ? writeStorage(name, 'granted') : removeStorage(name)

/** The permission to show notifications. A browser that simulates a phone stores the user's choice under this name. */
export const NOTIFICATIONS = 'android.permission.POST_NOTIFICATIONS'

/** Whether the phone lets the app show notifications. Never asks the user. */
export async function mayNotify() {
  if (shell) return (await shell).mayNotify()
  return isStandIn ? isGrantedHere(NOTIFICATIONS) : globalThis.Notification?.permission === 'granted'
}

/** Whether the app has a permission now. Never asks the user. */
export async function holdsPermission(kind: PermissionKind) {
  const permission = privacyPermissions[kind]
  if (shell) {
    const state = await (await shell).readPermission(permission.name)
    // On an iPhone, the location counts as allowed until the user refuses it.
    return state === 'granted' || (kind === 'location' && platform === 'ios' && state === 'prompt')
  }
  if (isStandIn) return isGrantedHere(permission.name)
  if (!('inBrowser' in permission)) return false
  // `query` rejects a name that the browser doesn't know.
  const status = await navigator.permissions?.query({ name: permission.inBrowser }).catch(() => undefined)
  return status?.state === 'granted'
}

/** The permission that the user refused in the latest request. */
let refused = ''

/**
 * The text that tells the user why the app asks for a permission. On a Huawei phone, a permission that the user refused
 * in the latest request isn't explained again.
 */
async function explain(name: string) {
  const [{ explanations }, { deviceBrand }] = await Promise.all([import('@/config/permissionTexts'), getDeviceInfo()])
  return name === refused && deviceBrand.toLowerCase() === 'huawei' ? undefined : explanations[name]
}

/** "off": the user wasn't asked, because the phone's service itself, such as the location, is switched off. */
type PermissionAnswer = 'granted' | 'refused' | 'refusedForEver' | 'off'

/**
 * Simulates Android's permission dialog in a browser. As on Android, the result is "refusedForEver" from the second
 * refusal on. Unlike on Android, the dialog still opens at the next request.
 */
async function askInBrowser(name: string, explanation?: Explanation): Promise<PermissionAnswer> {
  if (isGrantedHere(name)) return 'granted'
  const known = Object.values(privacyPermissions).find(permission => permission.name === name)
  const { title, text } = explanation ?? { title: `${known?.label ?? name}权限`, text: '' }
  const wasRefused = readStorage(name) === 'refused'
  const isAllowed = await showModal({ title, content: text, confirmText: '允许', cancelText: '拒绝' })
  writeStorage(name, isAllowed ? 'granted' : 'refused')
  if (isAllowed) return 'granted'
  return wasRefused ? 'refusedForEver' : 'refused'
}

/**
 * Asks the user for a permission on Android. Other systems ask by themselves when the app first uses the camera, for
 * example. So on other systems the result is always "granted", which only means that the app may try.
 */
export async function requestPermission(name: string): Promise<PermissionAnswer> {
  if (platform !== 'android') return 'granted'
  const ask = shell ? (await shell).askAndroid : askInBrowser
  const answer = await ask(name, await explain(name))
  refused = answer === 'granted' ? '' : name
  return answer
}

export async function requestPermissions(names: string[]) {
  for (const name of names) if ((await requestPermission(name)) !== 'granted') return false
  return true
}
