/*
 * Builds the chart of an enterprise's surroundings: a tree with numbered categories, such as legal
 * representative, shareholders, posts, holdings and branches. `categories` maps each number to a
 * function from the enterprise to its nodes, with small helpers that turn records into nodes. The
 * answer runs all of these functions and drops the empty categories, except for guarantees. The
 * branches aren't cut to a maximum, so a large bank can yield thousands of nodes.
 */
import type { Answers } from '../answers.ts'
import { partnerIn, tradesWith, type Side } from '../data/business/trade.ts'
import { Dice } from '../data/dice.ts'
import { branchesOf, companies, notable, type Enterprise } from '../data/enterprises.ts'
import type { Party } from '../data/parties.ts'
import { formerPostsOf, legalRepresentative, postsOf } from '../data/people.ts'
import { hasFact } from '../data/records.ts'
import { controlledBy, formerHoldingsOf, ultimateOwners } from '../data/registers/holdings.ts'
import { controllersOf, formerSharesOf, sharesHeldBy, sharesOf } from '../data/shares.ts'
import { aboutId, nodeOf } from './nodes.ts'

/**
 * Adds a share to a plain node. `owner`, `holder` and `held` differ just in the field where their
 * records keep the party.
 */
const holding = (party: Party, percent: number) => ({ ...nodeOf(party), percent })
const owner = ({ person, percent }: { person: Party; percent: number }) => holding(person, percent)
const holder = ({ holder, percent }: { holder: Party; percent: number }) => holding(holder, percent)
const held = ({ enterprise, percent }: { enterprise: Party; percent: number }) => holding(enterprise, percent)

/**
 * Takes the side first and returns a function of the enterprise, so `partners(1)` and
 * `partners(2)` fit into `categories` as they are.
 */
const partners = (side: Side) => (enterprise: Enterprise) =>
  tradesWith(enterprise, side).map(trade => nodeOf(partnerIn(trade, side)))

/** The enterprises for which this enterprise gives guarantees. `notable().full` also has one without a profile. */
function guarantees(enterprise: Enterprise) {
  // The dice get just a fixed label and the enterprise's number, so nothing in the request
  // influences the draw.
  const dice = new Dice('guarantees', enterprise.number)
  const others = hasFact(enterprise, 'guarantees') ? dice.some(companies(), dice.whole(1, 3)) : []
  const abroad = enterprise === notable().full ? [{ id: ' ', name: '云屿（香港）有限公司', nodeType: 999 }] : []
  // The draw is from all companies and may include the enterprise itself, which is left out here.
  // The list can therefore be shorter than the draw, or empty.
  return [...others.filter(other => other !== enterprise).map(nodeOf), ...abroad]
}

// prettier-ignore
const categories: Record<number, (enterprise: Enterprise) => object[]> = {
  101: enterprise => [nodeOf(legalRepresentative(enterprise))],
  102: enterprise => controllersOf(enterprise).map(owner),
  103: enterprise => ultimateOwners(enterprise).map(owner),
  104: enterprise => sharesOf(enterprise).map(holder),
  105: enterprise => postsOf(enterprise).map(post => ({ ...nodeOf(post.holder), attName: post.positions.join('、') })),
  // Several positions of one holder are joined into one text: 董事 and 经理 become 董事、经理.
  106: enterprise => sharesHeldBy(enterprise).map(held),
  107: enterprise => controlledBy(enterprise).map(held),
  108: guarantees,
  109: enterprise => branchesOf(enterprise).map(nodeOf),
  110: partners(1),
  111: partners(2),
  112: enterprise => formerHoldingsOf(enterprise).map(held),
  // Sends one node at most, however many former posts there are.
  113: enterprise => formerPostsOf(enterprise).slice(0, 1).map(post => nodeOf(post.holder)),
  114: enterprise => formerSharesOf(enterprise).map(holder),
  // 115 isn't a valid category: the app has to ignore it.
  115: enterprise => [nodeOf(enterprise)],
}

/**
 * An object's integer keys come in ascending order, so the categories are sent from 101 to 115
 * wherever they stand above. `Object.entries` gives the keys as strings; without `Number` the
 * comparison with 108 would always fail.
 */
export const compositionAnswers: Answers = {
  'POST /vqr/api/v1/graph/getEnterpriseGraph': aboutId(enterprise => ({
    name: enterprise.name,
    children: Object.entries(categories)
      .map(([code, itemsOf]) => ({ nodeType: Number(code), children: itemsOf(enterprise) }))
      // The category of guarantees, 108, is sent even if it is empty.
      .filter(({ nodeType, children }) => children.length || nodeType === 108),
  })),
}
