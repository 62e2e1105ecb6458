import type { CapacitorGlobal } from '@capacitor/core'
import { debugBuild } from '@/config/settings'
import { tabStorage } from '../storage'

declare global {
  var Capacitor: CapacitorGlobal | undefined
}

/** True in the build for the phone shells, where the phone's own services answer. Every other build drops their roads. */
export const isNative = import.meta.env.VITE_FOR_PHONES === 'yes'

/** Those services; false in a browser. */
export const shell = isNative && import('./shell')

/** In a debug build "?device=android" or "?device=ios" makes the browser stand in for that phone until its tab is closed. */
function standIn() {
  if (!debugBuild) return null
  const asked = new URLSearchParams(location.search).get('device')
  if (asked) tabStorage.setItem('device', asked)
  return tabStorage.getItem('device')
}

/** "android", "ios" or "web". */
export const platform = (isNative ? globalThis.Capacitor?.getPlatform() : standIn()) ?? 'web'

export const isStandIn = !isNative && platform !== 'web'
