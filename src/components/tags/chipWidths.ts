/**
 * The font size of a chip, the padding at each end, and the gap between two chips, in rpx. They are the same as in the
 * classes that draw the chips.
 */
const TEXT = 22
const PADDING = 12
const GAP = 12

const known = new Map<string, number>()
let pen: CanvasRenderingContext2D | undefined

/**
 * The width of a chip in rpx. Each text is measured only once, on a canvas: measuring in the page would slow down long
 * lists.
 */
export function chipWidth(text: string, size = TEXT, padding = PADDING) {
  if (!pen) {
    pen = document.createElement('canvas').getContext('2d')!
    pen.font = `${TEXT}px ${getComputedStyle(document.body).fontFamily}`
  }
  const width = known.get(text) ?? pen.measureText(text).width
  known.set(text, width)
  return (width * size) / TEXT + 2 * padding
}

/** How many chips fit in the first line. */
export function inFirstLine(widths: number[], room: number, gap = GAP) {
  let end = -gap
  const next = widths.findIndex(width => (end += gap + width) > room)
  return next < 0 ? widths.length : Math.max(1, next)
}
