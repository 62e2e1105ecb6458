import { readDataUrl } from '@/kit/device/pictures'
import Encoding from './encoding.worker?worker&inline'

/** A canvas with more pixels stays empty on an iPhone, one with a longer side on other phones. */
const MOST_PIXELS = 4096 * 4096
const LONGEST_SIDE = 16_384

/** The largest scale at which a drawing of this size in px still fits on a canvas. */
export const scaleFor = (width: number, height: number) =>
  Math.min(
    Math.max(devicePixelRatio, 2),
    Math.sqrt(MOST_PIXELS / (width * height)),
    LONGEST_SIDE / Math.max(width, height),
  )

/** Loads the text of an SVG as an image, which a canvas can draw. */
export async function loadDrawing(svg: string, width: number, height: number) {
  const drawing = new Image(width, height)
  // XML allows no other control characters: with a single one, in a name say, the whole SVG would fail to load.
  const text = svg.replaceAll(/[^\P{Cc}\t\n\r]/gu, '')
  drawing.src = await readDataUrl(new Blob([text], { type: 'image/svg+xml' }))
  await drawing.decode()
  return drawing
}

type Ground = (context: CanvasRenderingContext2D) => void

/**
 * Browsers with `requestIdleCallback` encode in idle time, and the loading sign's animation leaves them none. After a
 * second they give up waiting and block the page. A worker begins at once.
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
  canvas.width = 0 // Frees the canvas's memory, up to 64 MB, at once. An iPhone allows only a few canvases of that size.
  return picture
}

/**
 * A drawing as a picture file; undefined or null when none can be made. Its top left pixel has to be opaque, as it
 * tells whether the browser has drawn anything. `ground` paints the background.
 */
export const paintedPicture = (drawing: Promise<HTMLImageElement>, ground?: Ground) =>
  drawing.then(loaded => paint(loaded, ground)).catch(console.error)
