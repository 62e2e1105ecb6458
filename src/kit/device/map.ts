import { navigateTo, pageUrl } from '../pages'
import { leaveApp, openBrowser } from './browser'
import { isNative, platform } from './platform'

export interface Place {
  name: string
  address: string
  latitude: number
  longitude: number
}

/** Shows a place in the phone's map app. In a browser, opens the app's own map page. */
export async function openMap(place: Place) {
  if (isNative) return openMapApp(place)
  const { name, address, latitude: lat, longitude: log } = place
  await navigateTo(pageUrl('pagesDetail/maps/detail', { lat, log, name, address }))
}

export function openMapApp({ name, address, latitude, longitude }: Place) {
  const [point, label] = [`${latitude},${longitude}`, encodeURIComponent(name || address)]
  const isAndroid = platform === 'android' || /android/i.test(navigator.userAgent)
  if (isAndroid) leaveApp(`geo:${point}?q=${point}(${label})`)
  else if (isNative) leaveApp(`maps://?ll=${point}&q=${label}`)
  // In a browser on an iPhone, this address opens the map app. Other browsers open it as a website.
  else openBrowser(`https://maps.apple.com/?ll=${point}&q=${label}`)
}
