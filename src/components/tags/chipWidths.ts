/** The lengths of a tag in layout units, as its classes draw it. */
const TEXT = 22
const PADDING = 12
const GAP = 12

const known = new Map<string, number>()
let pen: CanvasRenderingContext2D | undefined

/** The width of a chip in layout units. Each text is measured once and beside the page, so that long lists stay smooth. */
export function chipWidth(text: string, size = TEXT, padding = PADDING) {
  if (!pen) {
    pen = document.createElement('canvas').getContext('2d')!
    pen.font = `${TEXT}px ${getComputedStyle(document.body).fontFamily}`
  }
  const width = known.get(text) ?? pen.measureText(text).width
  known.set(text, width)
  return (width * size) / TEXT + 2 * padding
}

/** How many chips stand in the first line of a row that wraps. */
export function inFirstLine(widths: number[], room: number, gap = GAP) {
  let end = -gap
  const next = widths.findIndex(width => (end += gap + width) > room)
  return next < 0 ? widths.length : Math.max(1, next)
}
