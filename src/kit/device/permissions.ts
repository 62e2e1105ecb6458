import { showModal } from '../dialogs'
import { readStorage, writeStorage } from '../storage'
import { isNative, platform, shellService } from './platform'

/** What the phone shows while it asks for a permission, by the permission's name. */
export type Explanations = Record<string, { title: string; text: string; large?: boolean }>

interface PermissionService {
  explain(options: { texts: Record<string, string> }): Promise<void>
  /** Asks for what is not granted yet. */
  request(options: { permissions: string[] }): Promise<{ denied: string[] }>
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
    if (readStorage(permission) === 'granted') continue
    const { title, text } = explanations[permission] ?? { title: permission, text: '' }
    if (await showModal({ title, content: text, confirmText: '允许', cancelText: '拒绝' }))
      writeStorage(permission, 'granted')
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
