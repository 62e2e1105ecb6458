import { defineComponent, h, type FunctionalComponent } from 'vue'
import { fontFamily } from './measure'
import { around, circle, rect, stroke, type Control, type Drawing, type Places, type Point } from './scene'
import type { Scene, SceneLink, SceneNode, Shape } from './scene'

const draw = ({ tag, attributes, text }: Shape) => h(tag, attributes, text)
const at = ({ x, y }: Point) => `translate(${x},${y})`
const asButton = (name: string) => ({ role: 'button', tabindex: 0, 'aria-label': name })

function controlOf(name: string, control: Control) {
  const { state, radius, color } = control
  const arm = radius * 0.55
  const sign = stroke(`M${-arm},0H${arm}${state === 'open' ? '' : `M0,${-arm}V${arm}`}`, color, 1.2)
  const turning = state === 'asked' ? 'origin-center animate-spin [transform-box:fill-box]' : undefined
  return h(
    'g',
    {
      ...asButton(`${state === 'open' ? '收起' : '展开'}${name}`),
      'aria-busy': state === 'asked',
      'data-control': '',
      transform: at(control),
    },
    [
      draw(rect(around(44, 44), 'transparent')),
      draw(circle(radius, '#fff', { stroke: color })),
      h('g', { class: turning }, draw(sign)),
    ],
  )
}

/**
 * The label of a node for screen readers: the node's name, the other texts in its box, and its `relation`, such as
 * "甲的股东" (a shareholder of 甲).
 */
function wordsOf({ name, relation, shapes }: SceneNode) {
  const others = shapes.flatMap(({ text = '' }) => (name.includes(text.replace(/\.+$/, '')) ? [] : text.trim()))
  return [name, ...others, relation].filter(Boolean).join(' ')
}

// Nodes and links are separate components, so that Vue renders only the moving ones again.
const NodeDrawing = defineComponent(
  (props: { node: SceneNode; place: Point & { opacity?: number } }) => () => {
    const { node, place } = props
    const { opacity } = place
    // While a node glides to its new position, it ignores taps, as the user meant to tap what was there before.
    const events = opacity === undefined ? undefined : 'none'
    return h('g', { transform: at(place), opacity, 'pointer-events': events, 'data-node': node.key }, [
      h('g', { ...asButton(wordsOf(node)), 'aria-expanded': node.expanded }, node.shapes.map(draw)),
      node.control && controlOf(node.name, node.control),
    ])
  },
  { props: ['node', 'place'] },
)

const LinkDrawing = defineComponent(
  (props: { link: SceneLink; from: Point; to: Point & { opacity?: number } }) => () => {
    const { link, from, to } = props
    const heard = link.name && { role: 'img', 'aria-label': link.name }
    return h('g', { ...heard, opacity: to.opacity, 'data-link': link.key }, link.draw(from, to).map(draw))
  },
  { props: ['link', 'from', 'to'] },
)

const Layer = defineComponent(
  (props: { scene: Scene; places?: Places }) => () => {
    const { nodes, links } = props.scene
    const places = new Map(nodes.map(node => [node.key, props.places?.get(node.key) ?? node]))
    const ends = ({ from, to }: SceneLink) => ({ from: places.get(from)!, to: places.get(to)! })
    return [
      links.map(link => h(LinkDrawing, { key: link.key, link, ...ends(link) })),
      nodes.map(node => h(NodeDrawing, { key: node.key, node, place: places.get(node.key)! })),
    ].map(drawn => h('g', drawn))
  },
  { props: ['scene', 'places'] },
)

/** If a highlight dims the rest of the chart, the rest is drawn with this opacity. */
export const DIMMED = 0.2

/**
 * Draws a scene as SVG, and its highlighted part a second time on top. If `highlight.dims` is true, the rest of the
 * scene is faint.
 */
export const SceneDrawing: FunctionalComponent<Drawing> = ({ scene, places, highlight }) =>
  h('g', { 'font-family': fontFamily() }, [
    h('g', { opacity: highlight?.dims ? DIMMED : 1 }, h(Layer, { scene, places })),
    highlight &&
      h(
        'g',
        { 'data-bright': '', 'aria-hidden': true, 'pointer-events': 'none' },
        h(Layer, { scene: highlight, places }),
      ),
  ])
SceneDrawing.props = ['scene', 'places', 'highlight']

const closest = ({ target }: Event, selector: string) => (target as Element).closest<SVGElement>(selector)

/** The key of the node or the link that an event has hit. */
export const nodeAt = (event: Event) => closest(event, '[data-node]')?.dataset.node
export const linkAt = (event: Event) => closest(event, '[data-link]')?.dataset.link
export const isOnControl = (event: Event) => Boolean(closest(event, '[data-control]'))
