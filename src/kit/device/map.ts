import { navigateTo, pageUrl } from '../pages'
import { leaveApp } from './browser'
import { isNative, platform } from './platform'

export interface Place {
  name: string
  address: string
  latitude: number
  longitude: number
}

/** Shows a place on the phone's map; in a browser on the app's own map page. */
export async function openMap(place: Place) {
  if (isNative) return openMapApp(place)
  const { name, address, latitude: lat, longitude: log } = place
  await navigateTo(pageUrl('pagesDetail/maps/detail', { lat, log, name, address }))
}

/** Hands a place to the phone's map app. Where there is none, nothing happens. */
export function openMapApp({ name, address, latitude, longitude }: Place) {
  const [point, label] = [`${latitude},${longitude}`, encodeURIComponent(name || address)]
  leaveApp(isNative && platform === 'ios' ? `maps://?ll=${point}&q=${label}` : `geo:${point}?q=${point}(${label})`)
}
