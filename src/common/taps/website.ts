import { copy } from './copy'
import { platform } from '@/kit/device/platform'
import { navigateTo, pageUrl } from '@/kit/pages'

/** Opens an enterprise's website in the app; a browser copies its address. */
export function openWebsite(address: string) {
  if (platform === 'web') void copy(address)
  else void navigateTo(pageUrl('pagesIntelle/appput/details', { object: address }))
}
