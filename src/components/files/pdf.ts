import type * as Library from 'pdfjs-dist'
import { isNative } from '@/kit/device/platform'

/** The folder of the PDF library in the build. It is copied there as it is, so that no bundle contains it. */
const folder = new URL(import.meta.env.PDF_FOLDER, location.href).href

/**
 * How often loading the library has failed. Browsers don't fetch a failed module again, so each try needs a new
 * address.
 */
let failures = 0

async function loadLibrary(): Promise<typeof Library> {
  try {
    return await import(/* @vite-ignore */ `${folder}pdf.js${failures ? `?try=${failures}` : ''}`)
  } catch (error) {
    failures++
    throw error
  }
}

/**
 * Downloads and reads a document. The promise rejects if that fails. Aborting the `signal` stops the download and ends
 * the worker.
 */
export function openPdf(url: string, signal: AbortSignal) {
  // Starting the worker here loads its code at the same time as the library.
  const port = new Worker(`${folder}worker.js`, { type: 'module' })
  const broken = new Promise<never>((_, reject) => port.addEventListener('error', reject))
  let task: Library.PDFDocumentLoadingTask | undefined

  signal.addEventListener('abort', () => {
    // `destroy` lets the worker stop a running download. After a second the worker is ended anyway.
    const patience = new Promise(resolve => setTimeout(resolve, 1000))
    void Promise.race([task?.destroy(), patience]).finally(() => port.terminate())
  })

  async function read() {
    const { getDocument, PDFWorker } = await loadLibrary()
    signal.throwIfAborted()
    task = getDocument({
      url,
      worker: PDFWorker.create({ port }),
      isEvalSupported: false,
      disableRange: isNative,
      cMapUrl: `${folder}cmaps/`,
      standardFontDataUrl: `${folder}standard_fonts/`,
      wasmUrl: `${folder}wasm/`,
    })
    return task.promise
  }

  return Promise.race([read(), broken])
}

export function shapeOf(page: Library.PDFPageProxy) {
  const { width, height } = page.getViewport({ scale: 1 })
  return height / width
}

/** The largest canvas, in pixels. If a canvas is much larger, phones draw nothing on it. */
const MOST_PIXELS = 12_000_000

/** Draws a page on a new canvas. `width` is the width on the screen in px. */
export function drawPage(page: Library.PDFPageProxy, width: number) {
  const pixels = Math.min(width * devicePixelRatio, Math.sqrt(MOST_PIXELS / shapeOf(page)))
  const viewport = page.getViewport({ scale: pixels / page.getViewport({ scale: 1 }).width })
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: Math.round(viewport.width), height: Math.round(viewport.height) })
  return { canvas, task: page.render({ canvas, viewport }) }
}
