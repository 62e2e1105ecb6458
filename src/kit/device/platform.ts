import type { CapacitorGlobal } from '@capacitor/core'
import { debugBuild } from '@/config/settings'

const shell = (globalThis as { Capacitor?: CapacitorGlobal }).Capacitor

/** True in the phone shells, where the phone's own services answer. */
export const isNative = shell?.isNativePlatform() ?? false

/** In a debug build "?device=android" or "?device=ios" makes the browser stand in for that phone until its tab is closed. */
function standIn() {
  if (!debugBuild || isNative) return null
  const asked = new URLSearchParams(location.search).get('device')
  if (asked) sessionStorage.setItem('device', asked)
  return sessionStorage.getItem('device')
}

/** "android", "ios" or "web". */
export const platform = standIn() ?? shell?.getPlatform() ?? 'web'

export const isStandIn = !isNative && platform !== 'web'

/** A service that the app's own phone shell brings. Calls reject where the shell lacks it. */
export async function shellService<Service extends object>(name: string) {
  const { registerPlugin } = await import('@capacitor/core')
  // A plugin answers every property, "then" too, so it must not be what a promise resolves to.
  return { service: registerPlugin<Service>(name) }
}
