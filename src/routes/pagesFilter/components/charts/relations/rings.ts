import type { Point } from '../surface/scene'

/** How much room the links between the subject and its neighbours take up. */
export interface Spokes {
  /** The greatest number of links between the subject and one neighbour. These links run side by side. */
  lanes: number
  /** The length of the longest label, in px. */
  label: number
}

/** The distance between two links that run side by side, in px. It is the height of a label. */
export const LANE = 16

/** The least distance from the middle of a node to the label of a link, in px. It leaves room for the arrowhead. */
export const CLEAR = 45

export const ON_FIRST_RING = 15

/** The least distance along a ring from one node to the next. */
const STEP = 96

const places = (count: number, radius: number, start: number): Point[] =>
  Array.from({ length: count }, (_, index) => {
    const angle = start + (2 * Math.PI * index) / count
    return { x: Math.sin(angle) * radius, y: -Math.cos(angle) * radius }
  })

/**
 * Returns positions for the `count` neighbours of the subject, which is at (0, 0). They are evenly spaced on one or
 * more rings, clockwise from the top. The first ring is as small as its nodes and labels allow. The gap between two
 * rings has room for the labels of the links to the outer ring.
 */
export function ringsOf(count: number, { lanes, label }: Spokes): Point[] {
  const all: Point[] = []
  const onFirst = Math.min(count, ON_FIRST_RING)
  // The links spread out from the subject. `free` is the distance from the subject at which there is enough room
  // between two links for their labels.
  const free = Math.max(CLEAR, (lanes * LANE) / 2 / Math.tan(Math.PI / Math.max(onFirst, 3)))
  let radius = Math.max((onFirst * STEP) / 2 / Math.PI, free + label + CLEAR)
  for (let room = onFirst; all.length < count; room = Math.floor((2 * Math.PI * radius) / STEP)) {
    const isFirst = !all.length
    all.push(...places(Math.min(room, count - all.length), radius, isFirst ? 0 : Math.PI / onFirst))
    radius += 2 * CLEAR + label
  }
  return all
}
