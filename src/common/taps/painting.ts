import { readDataUrl } from '@/kit/device/pictures'
import Encoding from './encoding.worker?worker&inline'

/** The limits of a canvas: above `MOST_PIXELS` it stays empty on an iPhone, above `LONGEST_SIDE` on other phones. */
const MOST_PIXELS = 4096 * 4096
const LONGEST_SIDE = 16_384

/**
 * Returns the scale at which to paint a drawing of this size in px. Usually, that is the screen's pixel ratio, but at
 * least 2. A large drawing gets a smaller scale, because the size of a canvas is limited.
 */
export const scaleFor = (width: number, height: number) =>
  Math.min(
    Math.max(devicePixelRatio, 2),
    Math.sqrt(MOST_PIXELS / (width * height)),
    LONGEST_SIDE / Math.max(width, height),
  )

/** Loads the text of an SVG as an image, which a canvas can draw. */
export async function loadDrawing(svg: string, width: number, height: number) {
  const drawing = new Image(width, height)
  // Removes control characters, which a name may contain by mistake. Even one of them would keep the whole SVG from
  // loading. Only tabs and line breaks are allowed.
  const text = svg.replaceAll(/[^\P{Cc}\t\n\r]/gu, '')
  drawing.src = await readDataUrl(new Blob([text], { type: 'image/svg+xml' }))
  await drawing.decode()
  return drawing
}

type Ground = (context: CanvasRenderingContext2D) => void

/**
 * Encodes the canvas as a picture file. In browsers with `requestIdleCallback`, `canvas.toBlob` waits for idle time for
 * up to a second, and then blocks the page. So in these browsers, a worker encodes the picture.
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
  canvas.width = 0 // Frees the canvas's memory, up to 64 MB, at once. An iPhone allows only a few such canvases.
  return picture
}

/**
 * Turns a drawing into a picture file; undefined or null if that fails. `ground` paints the background. The top left
 * pixel has to be opaque: if it is transparent, the picture is taken for an empty one.
 */
export const paintedPicture = (drawing: Promise<HTMLImageElement>, ground?: Ground) =>
  drawing.then(loaded => paint(loaded, ground)).catch(console.error)
