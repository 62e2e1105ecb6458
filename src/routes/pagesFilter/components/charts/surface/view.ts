import type { Box, Point, Size } from './scene'

/** How a chart opens and what fingers may do with it. */
export interface View {
  scales: [least: number, most: number]
  /** Without one, the whole chart is fitted into the area. */
  scale?: number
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

const MARGIN = 30

/** So much of a chart always stays in sight. */
const GRIP = 60

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value))

/** What is too big to be fitted opens at its least scale, with the subject in the middle. */
export function opening({ scales, scale, raised = 0 }: View, bounds: Box, subject: Point, area: Size): Transform {
  const fitting = Math.min((area.width - 2 * MARGIN) / bounds.width, (area.height - 2 * MARGIN) / bounds.height)
  const k = scale ?? clamp(fitting, ...scales)
  const isFitted = !scale && fitting >= k
  const middle = isFitted ? { x: bounds.x + bounds.width / 2, y: bounds.y + bounds.height / 2 } : subject
  return { k, x: area.width / 2 - middle.x * k, y: Math.max(GRIP, area.height / 2 - raised) - middle.y * k }
}

export function keptInSight({ x, y, k }: Transform, bounds: Box, area: Size): Transform {
  const along = (shift: number, start: number, length: number, room: number) =>
    clamp(shift, GRIP - (start + length) * k, room - GRIP - start * k)
  return { k, x: along(x, bounds.x, bounds.width, area.width), y: along(y, bounds.y, bounds.height, area.height) }
}
