import { refused } from '../answers.ts'
import { enterpriseOf, type Enterprise } from '../data/enterprises.ts'
import { idOf, type Party } from '../data/parties.ts'
import { isPerson } from '../data/people.ts'

/** No answer has more nodes, but the composition. */
export const MOST_NODES = 500

export const nodeTypeOf = (party: Party) => (isPerson(party) ? 998 : 999)

export const nodeOf = (party: Party) => ({ id: idOf(party), name: party.name, nodeType: nodeTypeOf(party) })

/** Persons in trees and paths have none. */
export const pidOf = (party: Party) => (isPerson(party) ? undefined : party.pid)

export const largestFirst = <Row extends { percent: number }>(rows: Row[]) =>
  rows.toSorted((a, b) => b.percent - a.percent)

/** An answer about the enterprise whose `pid` comes as `id`. */
export const aboutId = (answer: (enterprise: Enterprise, asked: any) => unknown) => (asked: any) => {
  const enterprise = enterpriseOf(asked.id)
  return enterprise ? answer(enterprise, asked) : refused('企业不存在')
}
