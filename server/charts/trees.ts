import { about, aboutPerson, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import type { Party } from '../data/parties.ts'
import { isPerson } from '../data/people.ts'
import { distinctionsOf } from '../data/profile/distinctions.ts'
import { controllersOf, sharesHeldBy, sharesOf, type Share } from '../data/shares.ts'
import { aboutId, largestFirst, MOST_NODES, nodeOf, pidOf } from './nodes.ts'

/**
 * The direction of a tree: up to shareholders, or down to the enterprises in which a party holds shares. `shares` gives
 * a party's links to the next level. `end` gives the party at the other end of such a link.
 */
interface Way {
  shares(party: Party): Share[]
  end(share: Share): Party
}

const up: Way = { shares: party => (isPerson(party) ? [] : sharesOf(party)), end: share => share.holder }
const down: Way = { shares: sharesHeldBy, end: share => share.enterprise }

function levelOf(party: Party, way: Way) {
  const shares = way.shares(party)
  return shares.length > MOST_NODES ? largestFirst(shares).slice(0, MOST_NODES) : shares
}

const controls = (party: Party, enterprise: Party) =>
  !isPerson(enterprise) && controllersOf(enterprise).some(({ person }) => person === party)

/**
 * The first level of a tree. Some nodes already contain their children. For all other nodes, the app requests the
 * children when the user opens the node.
 */
function penetration(subject: Party, way: Way) {
  const level = levelOf(subject, way)
  const first = new Set(level.map(way.end))
  const keys = new Set([...first].filter(party => isPerson(party) && controls(party, subject)))

  function record(share: Share) {
    const party = way.end(share)
    return {
      pid: pidOf(party),
      entName: party.name,
      type: isPerson(party) ? 'P' : 'E',
      invInsto: share.percent,
      detailCount: way.shares(party).length,
      isKey: keys.has(party),
      ...(!isPerson(party) && { state: party.status === 3, financingRound: distinctionsOf(party).round }),
    }
  }
  const nested = (share: Share) => ({ ...record(share), repeated: first.has(way.end(share)) })

  return level.map((share, index) => {
    const next = index % 2 && level.length < 200 ? way.shares(way.end(share)) : []
    return { ...record(share), children: next.length < 10 ? next.map(nested) : [] }
  })
}

const penetrationOf = (way: Way) =>
  about(enterprise => ({
    pid: enterprise.pid,
    entName: enterprise.name,
    shareholderList: penetration(enterprise, way),
  }))

const structure = (enterprise: Enterprise, way: Way, isFirst: boolean) => ({
  ...nodeOf(enterprise),
  children: levelOf(enterprise, way).map(share => ({
    ...nodeOf(way.end(share)),
    percent: share.percent,
    amount: share.amount,
    detailCount: way.shares(way.end(share)).length,
    isKey: isFirst && controls(way.end(share), enterprise),
  })),
})

export const treeAnswers: Answers = {
  'POST /vqr/api/v1/graph/getOwnershipStructure': penetrationOf(up),
  'POST /vqr/api/v1/graph/getEquityInvestment': penetrationOf(down),
  'POST /vqr/api/v1/person/equityInvestment': about(enterprise => penetration(enterprise, down)),
  'POST /vqr/api/v1/person/equityPenetration': aboutPerson(person => ({
    personId: person.personId,
    personName: person.name,
    shareholderList: penetration(person, down),
  })),
  'POST /vqr/api/v1/graph/getHolders': aboutId((enterprise, { isFirst }) => ({
    shareholder: structure(enterprise, up, isFirst),
  })),
  'POST /vqr/api/v1/graph/getInvest': aboutId(enterprise => structure(enterprise, down, false)),
}
