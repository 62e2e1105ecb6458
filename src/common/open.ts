import { openBrowser } from '@/kit/device/browser'
import { navigateTo, switchTab } from '@/kit/pages'
import { readAddress } from '@/kit/address'
import { findRoute } from '@/config/routes'

/** Opens an address of the web in the phone's browser; false for anything that is not http or https. */
export function openOutside (address: string) {
  if (!/^https?:\/\//i.test(address)) return false
  openBrowser(address)
  return true
}

/** Opens a page of the app from an address that came from the server or from storage; false when there is no such page. */
export function openInApp (address: string) {
  const { path, search } = readAddress(address)
  const route = findRoute(path)
  if (!address || !route) return false
  void (route.meta.isTabBar ? switchTab(path) : navigateTo(search ? `${path}?${search}` : path))
  return true
}
