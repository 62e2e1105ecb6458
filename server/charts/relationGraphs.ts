/*
 * Builds the graphs of nodes and links around a person and around a group of enterprises. Each
 * handler gathers ties that lead from a holder of shares, a member of staff or a parent to an
 * enterprise. `graphOf` then drops the ties that don't fit and turns the rest into nodes and
 * relationships. The order of the ties matters, because earlier ones take up the limited room
 * first.
 */
import { aboutPerson, refused, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { idOf, type Party } from '../data/parties.ts'
import { isPerson, postsOf } from '../data/people.ts'
import { findGroup } from '../data/profile/groups.ts'
import { enterprisesOf, sharesOf } from '../data/shares.ts'
import { MOST_NODES } from './nodes.ts'

interface Tie {
  from: Party
  to: Enterprise
  type: string
  role: string
  percent?: number
  amount?: number
}

const holdersOf = (to: Enterprise) =>
  sharesOf(to).map(({ holder, percent, amount }): Tie => {
    return { from: holder, to, type: isPerson(holder) ? 'shareholder' : 'invest', role: '股东', percent, amount }
  })

/** The links between an enterprise and its staff. The link to the legal representative comes first. */
const staffOf = (to: Enterprise) =>
  postsOf(to).map(({ holder, positions }, index): Tie => {
    return { from: holder, to, type: index ? 'employ' : 'legal', role: index ? positions[0] : '法定代表人' }
  })

/** Makes a graph of these links. If there are too many nodes, very small shares are left out first. */
function graphOf(subject: Party, ties: Tie[]) {
  const nodes = new Set([subject])
  // Ties without a percentage count as 100, so posts and branches are never treated as small. The
  // sort is stable, so the callers' order survives among the large and among the small ties.
  const isSmall = ({ from, percent = 100 }: Tie) => Number(from !== subject && percent < 0.01)
  const kept = ties
    .toSorted((a, b) => isSmall(a) - isSmall(b))
    .filter(({ from, to }) => {
      // `nodes` grows while the filter runs. With room for one more node, a tie with two new ends
      // is dropped, but a later tie with one new end still fits.
      const room = MOST_NODES - nodes.size
      return [from, to].filter(end => !nodes.has(end)).length <= room && nodes.add(from).add(to)
    })
  return {
    nodes: [...nodes].map(party => ({
      id: idOf(party),
      labels: [isPerson(party) ? 'person' : 'company'],
      properties: { name: party.name },
    })),
    relationships: kept.map(({ from, to, type, ...properties }) => ({
      srcId: idOf(from),
      dstId: to.pid,
      type,
      properties,
    })),
  }
}

export const relationGraphAnswers: Answers = {
  'POST /vqr/api/v1/person/relationGraph': aboutPerson(person => {
    const ties = enterprisesOf(person).flatMap(enterprise => [...staffOf(enterprise), ...holdersOf(enterprise)])
    return graphOf(person, [...ties.filter(tie => tie.from === person), ...ties.filter(tie => tie.from !== person)])
  }),

  'POST /vqr/api/v1/graph/getGroupRelationGraph'({ groupId }) {
    const group = findGroup(groupId)
    if (!group) return refused('集团不存在')
    const { main, members } = group
    // Only the main enterprise shows all its staff. Other members show just the first entry, the
    // legal representative.
    const tiesOf = (member: Enterprise): Tie[] => [
      ...(member.parent ? [{ from: member.parent, to: member, type: 'branch', role: '分支机构' }] : []),
      ...holdersOf(member),
      ...staffOf(member).slice(0, member === main ? undefined : 1),
    ]
    return graphOf(main, members.slice(0, MOST_NODES).flatMap(tiesOf))
  },
}
