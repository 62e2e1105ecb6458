import { h, inject, onScopeDispose, provide, render, type InjectionKey } from 'vue'
import { loadDrawing, paintedPicture } from '@/common/taps/painting'
import { putInAlbum } from '@/kit/device/pictures'
import { fontFamily } from './measure'
import { boundsOf, type Box, type Drawing, type Highlight, type Scene } from './scene'
import { DIMMED, SceneDrawing } from './SceneDrawing'

const MARGIN = 20

/** The width and height of the watermark's tile on the screen, in px. Its canvas is twice as large, to be sharp. */
export const TILE = 180

let tile: HTMLCanvasElement | undefined

export function watermarkTile() {
  if (tile) return tile
  tile = Object.assign(document.createElement('canvas'), { width: TILE * 2, height: TILE * 2 })
  const context = tile.getContext('2d')!
  context.translate(TILE, TILE)
  context.rotate(-Math.PI / 7)
  // A translucent colour stays faint even if the browser's dark mode darkens the background.
  Object.assign(context, { font: `600 52px ${fontFamily()}`, fillStyle: '#697da51a', textAlign: 'center' })
  context.fillText('Veqora', 0, 18)
  return tile
}

/** The scene without the nodes and links that the highlight will cover. In a large chart this saves much painting. */
function dimmedPart({ nodes, links }: Scene, highlight: Highlight): Scene {
  const [litNodes, litLinks] = [highlight.nodes, highlight.links].map(all => new Set(all.map(({ key }) => key)))
  return {
    // Highlighted nodes stay in the list, but without their shapes: links that aren't highlighted may end at these
    // nodes.
    nodes: nodes.map(node => (litNodes.has(node.key) ? { ...node, shapes: [], control: undefined } : node)),
    links: links.filter(({ key }) => !litLinks.has(key)),
  }
}

async function imageOf(drawing: Drawing, bounds: Box) {
  const [width, height] = [bounds.width, bounds.height].map(side => Math.ceil(side) + 2 * MARGIN)
  const viewBox = [bounds.x - MARGIN, bounds.y - MARGIN, width, height].join(' ')
  const host = document.createElement('div')
  render(h('svg', { width, height, viewBox }, h(SceneDrawing, drawing)), host)
  const svg = new XMLSerializer().serializeToString(host.firstElementChild!)
  render(null, host)
  return loadDrawing(svg, width, height)
}

/** The background of the saved picture consists of many copies of this tile. */
function groundOf(watermarked: boolean) {
  const ground = document.createElement('canvas')
  ground.width = ground.height = 2 * TILE
  const context = ground.getContext('2d')!
  context.fillStyle = '#fff'
  context.fillRect(0, 0, ground.width, ground.height)
  if (watermarked) context.drawImage(watermarkTile(), 0, 0)
  return ground
}

/** Draws the whole chart as a picture and saves it to the photo album. Resolves to false if that fails. */
export async function saveChart(drawing: Drawing, watermarked: boolean) {
  const { scene, places, highlight } = drawing
  const bounds = boundsOf(drawing)
  let dimmed: HTMLImageElement | undefined
  async function image() {
    if (!highlight?.dims) return imageOf(drawing, bounds)
    dimmed = await imageOf({ scene: dimmedPart(scene, highlight), places }, bounds)
    return imageOf({ scene: highlight, places }, bounds)
  }
  const picture = await paintedPicture(image(), context => {
    const { width, height } = context.canvas
    context.fillStyle = context.createPattern(groundOf(watermarked), 'repeat')!
    context.fillRect(0, 0, width, height)
    if (!dimmed) return
    // Painting the background over the drawing dims it just as an opacity would, but is faster.
    context.drawImage(dimmed, 0, 0, width, height)
    context.globalAlpha = 1 - DIMMED
    context.fillRect(0, 0, width, height)
    context.globalAlpha = 1
  })
  return Boolean(picture && (await putInAlbum(picture)))
}

const drawingsKey: InjectionKey<Set<() => Drawing>> = Symbol('drawings')

/**
 * For the page around a chart. Returns a function that returns what the chart shows at the moment, or undefined if the
 * page has no chart.
 */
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
