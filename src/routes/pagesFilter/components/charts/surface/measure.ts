let context: CanvasRenderingContext2D | undefined
let family = ''

export const fontFamily = () => (family ||= getComputedStyle(document.body).fontFamily)

/** The width of a text in px. It is measured on a canvas, so that the browser needn't lay out the page for it. */
export function widthOf(words: string, size: number) {
  if (!context) {
    context = document.createElement('canvas').getContext('2d')!
    context.font = `100px ${fontFamily()}`
  }
  return (context.measureText(words).width * size) / 100
}
