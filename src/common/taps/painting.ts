import { readDataUrl } from '@/kit/device/pictures'
import Encoding from './encoding.worker?worker&inline'

/** An iPhone draws nothing on a canvas with more pixels, other phones nothing on one with a longer side. */
const MOST_PIXELS = 4096 * 4096
const LONGEST_SIDE = 16_384

/** The sharpest scale at which so many px still fit into one picture. */
export const scaleFor = (width: number, height: number) =>
  Math.min(
    Math.max(devicePixelRatio, 2),
    Math.sqrt(MOST_PIXELS / (width * height)),
    LONGEST_SIDE / Math.max(width, height),
  )

/** The text of an SVG as something that a canvas can draw. */
export async function loadDrawing(svg: string, width: number, height: number) {
  const drawing = new Image(width, height)
  // One such character in a name would make the whole text unreadable.
  const text = svg.replaceAll(/[^\P{Cc}\t\n\r]/gu, '')
  drawing.src = await readDataUrl(new Blob([text], { type: 'image/svg+xml' }))
  await drawing.decode()
  return drawing
}

type Ground = (context: CanvasRenderingContext2D) => void

/**
 * A browser that tells of its idle time encodes only in that, and a turning wheel leaves it none: a second goes by, then
 * the page stands still. A worker begins at once.
 */
async function encode(canvas: HTMLCanvasElement) {
  if (!('requestIdleCallback' in window)) return new Promise<Blob | null>(resolve => canvas.toBlob(resolve))
  const picture = await createImageBitmap(canvas)
  const worker = new Encoding()
  const file = new Promise<Blob | null>((resolve, reject) => {
    worker.onmessage = ({ data }) => resolve(data)
    worker.onerror = reject
    worker.postMessage(picture, [picture])
  })
  return file.finally(() => worker.terminate())
}

async function paint(drawing: HTMLImageElement, ground?: Ground) {
  const scale = scaleFor(drawing.width, drawing.height)
  const canvas = document.createElement('canvas')
  canvas.width = drawing.width * scale
  canvas.height = drawing.height * scale
  const context = canvas.getContext('2d')!
  ground?.(context)
  context.drawImage(drawing, 0, 0, canvas.width, canvas.height)
  const isEmpty = !context.getImageData(0, 0, 1, 1).data[3]
  const picture = isEmpty ? null : await encode(canvas)
  canvas.width = 0 // An iPhone would hold its 64 MB for a while, and has room for few.
  return picture
}

/** The picture of a drawing, whose top left corner or ground is opaque; nothing when none can be made. */
export const paintedPicture = (drawing: Promise<HTMLImageElement>, ground?: Ground) =>
  drawing.then(loaded => paint(loaded, ground)).catch(console.error)
