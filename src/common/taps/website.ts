import { copy } from './copy'
import { platform } from '@/kit/device/platform'
import { navigateTo, pageUrl } from '@/kit/pages'

/** Shows an address of the web inside the app, in a browser too. An empty one opens nothing. */
export function openInViewer(address?: string | null) {
  const object = address?.trim()
  if (object) void navigateTo(pageUrl('pagesIntelle/appput/details', { object }))
}

/** Opens an enterprise's website in the app; a browser copies its address. */
export function openWebsite(address: string) {
  if (platform === 'web') void copy(address)
  else openInViewer(address)
}
