import { Dice, remembered } from './dice.ts'
import { notable, type Enterprise } from './enterprises.ts'

/** A position in degrees of GCJ-02, the coordinates of Chinese maps. */
export interface Point {
  lat: number
  lon: number
}

/** The length of a degree of latitude in km. A degree of longitude gets shorter towards the poles. */
const DEGREE = 111.2
const degreeAcross = ({ lat }: Point) => DEGREE * Math.cos((lat * Math.PI) / 180)

/** A point at a distance of `km` from another, in a random direction. */
export function pointAround(middle: Point, km: number, dice: Dice): Point {
  const angle = dice.next() * 2 * Math.PI
  return {
    lat: +(middle.lat + (km * Math.cos(angle)) / DEGREE).toFixed(6),
    lon: +(middle.lon + (km * Math.sin(angle)) / degreeAcross(middle)).toFixed(6),
  }
}

/** The distance between two points in km. It is only accurate if they are in the same region. */
export const distanceBetween = (from: Point, to: Point) =>
  Math.hypot((to.lat - from.lat) * DEGREE, (to.lon - from.lon) * degreeAcross(from))

/**
 * The position of an enterprise on the map. Null if the enterprise has no address. Most enterprises are near the centre
 * of their district. Only the branches of the sample bank, `notable().bank`, are spread evenly.
 */
export const positionOf = remembered((enterprise: Enterprise) => {
  if (!enterprise.address) return null
  const dice = new Dice('position', enterprise.number)
  const km = enterprise.parent === notable().bank ? 20 * Math.sqrt(dice.next()) : 6 * dice.next()
  return pointAround(enterprise.place, km, dice)
})
