import { fetchPicture, keepPicture, readDataUrl } from '@/kit/device/pictures'
import { hideLoading, showLoading, showToast } from '@/kit/dialogs'
import { pageUrl, thisPage } from '@/kit/pages'
import { loadDrawing, paintedPicture } from './painting'

/** The height of an element down to its last text or picture. Below that there may be nothing but background. */
function lengthOf(element: HTMLElement) {
  const { top, height } = element.getBoundingClientRect()
  const last = [...element.querySelectorAll('*')].filter(part => !part.firstElementChild)
  const ends = last.map(part => part.getBoundingClientRect().bottom - top)
  return Math.min(height, Math.max(...ends) + 20)
}

/** The rows that scroll sideways because their tiles don't fit, and how many tiles fit side by side. */
const cutRows = (element: HTMLElement) =>
  Array.from(element.querySelectorAll<HTMLElement>('.overflow-x-auto'))
    .filter(row => row.scrollWidth > row.clientWidth)
    .map(row => ({
      row,
      columns: Math.floor(row.clientWidth / Math.max(...Array.from(row.children, tile => tile.clientWidth))),
    }))

/**
 * Removes fixed overlays and parts that only make sense on a screen, such as buttons. Rows that scroll sideways are
 * wrapped, because a picture can't be scrolled.
 */
function unroll(copy: HTMLElement) {
  const over = Array.from(copy.querySelectorAll('*')).filter(part => getComputedStyle(part).position === 'fixed')
  for (const part of [...over, ...copy.querySelectorAll('[data-screen-only]')]) part.remove()
  for (const { row, columns } of cutRows(copy)) {
    row.classList.add('*:w-auto')
    Object.assign(row.style, { display: 'grid', gridTemplateColumns: `repeat(${columns}, 1fr)` })
  }
}

/** Copies an element and prepares the copy for a picture. Returns the copy and its size. */
function copyOf(element: HTMLElement) {
  const copy = element.cloneNode(true) as HTMLElement
  const width = element.offsetWidth
  // The copy is measured in the page and removed before the browser paints, so nobody sees it.
  copy.style.cssText = `position: fixed; width: ${width}px`
  element.after(copy)
  unroll(copy)
  const height = Math.ceil(lengthOf(copy))
  copy.remove()
  copy.style.cssText = `min-height: ${height}px`
  return { copy, width, height }
}

/**
 * Replaces a logo's address by a data URL, because an SVG can't load pictures from other addresses. A logo is left out
 * if its host doesn't let other sites read it.
 */
async function embed(logo: HTMLImageElement) {
  const picture = await fetchPicture(logo.src, AbortSignal.timeout(5000))
  logo.loading = 'eager'
  logo.decoding = 'sync'
  logo.src = picture ? await readDataUrl(picture) : 'data:,'
}

/** An element and the app's styles as one SVG, which a browser draws in one go. */
async function drawingOf(element: HTMLElement) {
  const { copy, width, height } = copyOf(element)
  await Promise.all(Array.from(copy.querySelectorAll('img'), embed))
  const style = document.createElement('style')
  const rules = Array.from(document.styleSheets).flatMap(sheet => Array.from(sheet.cssRules, rule => rule.cssText))
  style.textContent = [...rules, '* { animation: none !important }'].join('\n')
  const body = document.createElement('body')
  body.append(style, copy)
  const content = new XMLSerializer().serializeToString(body)
  // All sizes in the styles depend on `--column`, the width of the app. The element may be narrower than that.
  const column = `--column: ${document.getElementById('app')!.offsetWidth}px`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="${column}"><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`
  return loadDrawing(svg, width, height)
}

/**
 * The address of a picture of the element; undefined when none can be made. The element's top left corner has to be
 * opaque, see `paintedPicture`.
 */
export async function pictureOf(element: HTMLElement) {
  const picture = await paintedPicture(drawingOf(element))
  return picture ? keepPicture(picture) : undefined
}

let drawing = false

/** Turns an element into one tall picture and opens its preview, unless the user has left the page meanwhile. */
export async function showLongImage(element: HTMLElement) {
  if (drawing) return
  drawing = true
  showLoading('正在生成长图...')
  const here = thisPage()
  const imgurl = await pictureOf(element)
  drawing = false
  hideLoading()
  if (!here.isInFront()) return
  if (imgurl) await here.navigateTo(pageUrl('pagesFilter/imgPreview/imgPreview', { imgurl: JSON.stringify(imgurl) }))
  else showToast('生成失败，请稍后重试')
}
