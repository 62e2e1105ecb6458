import { keepPicture } from '@/kit/device/pictures'
import { hideLoading, showLoading, showToast } from '@/kit/dialogs'
import { front, navigateTo, pageUrl } from '@/kit/pages'

/** An iPhone draws nothing on a canvas with more pixels, other phones nothing on one with a longer side. */
const MOST_PIXELS = 4096 * 4096
const LONGEST_SIDE = 16_384

/** The sharpest scale at which so many px still fit into one picture. */
export const scaleFor = (width: number, height: number) =>
  Math.min(Math.max(devicePixelRatio, 2), Math.sqrt(MOST_PIXELS / (width * height)), LONGEST_SIDE / height)

/** Where the last text or picture ends: the ground may go on below it. */
function lengthOf (element: HTMLElement) {
  const { top, height } = element.getBoundingClientRect()
  const ends = Array.from(element.querySelectorAll(':not(:has(*))'), last => last.getBoundingClientRect().bottom - top)
  return Math.min(height, Math.max(...ends) + 20)
}

const propertiesIn = (rules: CSSRuleList): string[] => Array.from(rules).flatMap(rule => [
  ...rule instanceof CSSStyleRule ? rule.style : [],
  ...'cssRules' in rule ? propertiesIn(rule.cssRules as CSSRuleList) : [],
])

/** The properties that the app's styles set. To copy all that a browser knows takes five times as long. */
function usedProperties () {
  const properties = new Set(Array.from(document.styleSheets).flatMap(sheet => propertiesIn(sheet.cssRules)))
  return Array.from(properties).filter(name => !/^(--|animation|transition)/.test(name))
}

const isPartOfPage = (node: Node) => !(node instanceof Element) || getComputedStyle(node).position !== 'fixed'

/** The browser tells another `display` for a text cut after some lines, with which it would lose its "…". */
function keepCut (copy: Node) {
  if (copy instanceof HTMLElement && Number(copy.style.webkitLineClamp)) copy.style.display = '-webkit-box'
}

/** Draws an element in its full length, without what lies over the page; null when that fails. */
async function draw (element: HTMLElement) {
  const { createContext, destroyContext, domToCanvas } = await import('modern-screenshot')
  // A picture out of sight would be waited for in vain.
  for (const picture of element.querySelectorAll('img')) picture.loading = 'eager'
  const height = lengthOf(element)
  const context = await createContext(element, {
    height,
    scale: scaleFor(element.offsetWidth, height),
    filter: isPartOfPage,
    includeStyleProperties: usedProperties(),
    onCloneEachNode: keepCut,
    features: { copyScrollbar: false },
    font: false,
    timeout: 5000, // for each logo
    onCreateForeignObjectSvg: () => { context.timeout = 60_000 },
  })
  const canvas = await domToCanvas(context).finally(() => destroyContext(context))
  const isEmpty = !canvas.getContext('2d')?.getImageData(0, 0, 1, 1).data[3]
  return isEmpty ? null : new Promise<Blob | null>(resolve => canvas.toBlob(resolve))
}

let drawing = false

/** Turns an element into one tall picture and opens its preview, unless the user has left the page meanwhile. */
export async function showLongImage (element: HTMLElement) {
  if (drawing) return
  drawing = true
  showLoading('正在生成长图...')
  const page = front.value
  const picture = await draw(element).catch(console.error)
  const imgurl = picture && await keepPicture(picture)
  drawing = false
  hideLoading()
  if (front.value !== page) return
  if (imgurl) await navigateTo(pageUrl('pagesFilter/imgPreview/imgPreview', { imgurl: JSON.stringify(imgurl) }))
  else showToast('生成失败，请稍后重试')
}
