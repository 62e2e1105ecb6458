import { showModal } from '../dialogs'
import { readStorage, removeStorage, writeStorage } from '../storage'
import { isNative, isStandIn, platform, shellService } from './platform'

/** What the phone shows while it asks for a permission, by the permission's name. */
export type Explanations = Record<string, { title: string; text: string; large?: boolean }>

interface PermissionService {
  explain(options: { texts: Record<string, string> }): Promise<void>
  /** Asks for what is not granted yet. */
  request(options: { permissions: string[] }): Promise<{ denied: string[] }>
}

/** What the user can allow and forbid in the phone's settings: its name on Android, and in a browser that has one. */
export const privacyPermissions = {
  album: { label: '相册', name: 'android.permission.READ_EXTERNAL_STORAGE' },
  contacts: { label: '通讯录', name: 'android.permission.READ_CONTACTS' },
  camera: { label: '相机', name: 'android.permission.CAMERA', inBrowser: 'camera' },
  microphone: { label: '麦克风', name: 'android.permission.RECORD_AUDIO', inBrowser: 'microphone' },
  location: { label: '位置', name: 'android.permission.ACCESS_FINE_LOCATION', inBrowser: 'geolocation' },
} as const

export type PermissionKind = keyof typeof privacyPermissions

/** The browser that stands in for a phone stores a yes under the permission's name. */
export const isGrantedHere = (name: string) => readStorage(name) === 'granted'
export const setGrantedHere = (name: string, granted: boolean) =>
  granted ? writeStorage(name, 'granted') : removeStorage(name)

/** Whether the app holds a permission now. Never asks the user. */
export async function holdsPermission(kind: PermissionKind) {
  const permission = privacyPermissions[kind]
  if (isStandIn) return isGrantedHere(permission.name)
  if (!('inBrowser' in permission)) return false
  // Browsers reject the names that they don't know.
  const status = await navigator.permissions?.query({ name: permission.inBrowser }).catch(() => undefined)
  return status?.state === 'granted'
}

let explanations: Explanations = {}
const listeners = new Set<(denied: string[]) => void>()

const heading = ({ title, text, large }: Explanations[string]) =>
  `<h4 style="font-size:${large ? 18 : 16}px">${title}</h4><span style="color:#999">${text}</span>`

export async function explainPermissions(texts: Explanations) {
  explanations = texts
  if (!isNative) return
  const { service } = await shellService<PermissionService>('Permissions')
  await service.explain({
    texts: Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, heading(text)])),
  })
}

/** Tells after each request which permissions were refused; gives back what stops the listening. */
export function onPermissionsAsked(listener: (denied: string[]) => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}

/** The browser that stands in for a phone asks once and remembers a yes. */
async function askInBrowser(permissions: string[]) {
  const denied: string[] = []
  for (const permission of permissions) {
    if (isGrantedHere(permission)) continue
    const known = Object.values(privacyPermissions).find(({ name }) => name === permission)
    const { title, text } = explanations[permission] ?? { title: `${known?.label ?? permission}权限`, text: '' }
    if (await showModal({ title, content: text, confirmText: '允许', cancelText: '拒绝' }))
      setGrantedHere(permission, true)
    else denied.push(permission)
  }
  return denied
}

/** Whether all the permissions are granted, asked for where need be. Only Android asks. */
export async function requestPermissions(permissions: string[]) {
  if (platform !== 'android') return true
  let denied = permissions
  if (isNative) {
    const { service } = await shellService<PermissionService>('Permissions')
    denied = await service.request({ permissions }).then(
      answer => answer.denied,
      () => permissions,
    )
  } else {
    denied = await askInBrowser(permissions)
  }
  for (const listener of listeners) listener(denied)
  return !denied.length
}
