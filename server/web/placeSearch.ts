import { Hono } from 'hono'
import { samplePlaceKey } from '../../src/config/sample.ts'
import { Dice, once } from '../data/dice.ts'
import { road } from '../data/names.ts'
import { places } from '../data/places.ts'
import { pointAround } from '../data/positions.ts'

/**
 * Gives the parks of two districts unusual values: a name with special characters, and `[]` as address. The real map
 * service also sends `[]` if a place has no address.
 */
const oddParks: Record<string, object> = {
  上海徐汇区: { name: '上海<b>创意园(南区)[2期]' },
  上海静安区: { address: [] },
}

const spots = once(() =>
  places.flatMap((place, number) =>
    ['车站', '公园', '市场'].map(kind => {
      const dice = new Dice(kind, number)
      const street = road(dice.whole(0, 207))
      const { lat, lon } = pointAround(place, 2 * dice.next(), dice)
      return {
        name: `${place.short}${street}${kind}`,
        cityname: `${place.short}市`,
        adname: place.label.slice(place.short.length),
        address: `${street}${dice.whole(1, 300)}号`,
        location: `${lon},${lat}`,
        ...(kind === '公园' && oddParks[place.label]),
      }
    }),
  ),
)

/** Simulates the map service, which isn't part of the app's API: requests need no token, answers have no `Envelope`. */
export const placeSearch = new Hono().get('/v3/place/text', c => {
  const { key, keywords = '' } = c.req.query()
  if (key !== samplePlaceKey) return c.json({ status: '0', info: 'wrong key' })
  const found = spots().filter(({ name, cityname, adname }) => `${name} ${cityname}${adname}`.includes(keywords.trim()))
  return c.json({ status: '1', pois: found.slice(0, 20) })
})
