import { about, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { idOf, type Party } from '../data/parties.ts'
import { isPerson } from '../data/people.ts'
import { beneficiariesOf, controllersOf, pathsTo, percentOf, type Share } from '../data/shares.ts'
import { nodeTypeOf, pidOf } from './nodes.ts'

const MOST_NODES = 200

/** The nodes of a path from a shareholder down to the enterprise. Each has its share in the next node. */
const stepsOf = (path: Share[]): { party: Party; percent?: number }[] => [
  ...path.map(({ holder, percent }) => ({ party: holder, percent })),
  { party: path.at(-1)!.enterprise },
]

const linked = (party: Party) => ({ pid: pidOf(party), invName: party.name, type: isPerson(party) ? 'P' : 'E' })

/**
 * The persons who own an enterprise in the end, the largest owner first, each with all paths down to the enterprise.
 * The list ends before the chart would have more than `MOST_NODES` nodes.
 */
function finalHoldersOf(enterprise: Enterprise) {
  const holders = []
  const nodes = new Set<Party | Share[]>([enterprise])
  for (const { person, percent } of beneficiariesOf(enterprise)) {
    const paths = pathsTo(enterprise, person)
    // `nodes` collects everything that a chart may draw: the enterprises on the paths, and the person once for each
    // path.
    for (const path of paths) for (const node of [path, ...path.map(share => share.enterprise)]) nodes.add(node)
    if (nodes.size > MOST_NODES) break
    holders.push({ person, percent, paths })
  }
  return holders
}

export const pathAnswers: Answers = {
  'POST /vqr/api/v1/graph/getActualController': about(enterprise => ({
    pid: enterprise.pid,
    name: enterprise.name,
    actualControls: controllersOf(enterprise).map(({ person, percent }) => ({
      invName: person.name,
      benefitShare: percent,
      linkInfo: pathsTo(enterprise, person).map(path => ({
        linkList: stepsOf(path).map(step => ({ ...linked(step.party), benefitShare: step.percent })),
      })),
    })),
  })),

  'POST /vqr/api/v1/graph/getBeneficiary': about(enterprise => ({
    children: finalHoldersOf(enterprise).map(({ person, paths }) => ({
      name: person.name,
      children: paths.map(path =>
        stepsOf(path).map(({ party, percent }) => ({
          keyNo: idOf(party),
          name: party.name,
          nodeType: nodeTypeOf(party),
          percent,
        })),
      ),
    })),
  })),

  'POST /vqr/api/v1/graph/getEquityDistribution': about(enterprise => ({
    children: finalHoldersOf(enterprise).map(({ person, paths }) => ({
      invName: person.name,
      linkInfo: paths.map(path => ({
        linkInvInsto: percentOf(path),
        linkList: stepsOf(path).map(({ party, percent }) => ({
          ...linked(party),
          invInsto: percent,
          class: party === person ? 'first-node' : undefined,
        })),
      })),
    })),
  })),
}
