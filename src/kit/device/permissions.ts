import type { Explanations } from '@/config/permissionTexts'
import { showModal } from '../dialogs'
import { readStorage, removeStorage, writeStorage } from '../storage'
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

let explanations: Explanations = {}
const listeners = new Set<(denied: string[]) => void>()

/** Sets the texts that explain each permission while Android asks for it. */
export function explainPermissions(texts: Explanations) {
  explanations = texts
}

/** Calls `listener` with the refused permissions after each request. Returns a function that removes the listener. */
export function onPermissionsAsked(listener: (denied: string[]) => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

/** "off": the user wasn't asked, because the phone's service itself, such as the location, is switched off. */
type PermissionAnswer = 'granted' | 'refused' | 'refusedForEver' | 'off'

/**
 * Simulates Android's permission dialog in a browser. As on Android, the result is "refusedForEver" from the second
 * refusal on. Unlike on Android, the dialog still opens at the next request.
 */
async function askInBrowser(name: string): Promise<PermissionAnswer> {
  if (isGrantedHere(name)) return 'granted'
  const known = Object.values(privacyPermissions).find(permission => permission.name === name)
  const { title, text } = explanations[name] ?? { title: `${known?.label ?? name}权限`, text: '' }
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
  const answer = await (shell ? (await shell).askAndroid(name, explanations[name]) : askInBrowser(name))
  for (const listener of listeners) listener(answer === 'granted' ? [] : [name])
  return answer
}

export async function requestPermissions(names: string[]) {
  for (const name of names) if ((await requestPermission(name)) !== 'granted') return false
  return true
}
