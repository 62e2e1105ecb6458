// What every chart is turned into before it is drawn. Looks are SVG attributes, so that a copy needs no style sheet.

export interface Point {
  x: number
  y: number
}

export interface Size {
  width: number
  height: number
}

export type Box = Point & Size

type Attributes = Record<string, string | number | undefined>

export interface Shape {
  tag: 'rect' | 'circle' | 'path' | 'text'
  attributes: Attributes
  text?: string
}

/** The "+" or "-" of a node. */
export interface Control extends Point {
  state: 'closed' | 'asked' | 'open'
  radius: number
  color: string
}

export interface SceneNode extends Point {
  key: string
  /** For screen readers. */
  name: string
  /** What it is to whom, for screen readers: others see it by its place or its arrow. */
  relation?: string
  /** Whether what it holds is on show; only for one that a tap folds. */
  expanded?: boolean
  /** All that it covers. This, the shapes and the control are relative to its point. */
  box: Box
  /** So much of it has to be in sight for its name to be read, if not all. */
  nameBox?: Box
  shapes: Shape[]
  control?: Control
  /** The node out of which it comes and into which it goes. */
  parent?: string
  /** The node that takes it along; it can't be dragged itself. */
  pinnedTo?: string
}

export interface SceneLink {
  key: string
  from: string
  to: string
  /** All that it tells, for screen readers. Without one the nodes tell it. */
  name?: string
  /** Its shapes between two places, wherever its nodes stand at the moment. */
  draw(from: Point, to: Point): Shape[]
}

export interface Scene {
  nodes: SceneNode[]
  links: SceneLink[]
  /** Whose names are to be read as the chart opens: the subject's, then its neighbours', the nearest first. */
  first?: string[]
}

/** Drawn once more above the scene, which it may dim. */
export interface Highlight extends Scene {
  dims: boolean
}

/** Where nodes stand that aren't where their scene puts them. */
export type Places = ReadonlyMap<string, Point & { opacity?: number }>

export interface Drawing {
  scene: Scene
  places?: Places
  highlight?: Highlight
}

type Falsy = false | 0 | '' | null | undefined

export const shapes = (...all: (Shape | Shape[] | Falsy)[]) => all.flatMap(shape => shape || [])

export const rect = (box: Box, fill: string, more?: Attributes): Shape => ({
  tag: 'rect',
  attributes: { ...box, fill, ...more },
})

export const circle = (r: number, fill: string, more?: Attributes): Shape => ({
  tag: 'circle',
  attributes: { r, fill, ...more },
})

const through = (points: number[][]) => `M${points.join('L')}`

export const stroke = (d: string | number[][], color: string, width = 1): Shape => ({
  tag: 'path',
  attributes: { d: typeof d === 'string' ? d : through(d), fill: 'none', stroke: color, 'stroke-width': width },
})

export const polygon = (points: number[][], fill: string): Shape => ({
  tag: 'path',
  attributes: { d: `${through(points)}Z`, fill },
})

/** `y` is the baseline. */
export const text = (words: string, x: number, y: number, size: number, fill: string, more?: Attributes): Shape => ({
  tag: 'text',
  attributes: { x, y, 'font-size': size, fill, ...more },
  text: words,
})

export const centred = { 'text-anchor': 'middle' }

/** Lines of text around the point of a node. */
export const lines = (all: string[], size: number, step: number, fill: string) =>
  all.map((words, place) => text(words, 0, (place - (all.length - 1) / 2) * step + size * 0.36, size, fill, centred))

export const around = (width: number, height: number): Box => ({ x: -width / 2, y: -height / 2, width, height })

/** The place so far from one point in the direction of another. */
export function towards(from: Point, to: Point, distance: number): Point {
  const part = distance / (Math.hypot(to.x - from.x, to.y - from.y) || 1)
  return { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part }
}

export function arrowhead(from: Point, tip: Point, length: number, fill: string) {
  const base = towards(tip, from, length)
  const [x, y] = [(tip.y - base.y) / 2, (base.x - tip.x) / 2]
  // prettier-ignore
  return polygon([[tip.x, tip.y], [base.x + x, base.y + y], [base.x - x, base.y - y]], fill)
}

export function nearestFirst(nodes: SceneNode[], { x, y }: Point) {
  const distance = (node: SceneNode) => Math.hypot(node.x - x, node.y - y)
  return [...nodes].sort((a, b) => distance(a) - distance(b)).map(({ key }) => key)
}

export const boxAt = (box: Box, { x, y }: Point): Box => ({ ...box, x: box.x + x, y: box.y + y })

export function boundsOf({ scene, places }: Drawing): Box {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity]
  for (const node of scene.nodes) {
    const { x, y } = places?.get(node.key) ?? node
    left = Math.min(left, x + node.box.x)
    top = Math.min(top, y + node.box.y)
    right = Math.max(right, x + node.box.x + node.box.width)
    bottom = Math.max(bottom, y + node.box.y + node.box.height)
  }
  return { x: left, y: top, width: right - left, height: bottom - top }
}

/** The names that are to be read as the chart opens. */
export function firstNamesOf({ scene, places }: Drawing): Box[] {
  const nodes = new Map(scene.nodes.map(node => [node.key, node]))
  return (scene.first ?? [scene.nodes[0].key]).map(key => {
    const node = nodes.get(key)!
    return boxAt(node.nameBox ?? node.box, places?.get(key) ?? node)
  })
}
