import { copy } from './copy'
import { platform } from '@/kit/device/platform'
import { navigateTo, pageUrl } from '@/kit/pages'

/** Shows a website on a page of the app, even when the app runs in a browser. An empty address opens nothing. */
export function openInViewer(address?: string | null) {
  const object = address?.trim()
  if (object) void navigateTo(pageUrl('pagesIntelle/appput/details', { object }))
}

/** Opens an enterprise's website inside the app. When the app runs in a browser, it copies the address instead. */
export function openWebsite(address: string) {
  if (platform === 'web') void copy(address)
  else openInViewer(address)
}
