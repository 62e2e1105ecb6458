// The server's answers for the three kinds of path charts (`PathKind`) have different forms. This file turns all of
// them into nodes and links.
import { orZero } from '@/components/records/figure'
import { ENTERPRISE, enterpriseCard, PERSON, personCard, seemsPerson, type Tapped } from '../chart'
import { isGiven, type Figure } from '../surface/words'

export type PathKind = 'controllers' | 'beneficiaries' | 'distribution'

export interface PathNode {
  /** Made by the app, and never sent to the server. */
  key: string
  name: string
  type?: string | null
  class?: string | null
  isSubject: boolean
  card?: Tapped
  /** The texts in the speech bubbles above the node. */
  tips?: string[]
}

export interface PathLink {
  from: string
  to: string
  label: string
  fromPerson?: boolean
}

export interface PathGraph {
  nodes: PathNode[]
  links: PathLink[]
}

type List<Row> = Row[] | null | undefined

interface Step {
  pid?: string | null
  keyNo?: string | null
  name?: string | null
  invName?: string | null
  nodeType?: number | null
  type?: string | null
  class?: string | null
  percent?: Figure
  benefitShare?: Figure
  invInsto?: Figure
}

interface Holder extends Step {
  linkInfo?: List<{ linkInvInsto?: Figure; linkList?: List<Step> }>
}

export const percentForm = (share?: Figure) => (!isGiven(share) ? '' : Number(share) > 100 ? '-' : `${share}%`)

const keyOf = (id: string | null | undefined, otherwise = '') => (id ? `id ${id}` : otherwise)

/** Keeps one row for each key: the last row with this key, at the position of the first. */
const merged = <Row>(rows: Row[], by: (row: Row) => string) => [...new Map(rows.map(row => [by(row), row])).values()]

const neighbours = <Row>(path: Row[]) => path.slice(1).map((lower, index) => [path[index], lower])

function graph(all: PathNode[], links: PathLink[]): PathGraph {
  const nodes = merged(all, node => node.key)
  const keys = new Set(nodes.map(node => node.key))
  return { nodes, links: links.filter(({ from, to }) => from !== to && keys.has(from) && keys.has(to)) }
}

/** Draws only the enterprise and those who control it. Other enterprises on the path between them get no node. */
function controllers(data: Step & { actualControls?: List<Holder> }, pid: string) {
  const subject = keyOf(data.pid || pid)
  const nodes: PathNode[] = [{ key: subject, name: data.name ?? '', isSubject: true, card: { pid: data.pid || pid } }]
  const links: PathLink[] = []
  for (const [index, holder] of (data.actualControls ?? []).entries()) {
    const [key, name] = [keyOf(holder.pid, `controller ${index}`), holder.invName ?? '']
    const fromPerson = seemsPerson(holder.pid, name)
    const card = fromPerson ? personCard(name, pid) : enterpriseCard(holder.pid)
    nodes.push({ key, name, card, type: fromPerson ? 'person' : 'E', class: holder.class, isSubject: key === subject })
    links.push({ from: key, to: subject, label: percentForm(holder.benefitShare), fromPerson })
    for (const [upper, lower] of (holder.linkInfo ?? []).flatMap(({ linkList }) => neighbours(linkList ?? []))) {
      const label = percentForm(upper.benefitShare)
      links.push({ from: keyOf(upper.pid), to: keyOf(lower.pid), label, fromPerson: upper.type === 'person' })
    }
  }
  return graph(nodes, links)
}

function beneficiaries(data: { children?: List<{ children?: List<Step[]> }> }, pid: string) {
  const paths = (data.children ?? []).flatMap(owner => owner.children ?? [])
  const key = ({ keyNo, name }: Step) => keyOf(keyNo, `name ${name}`)
  const nodes = paths.flat().map((step): PathNode => ({
    key: key(step),
    name: step.name ?? '',
    type: step.type || (Number(step.nodeType) === PERSON ? 'P' : 'E'),
    class: step.class,
    isSubject: step.keyNo === pid,
    card:
      Number(step.nodeType) === PERSON
        ? personCard(step.name, pid)
        : enterpriseCard(Number(step.nodeType) === ENTERPRISE ? step.keyNo : ''),
  }))
  const links = paths
    .flatMap(neighbours)
    .map(([upper, lower]) => ({ from: key(upper), to: key(lower), label: percentForm(upper.percent) }))
  return graph(
    nodes,
    merged(links, ({ from, to }) => `${from}>${to}`),
  )
}

/**
 * Makes the chart "企业股权分布", with the paths from the shareholders to the enterprise. If a shareholder without an id is
 * on several paths, each path gets its own node, because these may be different shareholders.
 */
function distribution(data: { children?: List<Holder> }, pid: string) {
  const nodes = new Map<string, PathNode>()
  const links: PathLink[] = []
  const paths = (data.children ?? []).flatMap(holder => holder.linkInfo ?? [])
  for (const [number, { linkList, linkInvInsto }] of paths.entries()) {
    const steps = (linkList ?? []).map((step, index) => ({ ...step, key: keyOf(step.pid, `step ${number} ${index}`) }))
    for (const step of steps.filter(({ key }) => !nodes.has(key))) {
      const { key, type, invName } = step
      const isSubject = step.pid === pid
      const card = isSubject ? { pid } : undefined
      nodes.set(key, { key, type, name: invName ?? '', class: step.class, isSubject, card, tips: [] })
    }
    nodes.get(steps[0]?.key)?.tips!.push(`最终收益股份${percentForm(linkInvInsto)}`)
    for (const [upper, lower] of neighbours(steps))
      links.push({
        from: upper.key,
        to: lower.key,
        label: percentForm(orZero(upper.invInsto) ? linkInvInsto : upper.invInsto),
      })
  }
  return graph(
    [...nodes.values()],
    merged(links, ({ from, to, label }) => `${from}>${to} ${label}`),
  )
}

export const pathGraphs: Record<PathKind, (data: any, pid: string) => PathGraph> = {
  controllers,
  beneficiaries,
  distribution,
}
