import type * as Library from 'pdfjs-dist'
import { isNative } from '@/kit/device/platform'

/** Where the build has put the library's files, as they come: they are in no bundle, and never fetched ahead. */
const folder = new URL(import.meta.env.PDF_FOLDER, location.href).href

/** A browser remembers that a module failed, so the next try needs an address of its own. */
let failures = 0

async function loadLibrary(): Promise<typeof Library> {
  try {
    return await import(/* @vite-ignore */ `${folder}pdf.js${failures ? `?try=${failures}` : ''}`)
  } catch (error) {
    failures++
    throw error
  }
}

/** Fetches and reads a document; rejects when that fails. `signal` ends the download and the worker. */
export function openPdf(url: string, signal: AbortSignal) {
  // Started here, the worker's code comes beside the library's and not after it.
  const port = new Worker(`${folder}worker.js`, { type: 'module' })
  const broken = new Promise<never>((_, reject) => port.addEventListener('error', reject))
  let task: Library.PDFDocumentLoadingTask | undefined

  signal.addEventListener('abort', () => {
    // The worker stops a running download; one that doesn't answer is ended all the same.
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

/** Height by width. */
export function shapeOf(page: Library.PDFPageProxy) {
  const { width, height } = page.getViewport({ scale: 1 })
  return height / width
}

/** Phones draw nothing on a much larger canvas. */
const MOST_PIXELS = 12_000_000

/** Draws a page on a canvas of its own, sharp at a width in px. */
export function drawPage(page: Library.PDFPageProxy, width: number) {
  const pixels = Math.min(width * devicePixelRatio, Math.sqrt(MOST_PIXELS / shapeOf(page)))
  const viewport = page.getViewport({ scale: pixels / page.getViewport({ scale: 1 }).width })
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: Math.round(viewport.width), height: Math.round(viewport.height) })
  return { canvas, task: page.render({ canvas, viewport }) }
}
