// What authorities have recorded about an enterprise, such as penalties, tax arrears and pledges. The records here have
// no texts yet: `regulatoryFacts.ts` adds them.
import { Dice, groupBy, once } from '../dice.ts'
import { companies, fundCount, notable, type Enterprise } from '../enterprises.ts'
import { twoDecimals } from '../numbers.ts'
import { isParty, representativeOf, type Party, type Stranger } from '../parties.ts'
import { isPerson } from '../people.ts'
import { recordCount } from '../records.ts'
import { sharesOf, type Share } from '../shares.ts'
import { isBlameless, mayBeDrawnIn } from './litigants.ts'
import { ownedSource, stubsOf } from './ownedRecords.ts'
import type { RiskRecord, Source } from './riskRecords.ts'

/**
 * Keyed by full name, so all enterprises of a city share one object for each office.
 */
const authorities = new Map<string, Stranger>()

/** A local authority, such as "杭州市市场监督管理局" for an enterprise in Hangzhou. It has an id, but no profile. */
export function authorityAt({ place }: Enterprise, office = '市场监督管理局') {
  // The brackets matter: without them, a city's name would be used without the office.
  const name = (place.cityName || place.provinceName) + office
  // The name seeds the dice, so the id doesn't depend on which enterprise asks first.
  if (!authorities.has(name)) authorities.set(name, { name, isCompany: 1, id: `${new Dice(name).hex(26)}ffffff` })
  return authorities.get(name)!
}

export const lenderAt = ({ place }: Enterprise, dice: Dice): Stranger => ({
  name:
    place.short + dice.pick(['汇通小额贷款有限公司', '恒信融资担保有限公司', '农村信用合作联社', '金桥典当有限公司']),
  isCompany: 1,
})

/** The legal representative of the record's owner, if the record names this person too. Otherwise undefined. */
function answerable({ owner, number }: RiskRecord, dice: Dice) {
  const person = representativeOf(owner)
  // At the sample debtor, records 0 and 1 of every three name the person. Elsewhere it is a 15
  // percent chance, and enterprises that may not be picked for other records never name anyone.
  const isNamed = owner === notable().debtor ? number % 3 < 2 : mayBeDrawnIn(owner, 0) && dice.chance(0.15)
  // A record that names a person also enters this person's lists, so the one whose profile must
  // stay empty is left out.
  return person && isNamed && !isBlameless(person) ? person : undefined
}

/**
 * The exponent is drawn evenly, not the sum, so small sums are as common as large ones. Powers 3
 * to 5.5 give 1000 to about 316,000 yuan, with about 17,800 in the middle.
 */
const yuan = (dice: Dice, fromPower: number, toPower: number) => 10 ** (fromPower + dice.next() * (toPower - fromPower))

export const penaltyResults = { 1: '警告', 2: '罚款', 3: '没收违法所得', 4: '责令停产停业' }

// prettier-ignore
const offences = [
  { office: '市场监督管理局', mark: '市监', type: '发布虚假广告', law: '广告法' },
  { office: '市场监督管理局', mark: '市监', type: '销售不合格产品', law: '产品质量法' },
  { office: '生态环境局', mark: '环', type: '超标排放污染物', law: '大气污染防治法' },
  { office: '应急管理局', mark: '应急', type: '未开展安全生产培训', law: '安全生产法' },
  { office: '消防救援支队', mark: '消', type: '占用疏散通道', law: '消防法' },
]

const penalties = (owner: Enterprise) =>
  stubsOf(owner, 'administrativePenalty', { atDebtor: [24, 8] }, (record, dice) => {
    // Office, mark and law are drawn as one, so the authority, the title and the legal basis of a
    // penalty agree.
    const offence = dice.pick(offences)
    const result = dice.pick([1, 2, 2, 2, 3, 4] as const)
    // `ownedSource` looks for the name `representative` to list the record at the person too.
    // Fines are rounded to hundreds, so 17,783 becomes 17,800.
    return {
      offence,
      authority: authorityAt(owner, offence.office),
      result,
      /** The fine in yuan. */
      amount: result === 1 ? 0 : Math.round(yuan(dice, 3, 5.5) / 100) * 100,
      representative: answerable(record, dice),
    }
  })

/**
 * The keys must match those of `anomalyTexts`, which has the full wording.
 */
export const anomalyReasons = {
  1: '未按期公示年报',
  2: '未按期公示有关信息',
  3: '公示信息弄虚作假',
  4: '登记住所无法联系',
}

/**
 * The remainder keeps ordinary enterprises at three or fewer records in each list: a `recordCount`
 * of 10 gives 2.
 */
const anomalies = (owner: Enterprise) =>
  stubsOf(
    owner,
    'businessAnomaly',
    { atDebtor: [13, 5], count: (owner, theme) => recordCount(owner, theme) % 4 },
    (_, dice) => ({ reason: dice.pick([1, 1, 2, 3, 4, 4] as const) }),
  )

/**
 * The count is 0 or 1. `theme` is part of the seed, so current and past records are decided
 * separately.
 */
const seriousViolations = (owner: Enterprise) =>
  stubsOf(
    owner,
    'seriousLllegality',
    { atDebtor: [11, 3], count: ({ number }, theme) => +new Dice(theme, number).chance(0.05) },
    () => ({}),
  )

const taxViolations = (owner: Enterprise) =>
  stubsOf(owner, 'taxViolations', { atDebtor: [18] }, (record, dice) => ({ representative: answerable(record, dice) }))

/**
 * Records 3, 8, 13 and so on have no new debt, only the balance that the facts add.
 */
const taxArrears = (owner: Enterprise) =>
  stubsOf(owner, 'taxArrears', { atDebtor: [15, 6] }, ({ number }, dice) => ({
    /** The tax that is newly owed, in yuan. */
    amount: number % 5 === 3 ? 0 : twoDecimals(yuan(dice, 2.5, 5.5)),
  }))

const mortgages = (owner: Enterprise) =>
  stubsOf(owner, 'chattelMortgage', { atDebtor: [14, 4] }, (_, dice) => ({
    /** The secured claim in 10,000 yuan. */
    amount: dice.whole(2, 300) * 5,
  }))

/**
 * Seeded by the enterprise alone, so `liquidations` and `noticeCount` get the same answer and an
 * ordinary enterprise never has both kinds of record.
 */
const isLiquidated = (owner: Enterprise) =>
  [2, 3].includes(owner.status) && new Dice('liquidation', owner.number).chance(0.5)

/** Wraps a function that makes records of closing down, so that the sample bank, which is in business, has none. */
const windingUp = <Stub>(make: (owner: Enterprise) => Stub[]) => {
  // The count rules don't reach the bank, as `countOf` uses `recordCount` for it, so it has to be
  // stopped here.
  return (owner: Enterprise) => (owner === notable().bank ? [] : make(owner))
}

const liquidations = windingUp(owner =>
  stubsOf(owner, 'liquidation', { atDebtor: [1], count: owner => +isLiquidated(owner) }, () => ({})),
)

/**
 * One notice for an even number, two for an odd one.
 */
const noticeCount = (owner: Enterprise) => (owner.status === 3 && !isLiquidated(owner) ? 1 + (owner.number % 2) : 0)

const simpleNotices = windingUp(owner =>
  stubsOf(owner, 'simpleNotice', { atDebtor: [12], count: noticeCount }, () => ({})),
)

export const pledgeStates = { 1: '有效', 2: '无效' }

/** The shares in an enterprise that can be pledged. For the sample's bank, these are only shares that persons own. */
function pledgeableShares(owner: Enterprise) {
  const isBank = owner === notable().bank
  if (!isBank && !mayBeDrawnIn(owner, 0)) return []
  // A pledge also shows up in the pledgor's lists, so a holder must be one that may get such
  // records.
  return sharesOf(owner).filter(({ holder }) =>
    isPerson(holder) ? !isBlameless(holder) : !isBank && mayBeDrawnIn(holder, 0),
  )
}

function pledgedShare({ owner, number }: RiskRecord, shares: Share[], dice: Dice) {
  const { bank, debtor } = notable()
  // The bank's pledges go through its shares in turn: with three shares, records 0, 3 and 6 use
  // the first.
  if (owner === bank) return shares[number % shares.length]
  // Three of four pledges at the sample debtor are of the representative's own share. If there is
  // none, the share is drawn.
  const own = owner === debtor && number % 4 < 3 && shares.find(({ holder }) => holder === representativeOf(owner))
  return own || dice.pick(shares)
}

function pledgeeOf({ owner, days }: RiskRecord, pledgor: Party, dice: Dice) {
  const { bank, full } = notable()
  const investor = companies()[dice.whole(0, fundCount - 1)]
  // Nobody is a pledgee of their own shares or of shares in themselves, and the investor must be
  // at least as old as the pledge.
  const fits = owner !== bank && investor !== owner && investor !== pledgor && mayBeDrawnIn(investor, days)
  return fits && dice.chance(owner === full || pledgor === full ? 0.5 : 0.1) ? investor : lenderAt(owner, dice)
}

function pledges(owner: Enterprise) {
  const shares = pledgeableShares(owner)
  // Without this, the steps below would read the holder of a share that doesn't exist. It also
  // overrides the fixed count of the debtor.
  if (!shares.length) return []
  return stubsOf(owner, 'equityPledge', { atDebtor: [20, 6] }, (record, dice) => {
    const share = pledgedShare(record, shares, dice)
    // The amount is 5 to 100 percent of the share, rounded down so that it never exceeds it: 37
    // percent of 333 is 123.21. Past pledges are invalid, and so are current ones numbered 1, 4, 7
    // and so on.
    return {
      pledgor: share.holder,
      pledgee: pledgeeOf(record, share.holder, dice),
      /** In 10,000 yuan. */
      amount: Math.floor(share.amount * dice.whole(5, 100)) / 100,
      status: (record.past || record.number % 3 === 1 ? 2 : 1) as keyof typeof pledgeStates,
    }
  })
}

export type Pledge = ReturnType<typeof pledges>[number]

/** A pledge is in the lists of the enterprise whose shares are pledged, of the pledgor and of the pledgee. */
function pledgeSource(): Source<Pledge> {
  const owned = ownedSource(pledges)
  // Built on first use, as it needs the pledges of all companies. Lenders that are mere strangers
  // have no lists and are dropped.
  const bySide = once(() => {
    const all = owned.all()
    const lent = all.filter(({ pledgee }) => isParty(pledgee))
    return [groupBy(all, ({ pledgor }) => pledgor), groupBy(lent, ({ pledgee }) => pledgee as Party)]
  })
  // Only `at` is replaced; `one` and `all` still find each pledge once, through its owner.
  return { ...owned, at: party => [...owned.at(party), ...bySide().flatMap(side => side.get(party) ?? [])] }
}

export const regulatorySources = {
  administrativePenalty: ownedSource(penalties),
  businessAnomaly: ownedSource(anomalies),
  seriousLllegality: ownedSource(seriousViolations),
  taxViolations: ownedSource(taxViolations),
  taxArrears: ownedSource(taxArrears),
  chattelMortgage: ownedSource(mortgages),
  equityPledge: pledgeSource(),
  liquidation: ownedSource(liquidations),
  simpleNotice: ownedSource(simpleNotices),
}

export type RegulatoryKind = keyof typeof regulatorySources
/**
 * Derived from the sources, so a value added to a stub is known to the functions that write its
 * texts.
 */
export type Regulatory<Kind extends RegulatoryKind> = ReturnType<(typeof regulatorySources)[Kind]['all']>[number]
