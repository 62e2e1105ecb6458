import { until } from '@vueuse/core'
import { computed, reactive, ref, shallowRef } from 'vue'
import { useAnswer } from '@/components/records/useAnswer'
import { thisPage } from '@/kit/pages'
import type { Point } from './places'
import { getLocation, offerAnotherTry, offerSettings } from './position'
import { formatNumber } from './texts'

interface Radius {
  label: string
  /** In metres. */
  value: number
  /** The zoom level at which a circle with this radius fits the screen. */
  zoom: number
}

export const radii: Radius[] = [
  { label: '500m内', value: 500, zoom: 15.4 },
  { label: '1km内', value: 1000, zoom: 14.4 },
  { label: '2km内', value: 2000, zoom: 13.4 },
  { label: '3km内', value: 3000, zoom: 12.8 },
  { label: '5km内', value: 5000, zoom: 12 },
  { label: '10km内', value: 10000, zoom: 11.5 },
]

/** The centre of the search. It has a label if the user has searched for a place. */
type Centre = Point & { label?: string }

export interface View extends Point {
  zoom: number
}

interface County {
  name?: string | null
  counts?: number | string | null
  lat?: number | string | null
  lon?: number | string | null
}

const defaultCentre = { latitude: 31.782767, longitude: 117.245965 }
/**
 * Two zoom levels. Up to `COUNTIES_ZOOM`, the map shows the number of enterprises in each county. A tap on a county
 * zooms to `COUNTY_ZOOM`.
 */
const [COUNTIES_ZOOM, COUNTY_ZOOM] = [11.4, 12]

const calloutsOf = (counties: County[]) =>
  counties.flatMap(({ name, counts, lat, lon }, id) => {
    const point = { latitude: parseFloat(String(lat)) - 0.033, longitude: parseFloat(String(lon)) - 0.01 }
    const text = `${name ?? ''}${formatNumber(Number(counts) || 0)} 家企业`
    return Number.isNaN(point.latitude + point.longitude) ? [] : { id, text, point }
  })

export type SearchArea = ReturnType<typeof useSearchArea>

/**
 * The circle in which the user searches for enterprises. When the map is zoomed out far, it shows the number of
 * enterprises in each county instead.
 */
export function useSearchArea() {
  const here = thisPage()
  const centre = shallowRef<Centre>(defaultCentre)
  const radius = shallowRef<Radius>({ ...radii[4], label: '5km以内' })
  /** The position to which the app has moved the map last. Gestures of the user don't change it. */
  const view = shallowRef<View>({ ...defaultCentre, zoom: radius.value.zoom })
  const isFar = ref(false)
  /** Whether the search may begin. When the page opens, it first waits for the position of the phone. */
  const isPlaced = ref(false)
  const locating = ref(false)
  /** Whether the user is moving the map. */
  const isHeld = ref(false)

  const counties = useAnswer(
    { path: '/search/api/v1/subApplications/countyStatistics', data: { cityCode: '' } },
    { lazy: true, pick: calloutsOf },
  )

  function goTo(point: Centre, zoom = radius.value.zoom) {
    centre.value = point
    view.value = { ...point, zoom }
    isFar.value = false
    isPlaced.value = true
  }

  function chooseRadius(chosen: Radius) {
    radius.value = chosen
    goTo(centre.value)
  }

  function followGesture({ zoom, ...point }: View) {
    const wasFar = isFar.value
    isFar.value = zoom <= COUNTIES_ZOOM
    if (!isFar.value) centre.value = point
    else if (!wasFar || counties.state === 'failed' || counties.state === 'empty') void counties.restart()
  }

  async function locate() {
    if (locating.value) return
    const before = centre.value
    locating.value = true
    const found = await getLocation()
    await until(isHeld).toBe(false)
    locating.value = false
    isPlaced.value = true
    // The user may have chosen another centre meanwhile.
    if (centre.value !== before) return
    if (typeof found === 'object') return goTo(found)
    if (!here.isInFront()) return
    if (found === 'refusedForEver') await offerSettings()
    else if (found === 'failed' && (await offerAnotherTry())) await locate()
  }

  return reactive({
    centre,
    radius,
    view,
    isFar,
    isPlaced,
    locating,
    counties: computed(() => counties.value ?? []),
    goTo,
    goToCounty: (point: Point) => goTo(point, COUNTY_ZOOM),
    chooseRadius,
    followGesture,
    hold: (held: boolean) => (isHeld.value = held),
    locate,
  })
}
