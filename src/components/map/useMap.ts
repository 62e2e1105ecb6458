import { GridLayer, Map, TileLayer, type MapOptions } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import { onMounted, onUnmounted, shallowRef, useTemplateRef } from 'vue'
import { onRetry } from '@/components/records/retry'
import { mapTiles } from '@/config/settings'

/** Streets that lead nowhere, so that a map without tiles can be moved all the same. */
const plainGround = () =>
  Object.assign(new GridLayer(), {
    createTile: () =>
      Object.assign(document.createElement('div'), {
        className:
          'bg-[linear-gradient(white_3px,transparent_3px),linear-gradient(90deg,white_3px,transparent_3px)] bg-size-[64px_64px]',
      }),
  })

/**
 * A map with its ground in the element with the ref "ground", there once that is mounted. Positions are GCJ-02 degrees.
 * It brings its library: load the component that calls it only when a map is to be drawn.
 */
export function useMap(options: MapOptions) {
  const ground = useTemplateRef<HTMLElement>('ground')
  const map = shallowRef<Map>()
  const streets = mapTiles ? new TileLayer(mapTiles) : plainGround()
  let lacksTiles = false
  streets.on('tileerror', () => (lacksTiles = true))
  onRetry(() => {
    if (lacksTiles) streets.redraw()
    lacksTiles = false
  })

  onMounted(() => {
    map.value = new Map(ground.value!, { maxZoom: 18, zoomControl: false, attributionControl: false, ...options })
    map.value.addLayer(streets)
  })
  onUnmounted(() => map.value?.remove())
  return map
}
