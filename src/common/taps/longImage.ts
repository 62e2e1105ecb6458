import { fetchPicture, keepPicture, readDataUrl } from '@/kit/device/pictures'
import { hideLoading, showLoading, showToast } from '@/kit/dialogs'
import { pageUrl, thisPage } from '@/kit/pages'
import { loadDrawing, paintedPicture } from './painting'

/** Where the last text or picture ends: the ground may go on below it. */
function lengthOf(element: HTMLElement) {
  const { top, height } = element.getBoundingClientRect()
  const last = [...element.querySelectorAll('*')].filter(part => !part.firstElementChild)
  const ends = last.map(part => part.getBoundingClientRect().bottom - top)
  return Math.min(height, Math.max(...ends) + 20)
}

/** The rows with tiles that come into sight only by scrolling, and how many of these fit side by side. */
const cutRows = (element: HTMLElement) =>
  Array.from(element.querySelectorAll<HTMLElement>('.overflow-x-auto'))
    .filter(row => row.scrollWidth > row.clientWidth)
    .map(row => ({
      row,
      columns: Math.floor(row.clientWidth / Math.max(...Array.from(row.children, tile => tile.clientWidth))),
    }))

/** Takes out what lies over the page or only serves to be tapped. Sideways rows go on below, because a picture can't be scrolled. */
function unroll(copy: HTMLElement) {
  const over = Array.from(copy.querySelectorAll('*')).filter(part => getComputedStyle(part).position === 'fixed')
  for (const part of [...over, ...copy.querySelectorAll('[data-screen-only]')]) part.remove()
  for (const { row, columns } of cutRows(copy)) {
    row.classList.add('*:w-auto')
    Object.assign(row.style, { display: 'grid', gridTemplateColumns: `repeat(${columns}, 1fr)` })
  }
}

/** A copy of an element for a picture, and its size. */
function copyOf(element: HTMLElement) {
  const copy = element.cloneNode(true) as HTMLElement
  const width = element.offsetWidth
  // In the page for no longer than it takes to measure it, so that nobody sees it.
  copy.style.cssText = `position: fixed; width: ${width}px`
  element.after(copy)
  unroll(copy)
  const height = Math.ceil(lengthOf(copy))
  copy.remove()
  copy.style.cssText = `min-height: ${height}px`
  return { copy, width, height }
}

/** A drawing loads nothing and waits for nothing, so a logo has to be part of it. One that its host keeps to itself is left out. */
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
  // Sizes follow the width of the app, which isn't that of a narrower element's drawing.
  const column = `--column: ${document.getElementById('app')!.offsetWidth}px`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" style="${column}"><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`
  return loadDrawing(svg, width, height)
}

/** The address of a picture of an element whose top left corner is opaque; undefined when none can be made. */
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
