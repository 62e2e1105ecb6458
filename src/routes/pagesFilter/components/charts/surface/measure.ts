let context: CanvasRenderingContext2D | undefined
let family = ''

export const fontFamily = () => (family ||= getComputedStyle(document.body).fontFamily)

/** How wide a text is drawn. Measured on a canvas, which leaves the page's layout alone. */
export function widthOf(words: string, size: number) {
  if (!context) {
    context = document.createElement('canvas').getContext('2d')!
    context.font = `100px ${fontFamily()}`
  }
  return (context.measureText(words).width * size) / 100
}
