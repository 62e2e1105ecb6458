import { GridLayer, Map, TileLayer, type MapOptions } from 'leaflet'
import 'leaflet/dist/leaflet.css'
import { onMounted, onUnmounted, shallowRef, useTemplateRef } from 'vue'
import { onRetry } from '@/components/records/retry'
import { mapTiles } from '@/config/settings'

/**
 * A grid of white lines that replaces the streets when no map tiles are configured. The lines show that the map moves.
 */
const plainGround = () =>
  Object.assign(new GridLayer(), {
    createTile: () =>
      Object.assign(document.createElement('div'), {
        className:
          'bg-[linear-gradient(white_3px,transparent_3px),linear-gradient(90deg,white_3px,transparent_3px)] bg-size-[64px_64px]',
      }),
  })

/**
 * A map in the element with the ref "ground"; undefined until that element is mounted. Positions are GCJ-02 degrees.
 * This file imports leaflet, a large library, so load a component with a map only when the map is needed.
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
