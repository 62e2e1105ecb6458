import { navigateTo, pageUrl } from '../pages'
import { isNative, shellService } from './platform'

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
export async function openMapApp(place: Place) {
  const { name, address, latitude, longitude } = place
  if (!isNative) {
    location.href = `geo:${latitude},${longitude}?q=${latitude},${longitude}(${encodeURIComponent(name || address)})`
    return
  }
  const { service } = await shellService<{ open(place: Place): Promise<void> }>('Map')
  await service.open(place).catch(console.warn)
}
