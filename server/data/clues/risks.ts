// Property clues from court cases and risk records.
import { daysAgo } from '../dates.ts'
import { fromYuan } from '../numbers.ts'
import type { Party } from '../parties.ts'
import { casesOf, numberOf, type Case } from '../risks/cases.ts'
import { factsOf, recordId, recordsOf } from '../risks/riskRecords.ts'
import type { FactsOf, RiskRecord, SampleKind, StubOf } from '../risks/riskRecords.ts'
import type { ClueCode } from './codes.ts'
import { firstViewsOf, name, names, sum, text, type Line, type Source } from './views.ts'

/**
 * Both `ofKind` and `suits` pass this to `firstViewsOf`. Records and cases store their age in
 * days, so the date is worked out when the views are made.
 */
const date = ({ days }: { days: number }) => daysAgo(days)

/**
 * How the records of one kind become clues. `codes` may list several clue types, and a record
 * gives one clue for each type that takes it.
 */
interface Telling<Kind extends SampleKind> {
  /** For each type of clue, whether a record becomes such a clue. The record can be a current or a past one. */
  codes: { [Code in ClueCode]?: (record: StubOf<Kind>, party: Party) => boolean }
  /**
   * In 10,000 yuan, as `View.amount` requires, so sums kept in yuan go through `fromYuan` first.
   * Without this function the amount is 0, which means unknown.
   */
  amount?: (record: StubOf<Kind>) => number
  lines: (facts: FactsOf<Kind>) => Line[]
}

/**
 * Makes a source from a kind's rules. The records are filtered and cut when the source is called,
 * but the lines are only built when a view's `tell` is called.
 */
const ofKind =
  <Kind extends SampleKind>(kind: Kind, { codes, amount, lines }: Telling<Kind>): Source =>
  party => {
    // `firstViewsOf` reads just the first 30 rows, so the newest must lead. Without the sort, old
    // current records could push out newer past ones.
    const records = [...recordsOf(party, kind), ...recordsOf(party, kind, true)].sort((a, b) => a.days - b.days)
    const tell = (record: StubOf<Kind>) => ({
      content: lines(factsOf(record as RiskRecord<Kind>)),
      jump: { id: recordId(record) },
    })
    // Object keys are strings, hence `Number(code)`. Filtering comes before the cut, so each type
    // of clue can have 30 records of its own.
    return Object.entries(codes).flatMap(([code, takes]) => {
      const taken = records.filter(record => takes(record, party))
      return firstViewsOf(Number(code) as ClueCode, taken, { date, amount, tell })
    })
  }

const isCurrent = ({ past }: RiskRecord) => !past
const isPast = ({ past }: RiskRecord) => past
const atIssue = (record: { case: Case }) => fromYuan(record.case.amount)
const atCourt = ({ referenceNo, court }: FactsOf<'executor'>) => [text('案号', referenceNo), text('执行法院', court)]

/**
 * Suits come from `casesOf` instead of the risk records, so they need their own rule. The two
 * sides are filtered separately, each under its own code.
 */
const suits: Source = party => {
  const rule = {
    date,
    amount: ({ amount }: Case) => fromYuan(amount),
    tell(suit: Case) {
      const associatedNo = numberOf(suit, suit.stages[0])
      const sides = [names('原告', suit.plaintiffs), names('被告', suit.defendants)]
      return {
        content: [text('案号', associatedNo), text('案由', suit.brief), ...sides, sum('涉案金额', suit.amount, '元')],
        jump: { associatedNo },
      }
    },
  }
  // Nothing sorts the cases here, so `casesOf` has to return the newest first.
  const as = (side: 'plaintiffs' | 'defendants') => casesOf(party, false).filter(suit => suit[side].includes(party))
  return [...firstViewsOf(120301, as('plaintiffs'), rule), ...firstViewsOf(120403, as('defendants'), rule)]
}

export const riskSources = [
  ofKind('equityfreeze', {
    codes: {
      // A past freeze falls under 100203 if the party is the debtor and under 100206 otherwise. A
      // current one is 120202 in either role, so no freeze counts twice.
      100203: (freeze, party) => freeze.past && freeze.case.debtor === party,
      100206: (freeze, party) => freeze.past && freeze.case.debtor !== party,
      120202: isCurrent,
    },
    // The lower of the frozen amount and the amount at issue: 300 frozen in a case about 200 gives
    // 200. `Infinity` lets the case's amount win when no frozen amount is known.
    amount: freeze => Math.min(freeze.case.frozen?.amount ?? Infinity, atIssue(freeze)),
    // The enterprise's line is left out when there is none, because `name` can't take a missing
    // value.
    lines: facts => [
      name('被执行人', facts.debtor),
      ...(facts.enterprise ? [name('标的企业', facts.enterprise)] : []),
      ...atCourt(facts),
      sum('股权数额', facts.frozenAmount, '万元'),
    ],
  }),
  ofKind('equityPledge', {
    codes: {
      // Role and status together pick at most one of the four codes. `past` plays no part here,
      // and a record with another status gives no clue.
      100204: ({ pledgor, status }, party) => pledgor === party && status === 2,
      120203: ({ pledgor, status }, party) => pledgor === party && status === 1,
      120204: ({ pledgor, status }, party) => pledgor !== party && status === 1,
      120205: ({ pledgor, status }, party) => pledgor !== party && status === 2,
    },
    // Already in 10,000 yuan, as the unit in the last line shows, so it isn't converted.
    amount: ({ amount }) => amount,
    lines: ({ title, pledgor, pledgee, enterprise, amount }) => [
      text('登记编号', title),
      name('出质人', pledgor),
      name('质权人', pledgee),
      name('标的企业', enterprise),
      sum('出质股权数额', amount, '万元'),
    ],
  }),
  ofKind('dishonestExecutor', {
    codes: { 110401: isCurrent, 120402: isPast },
    amount: ({ case: { unpaid } }) => fromYuan(unpaid),
    lines: facts => [...atCourt(facts), text('失信行为', facts.conduct)],
  }),
  ofKind('executor', {
    codes: { 110404: isCurrent, 120404: isPast },
    amount: atIssue,
    lines: facts => [...atCourt(facts), sum('执行标的', facts.amount, '元')],
  }),
  ofKind('judicialAuction', {
    codes: { 100401: isCurrent },
    // The price is only in the facts, so they are needed as soon as the views are made, not just
    // in `tell`.
    amount: auction => fromYuan(factsOf(auction).price),
    lines: ({ object, court, price }) => [
      text('拍卖标的', object),
      text('处置法院', court),
      sum('起拍价', price, '元'),
    ],
  }),
  ofKind('restrictHighconsumption', {
    codes: { 110402: isCurrent },
    lines: facts => [name('限消对象', facts.debtor), ...atCourt(facts)],
  }),
  ofKind('administrativePenalty', {
    codes: { 110403: isCurrent },
    amount: ({ amount }) => fromYuan(amount),
    lines: ({ title, type, authority, amount }) => [
      text('决定文书号', title),
      text('处罚事由', type),
      text('处罚单位', authority),
      sum('罚款金额', amount, '元'),
    ],
  }),
  ofKind('taxArrears', {
    codes: { 110405: isCurrent },
    amount: arrears => fromYuan(factsOf(arrears).balance),
    lines: ({ title, authority, balance }) => [
      text('欠税税种', title),
      text('发布单位', authority),
      sum('欠税余额', balance, '元'),
    ],
  }),
  suits,
]
