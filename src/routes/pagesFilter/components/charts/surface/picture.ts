import { h, inject, onScopeDispose, provide, render, type InjectionKey } from 'vue'
import { loadDrawing, paintedPicture } from '@/common/taps/painting'
import { savePicture } from '@/kit/device/pictures'
import { fontFamily } from './measure'
import { boundsOf, type Drawing } from './scene'
import { SceneDrawing } from './SceneDrawing'

const MARGIN = 20

/** The side of the watermark's tile on screen; it is drawn twice as large. */
export const TILE = 180

let tile: HTMLCanvasElement | undefined

export function watermarkTile() {
  if (tile) return tile
  tile = Object.assign(document.createElement('canvas'), { width: TILE * 2, height: TILE * 2 })
  const context = tile.getContext('2d')!
  context.translate(TILE, TILE)
  context.rotate(-Math.PI / 7)
  Object.assign(context, { font: `600 52px ${fontFamily()}`, fillStyle: '#f0f2f6', textAlign: 'center' })
  context.fillText('Veqora', 0, 18)
  return tile
}

async function imageOf(drawing: Drawing) {
  const bounds = boundsOf(drawing)
  const [width, height] = [bounds.width, bounds.height].map(side => Math.ceil(side) + 2 * MARGIN)
  const viewBox = [bounds.x - MARGIN, bounds.y - MARGIN, width, height].join(' ')
  const host = document.createElement('div')
  render(h('svg', { width, height, viewBox }, h(SceneDrawing, drawing)), host)
  const svg = new XMLSerializer().serializeToString(host.firstElementChild!)
  render(null, host)
  return loadDrawing(svg, width, height)
}

/** Saves the whole chart to the album, from a drawing of its own; false when that fails. */
export async function saveChart(drawing: Drawing, watermarked: boolean) {
  const url = await paintedPicture(imageOf(drawing), context => {
    for (const fill of watermarked ? ['#fff', context.createPattern(watermarkTile(), 'repeat')!] : ['#fff']) {
      context.fillStyle = fill
      context.fillRect(0, 0, context.canvas.width, context.canvas.height)
    }
  })
  return Boolean(url && (await savePicture(url)))
}

const drawingsKey: InjectionKey<Set<() => Drawing>> = Symbol('drawings')

/** For the page: gives what its chart shows at the moment, if there is one. */
export function useShownDrawing() {
  const drawings = new Set<() => Drawing>()
  provide(drawingsKey, drawings)
  return () => [...drawings].at(-1)?.()
}

export function offerDrawing(drawing: () => Drawing) {
  const drawings = inject(drawingsKey, undefined)
  drawings?.add(drawing)
  onScopeDispose(() => drawings?.delete(drawing))
}
