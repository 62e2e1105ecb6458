// The present relations of an enterprise to others, for example by lawsuits, shares or trade. To add a type of
// relation, add its name to `relationTypes`, its kinds to `relationKinds` and a function to `sources`.
import { dealsOf, partnerIn, tradesWith, type Deal, type Side } from '../business/trade.ts'
import { groupBy, remembered } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { idOf, isHuman, representativeOf, type Named } from '../parties.ts'
import { postsOf, type Post } from '../people.ts'
import { sharesHeldBy, sharesOf, type Share } from '../shares.ts'
import { casesOf, opponentsOf, type Case } from './cases.ts'
import { applicantOf, courtRecord } from './courtRecords.ts'
import { recordsOf, type RiskRecord } from './riskRecords.ts'

// prettier-ignore
export const relationTypes = { 1: '诉讼关系', 2: '限制高消费', 3: '行政处罚', 4: '股权出质', 5: '股权关系', 6: '任职关系', 7: '供销关系' }

/** The kinds of relation. `type` is a key of `relationTypes`, `name` says what the other party is or does. */
// prettier-ignore
export const relationKinds = {
  1: { type: 1, name: '被该企业起诉' },
  2: { type: 1, name: '起诉该企业' },
  3: { type: 2, name: '被该企业申请限高' },
  4: { type: 2, name: '申请该企业限高' },
  6: { type: 3, name: '对该企业行政处罚' },
  7: { type: 4, name: '接受该企业出质股权' },
  8: { type: 4, name: '向该企业出质股权' },
  9: { type: 7, name: '向该企业采购服务' },
  10: { type: 7, name: '向该企业提供服务' },
  11: { type: 5, name: '股东' },
  12: { type: 5, name: '被投资' },
  13: { type: 6, name: '任职' },
} as const

export interface Relation {
  other: Named
  kind: keyof typeof relationKinds
  /** What the relation is based on: exactly one of these fields is set. */
  case?: Case
  record?: RiskRecord
  share?: Share
  post?: Post
  deal?: Deal
}

const suits = (enterprise: Enterprise) =>
  casesOf(enterprise, false).flatMap(suit =>
    opponentsOf(suit, enterprise).map((other): Relation => ({
      other,
      kind: suit.plaintiffs.includes(enterprise) ? 1 : 2,
      case: suit,
    })),
  )

const restrictions = (enterprise: Enterprise) =>
  casesOf(enterprise, false)
    .filter(({ kinds }) => kinds.includes('restrictHighconsumption'))
    .flatMap((suit): Relation[] => {
      const record = courtRecord(suit, 'restrictHighconsumption')
      const applicant = applicantOf(record)
      if (applicant === enterprise) return [{ other: suit.debtor!, kind: 3, record }]
      return applicant && suit.debtor === enterprise ? [{ other: applicant, kind: 4, record }] : []
    })

const pledges = (enterprise: Enterprise) =>
  recordsOf(enterprise, 'equityPledge').flatMap((record): Relation[] => {
    if (record.pledgor === enterprise) return [{ other: record.pledgee, kind: 7, record }]
    return record.pledgee === enterprise ? [{ other: record.pledgor, kind: 8, record }] : []
  })

const deals = (side: Side, kind: Relation['kind']) => (enterprise: Enterprise) =>
  tradesWith(enterprise, side).flatMap(trade =>
    dealsOf(trade).map((deal): Relation => ({ other: partnerIn(trade, side), kind, deal })),
  )

const sources: ((enterprise: Enterprise) => Relation[])[] = [
  suits,
  restrictions,
  enterprise =>
    recordsOf(enterprise, 'administrativePenalty').map(record => ({ other: record.authority, kind: 6, record })),
  pledges,
  enterprise => sharesOf(enterprise).map(share => ({ other: share.holder, kind: 11, share })),
  enterprise => sharesHeldBy(enterprise).map(share => ({ other: share.enterprise, kind: 12, share })),
  enterprise => postsOf(enterprise).map(post => ({ other: post.holder, kind: 13, post })),
  deals(2, 9),
  deals(1, 10),
]

/**
 * The enterprises, authorities and persons that are related to an enterprise. Those with the most relations come first.
 * The only person in the list is the legal representative: the app sends no id for persons, so the server couldn't tell
 * two persons apart.
 */
export const relationsOf = remembered((enterprise: Enterprise) => {
  const { bare, bank } = notable()
  if (enterprise === bare || enterprise.parent === bank) return []
  const relations = sources
    .flatMap(source => source(enterprise))
    .filter(({ other }) => (isHuman(other) ? other === representativeOf(enterprise) : idOf(other)))
  return [...groupBy(relations, ({ other }) => other)]
    .map(([other, relations]) => ({ other, relations }))
    .sort((a, b) => b.relations.length - a.relations.length)
})
