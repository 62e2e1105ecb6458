import type { Point } from '../surface/scene'

/** What lies between the subject and a neighbour: so many links side by side, the longest label so long. */
export interface Spokes {
  lanes: number
  label: number
}

/** The width of a lane: a label with its ground. */
export const LANE = 16

/** From the middle of a node to where a label may begin, past an arrow. */
export const CLEAR = 45

export const ON_FIRST_RING = 15

/** Along a ring, from node to node. */
const STEP = 96

const places = (count: number, radius: number, start: number): Point[] =>
  Array.from({ length: count }, (_, place) => {
    const angle = start + (2 * Math.PI * place) / count
    return { x: Math.sin(angle) * radius, y: -Math.cos(angle) * radius }
  })

/**
 * Places for so many neighbours on even rings around (0, 0), from the top clockwise. The first ring is as small as
 * its labels allow, and between two rings there is room for those of the outer one.
 */
export function ringsOf(count: number, { lanes, label }: Spokes): Point[] {
  const all: Point[] = []
  const onFirst = Math.min(count, ON_FIRST_RING)
  // Towards the middle the spokes come so close that the labels would meet.
  const free = Math.max(CLEAR, (lanes * LANE) / 2 / Math.tan(Math.PI / Math.max(onFirst, 3)))
  let radius = Math.max((onFirst * STEP) / 2 / Math.PI, free + label + CLEAR)
  for (let room = onFirst; all.length < count; room = Math.floor((2 * Math.PI * radius) / STEP)) {
    const isFirst = !all.length
    all.push(...places(Math.min(room, count - all.length), radius, isFirst ? 0 : Math.PI / onFirst))
    radius += 2 * CLEAR + label
  }
  return all
}
