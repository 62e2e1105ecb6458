// Before a chart is drawn, it is turned into a scene: a list of nodes and links with their shapes. Colours and sizes
// are SVG attributes and not CSS classes, so that the chart can be saved as a picture without a style sheet.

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

/** The "+" or "-" button that unfolds or folds a node. */
export interface Control extends Point {
  state: 'closed' | 'asked' | 'open'
  radius: number
  color: string
}

export interface SceneNode extends Point {
  key: string
  /** For screen readers. */
  name: string
  /**
   * Tells screen readers how the node is related to another one, such as "甲的股东" (a shareholder of 甲). Other users see
   * this from the node's position or from an arrow.
   */
  relation?: string
  /** Whether the node's children are visible. Only set if a tap on the node itself shows and hides its children. */
  expanded?: boolean
  /** The area that the node covers. `box`, `nameBox`, `shapes` and `control` are relative to the node's `x` and `y`. */
  box: Box
  /** The area that must be on the screen for the user to read the node's name. By default it is the whole `box`. */
  nameBox?: Box
  shapes: Shape[]
  control?: Control
  /** The key of the parent node. A new node glides out of its parent, and a removed node glides back into it. */
  parent?: string
  /**
   * The key of the node that this node is attached to. When the user drags that node, both move. This node can't be
   * dragged by itself.
   */
  pinnedTo?: string
}

export interface SceneLink {
  key: string
  from: string
  to: string
  /**
   * The whole relation in words, such as "甲持有乙50%" (甲 holds 50% of 乙), for screen readers. Undefined if the `relation`
   * of a node already says it.
   */
  name?: string
  /** Returns the shapes of the link. `from` and `to` are the current positions of the two linked nodes. */
  draw(from: Point, to: Point): Shape[]
}

export interface Scene {
  nodes: SceneNode[]
  links: SceneLink[]
  /**
   * The keys of the nodes whose names should be readable when the chart opens. The first is the enterprise or person
   * that the chart is about. The other nodes follow in order of importance.
   */
  first?: string[]
}

/**
 * The highlighted part of a scene, which is drawn a second time on top of the scene. If `dims` is true, the rest of the
 * scene is faint.
 */
export interface Highlight extends Scene {
  dims: boolean
}

/**
 * The positions of the nodes that the user has dragged or that are gliding, by node key. All other nodes are at the `x`
 * and `y` of their `SceneNode`.
 */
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

/** `y` is the baseline of the text. */
export const text = (words: string, x: number, y: number, size: number, fill: string, more?: Attributes): Shape => ({
  tag: 'text',
  attributes: { x, y, 'font-size': size, fill, ...more },
  text: words,
})

export const centred = { 'text-anchor': 'middle' }

/** Lines of text, centred on the middle of a node. */
export const lines = (all: string[], size: number, step: number, fill: string) =>
  all.map((words, index) => text(words, 0, (index - (all.length - 1) / 2) * step + size * 0.36, size, fill, centred))

export const around = (width: number, height: number): Box => ({ x: -width / 2, y: -height / 2, width, height })

/** The point at `distance` from `from`, in the direction of `to`. */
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

/** The boxes of the names that should be readable when the chart opens. */
export function firstNamesOf({ scene, places }: Drawing): Box[] {
  const nodes = new Map(scene.nodes.map(node => [node.key, node]))
  return (scene.first ?? [scene.nodes[0].key]).map(key => {
    const node = nodes.get(key)!
    return boxAt(node.nameBox ?? node.box, places?.get(key) ?? node)
  })
}
