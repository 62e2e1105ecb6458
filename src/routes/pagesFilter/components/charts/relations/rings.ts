import type { Point } from '../surface/scene'

/** The links between the subject and its neighbours. */
export interface Spokes {
  /** The greatest number of links to the same neighbour. They run side by side. */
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
  Array.from({ length: count }, (_, place) => {
    const angle = start + (2 * Math.PI * place) / count
    return { x: Math.sin(angle) * radius, y: -Math.cos(angle) * radius }
  })

/**
 * Places for `count` neighbours on rings around (0, 0), evenly spaced, clockwise from the top. The first ring is as
 * small as nodes and labels allow. Between two rings there is room for the labels of the outer one.
 */
export function ringsOf(count: number, { lanes, label }: Spokes): Point[] {
  const all: Point[] = []
  const onFirst = Math.min(count, ON_FIRST_RING)
  // `free` is the least distance from the subject at which the labels of neighbouring links don't overlap.
  const free = Math.max(CLEAR, (lanes * LANE) / 2 / Math.tan(Math.PI / Math.max(onFirst, 3)))
  let radius = Math.max((onFirst * STEP) / 2 / Math.PI, free + label + CLEAR)
  for (let room = onFirst; all.length < count; room = Math.floor((2 * Math.PI * radius) / STEP)) {
    const isFirst = !all.length
    all.push(...places(Math.min(room, count - all.length), radius, isFirst ? 0 : Math.PI / onFirst))
    radius += 2 * CLEAR + label
  }
  return all
}
