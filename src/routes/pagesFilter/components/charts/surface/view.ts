import type { Box, Point, Size } from './scene'

/** How a chart opens and what fingers may do with it. */
export interface View {
  scales: [least: number, most: number]
  /** The scales at which it may open. From the least on, its names can be read. */
  opens: [least: number, most: number]
  /** In portrait the subject stands near the left edge, to leave room for the names to its right. */
  fromLeft?: boolean
  /** How far above the middle the subject stands. */
  raised?: number
  /** 1 is the usual speed; "steps" zooms by 0.2 at a time. */
  wheel?: number | 'steps'
  doubleTap?: boolean
  noPinch?: boolean
  dragsNodes?: boolean
  /** Below this scale no text is drawn. */
  textFrom?: number
}

export type Transform = Point & { k: number }

/** Around a whole chart. */
const MARGIN = 30

/** Around the names to be read of one that is too big. */
const EDGE = 8

/** The room left of a `fromLeft` subject. Its link to the left shows there, and tells that the chart goes on. */
const LINK = 16

/** So much of a chart always stays in sight. */
const GRIP = 60

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value))

const endOf = ({ x, width }: Box) => x + width

const middleOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 })

export function united(a: Box, b: Box): Box {
  const [x, y] = [Math.min(a.x, b.x), Math.min(a.y, b.y)]
  const width = Math.max(endOf(a), endOf(b)) - x
  return { x, y, width, height: Math.max(a.y + a.height, b.y + b.height) - y }
}

/** Fits the whole chart, or else the subject with as many neighbours as can be read beside it. */
export function opening(view: View, whole: Box, [subject, ...neighbours]: Box[], area: Size): Transform {
  const { opens, fromLeft, raised } = view
  const scaleFor = (box: Box, margin: number) =>
    Math.min((area.width - 2 * margin) / box.width, (area.height - 2 * margin) / box.height)
  const k = clamp(scaleFor(whole, MARGIN), ...opens)
  const isWhole = scaleFor(whole, MARGIN) >= k

  function grown(shown: Box, next: Box) {
    const more = united(shown, next)
    return scaleFor(more, EDGE) >= k ? more : shown
  }
  const shown = isWhole ? whole : fromLeft ? subject : neighbours.reduce(grown, subject)
  const middle = middleOf(shown)
  // Its whole height shows where that fits; else no room stays free at one end while it is cut at the other.
  const [lowest, highest] = [area.height - EDGE - (whole.y + whole.height) * k, EDGE - whole.y * k]
  const y = raised
    ? Math.max(GRIP, area.height / 2 - raised) - middleOf(subject).y * k
    : clamp(area.height / 2 - middle.y * k, Math.min(lowest, highest), Math.max(lowest, highest))
  if (fromLeft && !isWhole && neighbours.length && area.width < area.height) {
    const x = Math.max(LINK - subject.x * k, area.width - EDGE - endOf(whole) * k)
    return { k, x: Math.min(x, area.width - endOf(neighbours[0]) * k), y }
  }
  return { k, x: area.width / 2 - middle.x * k, y }
}

export const fitsIn = ({ width, height }: Box, area: Size) =>
  width <= area.width - 2 * EDGE && height <= area.height - 2 * EDGE

/** How far a box that fits has to move until all of it is in sight. */
export function wayIntoSight({ x, y, width, height }: Box, area: Size): Point {
  const along = (start: number, length: number, room: number) =>
    start >= 0 && start + length <= room ? 0 : clamp(0, EDGE - start, room - EDGE - start - length)
  return { x: along(x, width, area.width), y: along(y, height, area.height) }
}

export function keptInSight({ x, y, k }: Transform, bounds: Box, area: Size): Transform {
  const along = (shift: number, start: number, length: number, room: number) =>
    clamp(shift, GRIP - (start + length) * k, room - GRIP - start * k)
  return { k, x: along(x, bounds.x, bounds.width, area.width), y: along(y, bounds.y, bounds.height, area.height) }
}
