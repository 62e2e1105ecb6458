/*
 * Tests the charts by their data, without a screen: records become a lazily loaded tree or a
 * graph, and this becomes a scene of nodes and links whose positions, texts and names are
 * compared. Path and relation charts take a detour: `layered` or `relationDrawing` returns `input`
 * and `sceneOf`, `ranksOf` or `placesOf` computes a layout from `input`, and `sceneOf` turns that
 * layout into the scene. Requests and the measuring of text are mocked for all tests. The last
 * tests check how a chart is placed on the screen, at the end with the data of the sample server.
 */
import { describe, expect, test, vi } from 'vitest'
import type { Answers } from '../../../../../server/answers'
import { pathAnswers } from '../../../../../server/charts/paths'
import { treeAnswers } from '../../../../../server/charts/trees'
import { companies, type Enterprise } from '../../../../../server/data/enterprises'
import { isPerson } from '../../../../../server/data/people'
import { beneficiariesOf, sharesHeldBy, sharesOf } from '../../../../../server/data/shares'
import { pathGraphs, percentForm, type PathKind } from './paths/graphs'
import { layered, partBelow } from './paths/layered'
import { ranksOf } from './paths/ranks'
import { placesOf, settingsFor } from './relations/forces'
import { nameLines, relationDrawing, relationsIn } from './relations/relations'
import { CLEAR, LANE, ringsOf } from './relations/rings'
import { boundsOf, boxAt, firstNamesOf } from './surface/scene'
import type { Point, Scene, SceneNode, Shape } from './surface/scene'
import { useGround } from './surface/useGround'
import { keptInSight, opening, wayIntoSight, type Transform, type View } from './surface/view'
import { wrap } from './surface/words'
import { categoriesOf, compositionScene, entryOf, nextShown } from './trees/composition'
import { penetrationScene, type EquityTreeNode } from './trees/penetration'
import { structureScene, type HolderTreeNode } from './trees/structure'
import { shownBranches, useLazyTree } from './trees/useLazyTree'

/**
 * Vitest moves `vi.mock` above the imports, so the mock function has to be hoisted as well to
 * exist when the factory uses it.
 */
const ask = vi.hoisted(() => vi.fn())
vi.mock('@/common/api/request', () => ({ ask }))
// Each character is as wide as the font size, which makes line breaks predictable: a width of 154
// px holds 11 characters of 14 px.
vi.mock('./surface/measure', () => ({ widthOf: (words: string, size: number) => words.length * size }))

/**
 * The source text has 40 characters, so a greater length would still give 40.
 */
const named = (length: number) => '一二三四五六七八九十'.repeat(4).slice(0, length)
const textsOf = (shapes: Shape[]) => shapes.flatMap(shape => shape.text ?? [])
/**
 * The path of a request is the bare `pid`, so that a test can tell from the calls of `ask` which
 * node asked. A node without a `pid` gives no question and thus no request.
 */
const treeOf = <Row extends { pid?: string | null; children?: Row[] | null }>(children: Row[], key = 'tree') =>
  useLazyTree<Row>(key, { children } as Row, { question: ({ pid }) => pid && { path: pid }, pick: data => data })

/**
 * Returns the names of each overlapping pair, so a failure shows which nodes collide. A node's box
 * is relative to its position, hence the sum in `span`. The comparisons are strict: boxes that
 * merely touch don't overlap.
 */
function overlaps({ nodes }: Scene) {
  const span = (node: SceneNode, axis: 'x' | 'y') => {
    const start = node[axis] + node.box[axis]
    return [start, start + node.box[axis === 'x' ? 'width' : 'height']]
  }
  const meet = (a: SceneNode, b: SceneNode) =>
    (['x', 'y'] as const).every(axis => span(a, axis)[0] < span(b, axis)[1] && span(b, axis)[0] < span(a, axis)[1])
  return nodes.flatMap((a, index) => nodes.slice(0, index).flatMap(b => (meet(a, b) ? `${a.name} ${b.name}` : [])))
}

/**
 * The distances between the centres of all pairs, each pair once.
 */
const gapsIn = (places: Point[]) =>
  places.flatMap((a, index) => places.slice(0, index).map(b => Math.hypot(a.x - b.x, a.y - b.y)))

describe('a tree', () => {
  test('adds each response to the node that requested it, and requests it again only after a failure', async () => {
    const answers = new Map<string, (answer: unknown) => void>()
    // Keeps the resolver of each request by its path, so the test decides when and in which order
    // the answers arrive.
    ask.mockReset().mockImplementation(path => new Promise(resolve => answers.set(path, resolve)))
    const { root, toggle } = treeOf<EquityTreeNode>([{ pid: 'a' }, { pid: 'b' }, { entName: 'without an id' }])
    const [a, b, nameless] = root.children
    // The second tap on `a` comes while its first request is still open and must not send another
    // one.
    const taps = [a, b, a, nameless].map(toggle)
    expect(ask.mock.calls.map(([path]) => path)).toEqual(['a', 'b'])

    // `b` is answered first, although `a` asked first, so an answer that went to the wrong node
    // would be noticed.
    answers.get('b')!({ ok: false })
    answers.get('a')!({ ok: true, data: [null, { pid: 'c', children: [{ pid: 'd' }] }], body: { success: true } })
    await Promise.all(taps)
    // The null in the answer is skipped, and the child that arrives together with "c" is shown at
    // once.
    expect(shownBranches(a).map(({ record }) => record.pid)).toEqual(['a', 'c', 'd'])
    await toggle(a)
    // Not awaited, because nothing answers this request. It is the third call: the loaded `a` just
    // folds on its second tap, whereas `b` asks again after its failure.
    void toggle(b)
    expect([a.state, b.state, ask.mock.calls.length]).toEqual(['folded', 'asked', 3])
  })

  // prettier-ignore
  test.each<[EquityTreeNode, string[]]>([
    [{ entName: named(10), invInsto: '33.3300' }, [named(10), '33.33%']],
    [{ entName: named(21), invInsto: 0 }, [named(10), `${named(10)}...`, '0%']],
    [{ entName: named(15), repeated: true }, ['[Recurring]', named(10), named(5)]],
    [{ entName: '甲', isKey: true, state: 1, financingRound: 'B轮' }, ['甲', '最终受益人', '融资轮次：B轮', '注销']],
    [{ entName: '甲', financingRound: '66' }, ['甲']],
  ])('of shareholdings shows the texts of %j', (record, texts) => {
    // The first node is the subject, so index 1 is the shareholding. A name has ten characters per
    // line and at most two lines: 21 characters become ten, then ten with "...". The share
    // "33.3300" loses its zeros at the end, and a share of 0 is still shown as "0%".
    expect(textsOf(penetrationScene('乙', { held: treeOf([record]).root }).nodes[1].shapes)).toEqual(texts)
  })

  test('of rows leaves more room below a beneficiary, and cuts a name to fit its depth and the width of the screen', () => {
    const name = named(21)
    const rows = shownBranches(
      treeOf<HolderTreeNode>([
        { name, isKey: true, children: [], percent: 0, amount: 1200 },
        { name, detailCount: 1 },
      ]).root,
    )
    const [wide, narrow] = [700, 300].map(width => structureScene(rows, 0, width, new Set()).nodes)
    // The row after the subject starts 65 px lower, the one after the beneficiary 90 px lower.
    expect(wide.map(({ y }) => y)).toEqual([10, 75, 165])
    // A share of 0 counts as unknown here and gives "--", unlike in the chart of shareholdings
    // above.
    expect(textsOf(wide[1].shapes)).toEqual([name, '持股比例：', '--', '认缴金额：', '1200万元'])
    // The same name of 21 characters is cut to 20 on the wide screen and to 13 on the narrow one.
    expect([wide, narrow].map(nodes => textsOf(nodes[2].shapes)[0])).toEqual([`${named(20)}...`, `${named(13)}...`])
  })
})

describe('the composition', () => {
  const graphOf = (count: number, codes = [104]) => ({
    children: codes.map(nodeType => ({
      nodeType,
      children: Array.from({ length: count }, () => ({ name: named(30) })),
    })),
  })

  // prettier-ignore
  test.each([
    [10, ['10']],
    [11, ['10 展开(1)', '11 收起', '10 展开(1)']],
    [23, ['10 展开(13)', '15 展开(8)', '20 展开(3)', '23 收起', '10 展开(13)']],
    [1010, ['10 展开(999+)', '15 展开(995)']],
  ])('expands %i items step by step', (count, steps) => {
    const [category] = categoriesOf(graphOf(count))
    // Each pass reads the scene and then moves `category.shown` on, so the passes depend on their
    // order. With 23 items the steps are 10, 15, 20, 23 and then 10 again.
    const seen = steps.map(() => {
      // Skips the nodes of the subject and of the category; what remains are the items and the
      // marker for more.
      const nodes = compositionScene('甲', [entryOf(category)]).nodes.slice(2)
      const marker = nodes.filter(({ key }) => key.endsWith('more')).map(({ shapes }) => textsOf(shapes).join(''))
      category.shown = nextShown(category)
      return [nodes.length - marker.length, ...marker].join(' ')
    })
    expect(seen).toEqual(steps)
  })

  test('leaves out an unknown category, and no two boxes overlap', () => {
    // Five codes go in and four names come out. Twelve items are more than the ten shown at first,
    // so the markers take part in the check for overlaps as well.
    const categories = categoriesOf(graphOf(12, [101, 104, 109, 112, 115]))
    expect(categories.map(({ name }) => name)).toEqual(['法定代表人', '股东', '分支机构', '历史对外投资'])
    expect(overlaps(compositionScene(named(30), categories.map(entryOf)))).toEqual([])
  })
})

describe('a path chart', () => {
  test.each([
    [10, [10]],
    [12, [6, 6]],
    [23, [8, 8, 7]],
  ])('breaks a name of %i characters into lines of about the same length', (length, lines) => {
    // A line holds 11 characters, but 12 are split into 6 and 6 rather than 11 and 1. With 23,
    // three lines are needed, which get 8, 8 and 7.
    expect(wrap(named(length), 14, 154).map(line => line.length)).toEqual(lines)
  })

  test('with many holders has the first one above the subject, and all links into the subject share one line', () => {
    const actualControls = Array.from({ length: 8 }, (_, index) => ({ pid: `h${index}`, invName: named(6) }))
    const graph = pathGraphs.controllers({ pid: 's', name: '甲', actualControls }, 's')
    const { input, sceneOf } = layered(graph, 'controllers')
    const { nodes, links } = sceneOf(ranksOf(input))
    const [subject, first, ...others] = nodes
    // The first holder has the same x as the subject, and the others are all to the right of it,
    // so a chart that opens on the subject also shows the first holder.
    expect([subject.x, others.every(({ x }) => x > first.x)]).toEqual([first.x, true])
    const ends = links.map(link => {
      const from = nodes.find(({ key }) => key === link.from)!
      // Takes the last two points of the link's path. If they are equal for all holders, the links
      // end in the same line.
      return String(link.draw(from, subject)[0].attributes.d).split('L').slice(-2).join(' ')
    })
    expect(new Set(ends).size).toBe(1)
  })

  // A share above 100 can't be right and becomes "-", while a missing one has no label at all. A
  // share that comes as text keeps its decimals.
  test.each([
    [100, '100%'],
    ['51.00', '51.00%'],
    [100.01, '-'],
    [null, ''],
  ])('labels the share %j as "%s"', (share, label) => expect(percentForm(share)).toBe(label))

  test('of controllers opens a card only for a person or a real id, and leaves out the enterprises in between', () => {
    const linkInfo = [{ linkList: [{ pid: 'c' }, { pid: 'between' }, { pid: 's' }] }]
    const actualControls = [{ invName: named(5) }, { invName: named(6) }, { pid: 'c', invName: '丙', linkInfo }]
    const { nodes, links } = pathGraphs.controllers({ pid: 's', name: '甲', actualControls }, 's')
    // Without an id, the name of five characters counts as a person, who is looked up by name and
    // the subject's `pid`; the name of six counts as an enterprise and has no card. "between"
    // isn't among the four nodes, and the link from "c" leads straight to the subject.
    expect(nodes.map(node => node.card)).toEqual([{ pid: 's' }, { name: named(5), pid: 's' }, undefined, { pid: 'c' }])
    expect(links.map(link => link.to)).toEqual(Array(3).fill(nodes[0].key))
  })

  test('of beneficiaries merges nodes with the same key, or without keys the same name, and shows the last share', () => {
    // The last step, with the key "s", is the subject itself, so each path adds at most one node.
    const path = (name: string, percent: number) => [{ name, percent, nodeType: 998 }, { keyNo: 's' }]
    const children = [{ children: [path('李明', 1), path('黎明', 2), path('李明', 3)] }, {}]
    const { nodes, links } = pathGraphs.beneficiaries({ children }, 's')
    // Three nodes are the subject and two persons. "李明" occurs with 1 and then 3, and the later
    // share wins. The child without paths adds nothing.
    expect([nodes.length, links.map(link => link.label)]).toEqual([3, ['3%', '2%']])
  })

  test('of the share distribution labels each path, draws a shared step once, and no two boxes overlap', () => {
    // The name starts with the `pid`, by which the test finds the nodes in the scene again.
    const step = (pid: string, invInsto: number) => ({ pid, invName: pid + named(12), invInsto, type: 'E' })
    const first = (pid: string) => ({ ...step(pid, 50), class: 'first-node' })
    const linkInfo = [
      { linkInvInsto: 10, linkList: [first('a'), step('m', 20), step('s', 0)] },
      { linkInvInsto: 5, linkList: [first('a'), step('n', 50), step('m', 20), step('s', 0)] },
      { linkInvInsto: 50, linkList: [first('b'), step('s', 0)] },
    ]
    const graph = pathGraphs.distribution({ children: [{ linkInfo }] }, 's')
    const { input, sceneOf } = layered(graph, 'distribution')
    const scene = sceneOf(ranksOf(input))
    const [a, b] = ['a', 'b'].map(pid => scene.nodes.find(({ name }) => name.startsWith(pid))!)
    const tips = scene.nodes.filter(({ pinnedTo }) => pinnedTo === a.key)
    expect(tips.map(tip => tip.name)).toEqual(['最终收益股份10%', '最终收益股份5%'])
    // Five links remain from six steps, as both paths from "a" end with the step from "m" to "s".
    // "a" and "b" are in the same row, although their paths differ in length.
    expect([graph.links.length, a.y, overlaps(scene)]).toEqual([5, b.y, []])
    expect(partBelow(scene, b.key).nodes.map(({ name }) => name[0])).toEqual(['s', 'b'])
  })
})

describe('a relation graph', () => {
  // prettier-ignore
  test.each([
    [5, [5]], [6, [1, 5]], [9, [4, 5]], [10, [4, 5, 1]], [13, [4, 5, 4]], [14, [4, 5, 5]],
  ])('breaks a name of %i characters into lines with the lengths %j', (length, lines) => expect(nameLines(named(length)).map(line => line.length)).toEqual(lines))

  test("doesn't split a rare character when it breaks a name into lines", () => {
    // The fourth character takes two UTF-16 code units. Cutting by string index could separate
    // them and leave two unreadable halves.
    expect(nameLines('北京市𬭎瑞科技有限公司')).toEqual(['北京市𬭎', '瑞科技有限', '公司'])
  })

  // prettier-ignore
  test.each([
    [true, 'shareholder', { role: '股东', percent: 30 }, '股东30%'],
    [true, 'invest', { percent: 30 }, '-'],
    [false, 'invest', { role: '股东', percent: 51 }, '投资 51%'],
    [false, 'legal', { percent: 0 }, '法定代表人 '],
    [false, 'constructor', { role: '股东' }, ''],
  ])('(of a person: %s) labels a link of type %s with the properties %j as "%s"', (ofPerson, type, properties, label) => {
    // For a person the role makes the label, and "-" stands in if there is none; for an enterprise
    // the type decides. The type "constructor" guards against a plain object lookup, which would
    // find the inherited function of this name instead of nothing.
    expect(relationsIn({ relationships: [{ type, properties }] }, ofPerson).links[0].label).toBe(label)
  })

  // prettier-ignore
  test.each([
    [49, 0, -800, 400], [50, 50, -600, 330], [201, 100, -1600, 500], [120, 51, -2000, 500],
  ])('with %i nodes, %i of them at the end of links from the same node, uses the forces for this size', (count, leaves, strength, reach) => {
    expect(settingsFor(count, leaves)).toMatchObject({ strength, reach })
  })

  // prettier-ignore
  test.each([
    [1, 170, 0], [10, 170, 0], [15, 230, 0], [16, 230, 1], [40, 230, 25],
  ])('puts %i neighbours on a ring with a radius of %i px, and %i of them on a second ring', (count, radius, others) => {
    const spokes = { lanes: 2, label: 76 }
    const distances = ringsOf(count, spokes).map(({ x, y }) => Math.hypot(x, y))
    // Points within 1 px of the first one's distance belong to its ring, which allows for
    // rounding.
    const inner = distances.filter(distance => distance < distances[0] + 1)
    expect(distances[0]).toBeGreaterThan(radius - 5)
    expect(distances[0]).toBeLessThan(radius + 5)
    expect(count - inner.length).toBe(others)
    // The gap between the two rings has room for a label, and for an arrowhead at both ends of the label.
    if (others) expect(distances.at(-1)! - distances[0]).toBeCloseTo(2 * CLEAR + spokes.label)
    // Even where the links are closest to each other, their labels don't overlap.
    const width = 2 * Math.tan(Math.PI / inner.length) * (distances[0] - CLEAR - spokes.label)
    // The width is that of the wedge between a link's neighbours at the inner end of its label. A
    // single link has no neighbour, and tan(π) is about 0, so rings with fewer than three links
    // are exempt.
    expect(inner.length < 3 || width > spokes.lanes * LANE - 0.1).toBe(true)
  })

  test('shows first the enterprises that the person represents, and keeps indirect relations outside of the rings', () => {
    const tie = (srcId: string, dstId: string, type: string) => ({ srcId, dstId, type })
    const names = Array.from({ length: 20 }, (_, index) => `neighbour ${index}`)
    // Two guests for each neighbour; cutting the last two characters off a guest's id gives the
    // neighbour it is tied to.
    const guests = names.flatMap(name => [`${name} a`, `${name} b`])
    const graph = relationsIn(
      {
        nodes: ['subject', ...names, ...guests].map(id => ({ id })),
        relationships: [
          ...names.map((name, index) => tie('subject', name, index === 18 ? 'legal' : 'employ')),
          ...guests.map(guest => tie(guest, guest.slice(0, -2), 'shareholder')),
        ],
      },
      true,
    )
    const { input, sceneOf } = relationDrawing(graph, 'subject', '-', true)
    const scene = sceneOf(placesOf(input))
    const distance = ({ x, y }: SceneNode) => Math.hypot(x, y)
    const outermost = Math.max(...scene.nodes.slice(1, 21).map(distance))
    // Neighbour 18 is the only one tied as "legal", so it moves ahead of neighbour 0, which comes
    // first in the data.
    expect(scene.first!.slice(0, 3)).toEqual(['subject', 'neighbour 18', 'neighbour 0'])
    // Nodes 1 to 20 are the neighbours and the guests follow them. A guest must be at least 66 px
    // further out than the outermost neighbour, the same distance that keeps two circles apart.
    expect(scene.nodes.slice(21).filter(node => distance(node) < outermost + 66)).toEqual([])
    expect(gapsIn(scene.nodes).filter(gap => gap < 66)).toEqual([])
  })

  test('with 400 nodes around one node has no overlapping circles', () => {
    const places = placesOf({ count: 401, links: Array.from({ length: 400 }, (_, leaf) => [0, leaf + 1]) })
    expect(gapsIn(places).filter(gap => gap < 66)).toEqual([])
  })

  test('keeps the labels of two links apart, leaves out a link to an unknown node, and always has the same layout', () => {
    // The ids are numbers in the links but partly text in the nodes, so 2 must still find "2".
    // Nothing has the id 9, so that link disappears.
    const relationships = [[1, 2], [2, 1], [1, 9]].map(([srcId, dstId]) => ({ srcId, dstId, type: 'legal' })) // prettier-ignore
    const graph = relationsIn({ nodes: [{ id: 1 }, { id: '2' }, { id: 3 }], relationships }, false)
    const { input, sceneOf } = relationDrawing(graph, '1', '-', false)
    const scene = sceneOf(placesOf(input))
    const heights = scene.links.map(link => {
      const { transform } = link.draw({ x: 0, y: 0 }, { x: 200, y: 0 }).at(-1)!.attributes
      // The link is drawn along a horizontal line through y = 0, so the second number of the
      // label's transform is its distance from this line.
      return Math.abs(Number(/,(.+?)\)/.exec(String(transform))![1]))
    })
    expect(heights.map(height => height > 8)).toEqual([true, true])
    expect(overlaps(scene)).toEqual([])
    // The layout must not depend on chance, or a chart would look different each time it opens.
    expect(placesOf(input)).toEqual(placesOf(input))
  })
})

describe('screen readers get a text for what arrows and positions show', () => {
  const relationsOf = ({ nodes }: Scene) => nodes.flatMap(({ relation }) => relation ?? [])
  const linksOf = ({ links }: Scene) => links.map(({ name }) => name)

  test('in trees', () => {
    const unfolded = () => {
      const { root } = treeOf<EquityTreeNode>([{ entName: '乙', children: [{ entName: '丙' }] }])
      // A branch starts folded, and without this its child "丙" wouldn't be in the scene.
      root.children[0].state = 'shown'
      return root
    }
    const penetration = relationsOf(penetrationScene('甲', { held: unfolded(), holders: unfolded() }))
    expect(penetration).toEqual(['甲的股东', '乙的股东', '甲的对外投资', '乙的对外投资'])

    const rows = shownBranches(
      useLazyTree<HolderTreeNode>('', { name: '甲', children: [{}] }, { question: () => false, pick: () => [] }).root,
    )
    // The same rows are read as shareholders on the first tab and as investments on the second.
    expect([0, 1].map(tab => relationsOf(structureScene(rows, tab, 300, new Set())))).toEqual([
      ['甲的股东'],
      ['甲的对外投资'],
    ])

    const entries = categoriesOf({ children: [{ nodeType: 105, children: [{}] }] }).map(entryOf)
    expect(relationsOf(compositionScene('甲', entries))).toEqual(['高管'])
  })

  test('in graphs', () => {
    const linkList = [{ pid: 'a', invName: '乙', invInsto: 50 }, { pid: 's', invName: '甲' }] // prettier-ignore
    const graph = pathGraphs.distribution({ children: [{ linkInfo: [{ linkInvInsto: 5, linkList }] }] }, 's')
    const { input, sceneOf } = layered(graph, 'distribution')
    const paths = sceneOf(ranksOf(input))
    expect([relationsOf(paths), linksOf(paths)]).toEqual([['乙'], ['乙持有甲50%']])

    const nodes = ['甲', '乙'].map(name => ({ id: name, properties: { name } }))
    const relationships = [{ srcId: '乙', dstId: '甲', type: 'invest', properties: { percent: 50 } }]
    const relations = relationDrawing(relationsIn({ nodes, relationships }, false), '甲', '-', true)
    expect(linksOf(relations.sceneOf(placesOf(relations.input)))).toEqual(['乙 投资 50% 甲'])
  })
})

describe('the view', () => {
  const area = { width: 400, height: 600 }
  const wide = (width: number) => ({ x: 0, y: 0, width, height: 40 })

  const view: View = { scales: [0.2, 4], opens: [0.5, 3] }
  // The subject comes first, at 400, followed by its neighbours at 600, 1100 and 300.
  const boxes = [400, 600, 1100, 300].map(x => ({ ...wide(100), x }))

  // prettier-ignore
  test.each<[string, Partial<View>, number, Transform]>([
    ['fits a whole chart on the screen', {}, 680, { k: 0.5, x: 30, y: 290 }],
    ['enlarges a small chart up to the greatest scale', {}, 40, { k: 3, x: 140, y: 240 }],
    ['opens a chart that is too big on its subject, with the neighbours that fit beside it', {}, 9000, { k: 0.5, x: -50, y: 290 }],
    ['with `fromLeft` leaves the room on the right to a neighbour, and some on the left to a link', { fromLeft: true }, 9000, { k: 0.5, x: -184, y: 290 }],
    ['with `fromLeft` leaves no empty space to the right of the chart', { fromLeft: true, opens: [1, 1] }, 750, { k: 1, x: -358, y: 280 }],
    ['with `fromLeft` moves further if the neighbour would begin outside of the screen', { fromLeft: true, opens: [2, 2] }, 9000, { k: 2, x: -1000, y: 260 }],
  ])('%s', (_, more, width, transform) => {
    // A width of 680 at the scale 0.5 takes 340 px and leaves 30 px on both sides. With a width of
    // 9000, the boxes from 300 to 700 fit; their centre, 500, lands at 500 × 0.5 - 50 = 200, the
    // middle of the screen. The box at 1100 would be too far away.
    expect(opening({ ...view, ...more }, wide(width), boxes, area)).toEqual(transform)
  })

  test('fills the whole height with a chart that is too high', () => {
    const [whole, subject] = [700, 40].map(height => ({ x: 0, y: 700 - height, width: 40, height }))
    // The subject is at the lower end of the chart, which is 100 px higher than the screen. At
    // -108 the chart ends at 592, so 8 px stay free below it.
    expect(opening({ ...view, opens: [1, 1] }, whole, [subject], area).y).toBe(-108)
  })

  test('always keeps a part of the chart on the screen', () => {
    // At the scale 2 the chart is 1000 px wide, so x = -940 leaves 60 px of it visible on the
    // left, and y = 540 leaves 60 px at the bottom.
    expect(keptInSight({ k: 2, x: -9999, y: 9999 }, wide(500), area)).toEqual({ k: 2, x: -940, y: 540 })
  })
})

test.each([
  ['moves into view', 4, 186],
  ['stays outside of the view if it is too far away', 13, 0],
])('the first owner that appears after a tap %s', (_, count, shift) => {
  const k = 0.65
  const { ground, tapped, follow } = useGround(
    { width: 390, height: 750 },
    () => ({ k, x: 65, y: 400 }),
    () => false,
  )
  const node = (key: string, x = 0, y = 0): SceneNode => {
    return { key, name: key, x, y, box: { x: -74, y: -30, width: 148, height: 56 }, shapes: [], parent: 'tapped' }
  }
  const holder = { ...node('tapped'), parent: undefined }
  // The owners are centred above the tapped node. With four, the first is at -300 and its left
  // edge at 65 - 374 × 0.65, about -178 px; a shift of 186 brings it 8 px inside the screen. With
  // 13, it starts at about -763 px and the view stays put.
  const owners = Array.from({ length: count }, (_, index) => node(`${index}`, 200 * (index - (count - 1) / 2), -160))
  tapped.value = holder.key
  // The first map has the nodes before the tap, the second those after it. The holder is in both,
  // so only the owners count as new.
  follow(new Map([[holder.key, holder]]), new Map([holder, ...owners].map(node => [node.key, node])))
  expect(ground.value.x * k).toBeCloseTo(shift, 0)
})

describe('when a chart of the sample opens, subject and first owner can be read on every phone, in', () => {
  const some = companies().filter(about => sharesOf(about).length > 3 && beneficiariesOf(about).length < 20)
  // Calls the handler of the sample server directly, without a request, so the mocked `ask` plays
  // no part here.
  const answer = (answers: Answers, path: string, fields: object): any =>
    answers[`POST /vqr/api/v1/${path}`](fields, {} as never)
  const treeFrom = (path: string, fields: object) =>
    treeOf<EquityTreeNode>(answer(treeAnswers, path, fields).shareholderList, path).root

  function holders(about: Enterprise) {
    const [held, above] = ['getEquityInvestment', 'getOwnershipStructure'].map(name => treeFrom(`graph/${name}`, about))
    return { scene: penetrationScene(about.name, { held, holders: above }), first: sharesOf(about)[0].holder }
  }
  function holdings(about: Enterprise) {
    // Needs a person among the holders of each enterprise tested; without one the test would
    // throw.
    const person = sharesOf(about).find(({ holder }) => isPerson(holder))!.holder
    const held = treeFrom('person/equityPenetration', person)
    return { scene: penetrationScene(person.name, { held }), first: sharesHeldBy(person)[0].enterprise }
  }
  const paths = (kind: PathKind, name: string) => (about: Enterprise) => {
    const { input, sceneOf } = layered(pathGraphs[kind](answer(pathAnswers, `graph/${name}`, about), about.pid), kind)
    return { scene: sceneOf(ranksOf(input)), first: beneficiariesOf(about)[0].person }
  }

  test.each([
    ['股权穿透图', 0.65, holders],
    ['股权穿透图 of a person', 0.65, holdings],
    ['企业收益股东', 0.6, paths('beneficiaries', 'getBeneficiary')],
    ['企业股权分布', 0.6, paths('distribution', 'getEquityDistribution')],
  ])('%s', (_, least, chartOf) => {
    const hidden = some.slice(0, 60).flatMap(about => {
      const { scene, first } = chartOf(about)
      const owner = scene.nodes.find(({ name }) => name === first.name)!
      const names = firstNamesOf({ scene })
      const isHidden = (width: number) => {
        const area = { width, height: 1.75 * width }
        const { k, x, y } = opening({ scales: [0.4, 2], opens: [least, 1] }, boundsOf({ scene }), names, area)
        // Checks the subject, which is the first of `names`, and the owner. If a node has a box
        // for its name alone, this is enough, as the rest of the node may be cut off.
        return [names[0], boxAt(owner.nameBox ?? owner.box, owner)].some(box => {
          // Converts the box from chart units to screen pixels: scale first, then shift.
          const shown = { x: x + box.x * k, y: y + box.y * k, width: box.width * k, height: box.height * k }
          // Any shift other than 0 that would be needed means that the box isn't fully in view.
          return Object.values(wayIntoSight(shown, area)).some(Boolean)
        })
      }
      // Collects a text for every failing width, so a failure names the owner, the enterprise and
      // the screen.
      return [320, 360, 390, 430].filter(isHidden).map(width => `${first.name} of ${about.name} at ${width} px`)
    })
    expect(hidden).toEqual([])
  })
})
