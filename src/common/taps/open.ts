import { openBrowser } from '@/kit/device/browser'
import { isNative } from '@/kit/device/platform'
import { navigateTo, switchTab } from '@/kit/pages'
import { readAddress, type PageUrl } from '@/kit/address'
import { findRoute } from '@/config/routes'

/**
 * Whether an address belongs to the app itself. The Android app runs at an address that looks like a website's. A link
 * to such an address would restart the app or show a file of the phone.
 */
function isShell(address: string) {
  const { protocol, hostname } = Object.assign(document.createElement('a'), { href: address })
  return protocol === location.protocol && hostname === location.hostname
}

/** Whether an address is that of a website. Only http and https addresses are ever opened outside the app. */
export const isOutside = (address: string) => /^https?:\/\//i.test(address) && !(isNative && isShell(address))

/** Opens a web address in the phone's browser. Returns false for any other address, and opens nothing. */
export function openOutside(address: string) {
  if (!isOutside(address)) return false
  openBrowser(address)
  return true
}

/**
 * Opens a page of the app from an address that came from the server or from storage; false when there is no such page.
 */
export function openInApp(address: string) {
  const { path, search } = readAddress(address)
  const route = findRoute(path)
  if (!address || !route) return false
  void (route.meta.isTabBar
    ? switchTab(route.path)
    : navigateTo(search ? (`${route.path}?${search}` as PageUrl) : route.path))
  return true
}
