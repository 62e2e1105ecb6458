import type { Box, Point, Size } from './scene'

/** How a chart is shown when it opens, and which gestures the user can make on it. */
export interface View {
  scales: [least: number, most: number]
  /** The least and the greatest scale at which the chart may open. Even at the least scale its texts can be read. */
  opens: [least: number, most: number]
  /** In portrait the chart opens with its subject near the left edge, to leave room for the names on the right. */
  fromLeft?: boolean
  /** How far above the middle of the screen the subject is when the chart opens, in px. */
  raised?: number
  /**
   * The zoom speed of the mouse wheel. The default is 1; 0.5 is half as fast. With "steps", each turn changes the scale
   * by 0.2.
   */
  wheel?: number | 'steps'
  doubleTap?: boolean
  noPinch?: boolean
  dragsNodes?: boolean
  /** Below this scale no text is drawn. */
  textFrom?: number
}

export type Transform = Point & { k: number }

/** When a chart is scaled to fit on the screen, at least this many px stay free on each side. */
const MARGIN = 30

/** The least distance between the edge of the screen and a name that should be readable, in px. */
const EDGE = 8

/**
 * A chart with `fromLeft` opens with its subject this many px from the left edge of the screen. So the user sees the
 * beginning of the lines that lead to more nodes on the left.
 */
const LINK = 16

/** How much of a chart always stays on the screen, however far the user drags it, in px. */
const GRIP = 60

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value))

const endOf = ({ x, width }: Box) => x + width

const middleOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 })

export function united(a: Box, b: Box): Box {
  const [x, y] = [Math.min(a.x, b.x), Math.min(a.y, b.y)]
  const width = Math.max(endOf(a), endOf(b)) - x
  return { x, y, width, height: Math.max(a.y + a.height, b.y + b.height) - y }
}

/**
 * Returns the position and the scale at which a chart opens. If the whole chart fits on the screen, all of it is shown.
 * Otherwise the screen shows the subject, and as many of its neighbours as can be read beside it.
 */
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
  // A chart that is higher than the screen is placed so that no empty space is left above or below it.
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

/** How far a box must move until all of it is on the screen. The box must be small enough to fit. */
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
