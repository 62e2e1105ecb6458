import type { CapacitorGlobal } from '@capacitor/core'
import { debugBuild } from '@/config/settings'
import { tabStorage } from '../storage'

declare global {
  var Capacitor: CapacitorGlobal | undefined
}

/**
 * Whether this is the build for the phone apps. The value is known at build time, so the build for browsers contains no
 * code of the phone apps.
 */
export const isNative = import.meta.env.VITE_FOR_PHONES === 'yes'

/** The calls to the phone's own services; false in a browser. */
export const shell = isNative && import('./shell')

/** In a debug build, "?device=android" or "?device=ios" makes the browser tab simulate that phone. */
function standIn() {
  if (!debugBuild) return null
  const asked = new URLSearchParams(location.search).get('device')
  if (asked) tabStorage.setItem('device', asked)
  return tabStorage.getItem('device')
}

/** "android", "ios" or "web". */
export const platform = (isNative ? globalThis.Capacitor?.getPlatform() : standIn()) ?? 'web'

export const isStandIn = !isNative && platform !== 'web'
