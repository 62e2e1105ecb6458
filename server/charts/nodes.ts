import { refused } from '../answers.ts'
import { enterpriseOf, type Enterprise } from '../data/enterprises.ts'
import { idOf, type Party } from '../data/parties.ts'
import { isPerson } from '../data/people.ts'

/** The highest number of nodes in a graph, or in one level of a tree. */
export const MOST_NODES = 500

export const nodeTypeOf = (party: Party) => (isPerson(party) ? 998 : 999)

export const nodeOf = (party: Party) => ({ id: idOf(party), name: party.name, nodeType: nodeTypeOf(party) })

/** The `pid` of a node in trees and paths. A person's node has no `pid`. */
export const pidOf = (party: Party) => (isPerson(party) ? undefined : party.pid)

export const largestFirst = <Row extends { percent: number }>(rows: Row[]) =>
  rows.toSorted((a, b) => b.percent - a.percent)

export const aboutId = (answer: (enterprise: Enterprise, asked: any) => unknown) => (asked: any) => {
  const enterprise = enterpriseOf(asked.id)
  return enterprise ? answer(enterprise, asked) : refused('企业不存在')
}
