/*
 * Answers requests about an enterprise's disputes with competitors and with trading partners.
 * `suitList` groups the disputes into rows and `caseList` lists the cases behind them. Both take
 * the source of the disputes as an argument, so they serve competition and trade alike. The fields
 * of a grouped row have the same names as the keys of `filters`, so a row sent back as a request
 * finds just its own cases. Trading partners have a separate list, which `partnersOf` builds and
 * `partners` filters and counts.
 */
import { about, type Answers } from '../answers.ts'
import { competitorsOf } from '../data/business/competitors.ts'
import { dealsOf, partnerIn, tradesWith } from '../data/business/trade.ts'
import { groupBy, remembered } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { competitionDisputesOf, tradeDisputesOf, type Dispute } from '../data/risks/disputes.ts'
import { byField, facet, matching, pageOf, type Filters } from '../lists.ts'
import { coded, named, riskList } from './riskList.ts'
import { caseRow } from './riskRows.ts'

const datalist = '/vqr/api/v1/datalist'

/**
 * The keys are the names of the request fields. Renaming one here without renaming it in the rows
 * of `suitList` would break the step from a row to its cases.
 */
const filters: Filters<Dispute> = {
  partyTypeCode: byField('role'),
  cooperationIdentity: byField('identity'),
  brief: ({ suit }, brief) => suit.brief === brief,
  // This and the next filter do the same under two names, because the two lists name the other
  // party differently.
  competePid: ({ other }, pid) => other.pid === pid,
  cooperaPid: ({ other }, pid) => other.pid === pid,
}

type DisputesOf = (enterprise: Enterprise) => Dispute[]

/**
 * Sums up an enterprise's disputes. Example: the enterprise has sued the same competitor five times over a trademark.
 * This is one row with the number 5. Rows with the highest numbers come first.
 */
const suitList = (disputesOf: DisputesOf, otherField: 'competePid' | 'cooperaPid') =>
  about((enterprise, asked) => {
    // Disputes share a row only if the other party, the cause, the role and the identity are all
    // equal. A missing identity becomes an empty part of the key. Example: an enterprise that is
    // plaintiff in two cases and defendant in one, against the same competitor over the same
    // cause, gets two rows, with the numbers 2 and 1.
    const rows = groupBy(matching(disputesOf(enterprise), asked, filters), ({ other, suit, role, identity }) =>
      [other.number, suit.brief, role, identity].join(),
    )
    // The sort is stable: groups of equal size stay in the order in which they were first met.
    const sorted = [...rows.values()].sort((a, b) => b.length - a.length)
    // The disputes of a group agree in all the fields shown, so the first one can stand for them.
    // It is split off from `more`, hence the `1 +`: five disputes are 1 + 4.
    return pageOf(sorted, asked, ([{ other, suit, role, identity }, ...more]) => ({
      pid: enterprise.pid,
      partyTypeCode: role,
      cooperationIdentity: identity,
      [otherField]: other.pid,
      partyName: other.name,
      logo: other.logo,
      brief: suit.brief,
      competeCount: 1 + more.length,
    }))
  })

/**
 * Uses the same filters as `suitList`, so the number of cases agrees with `competeCount` in the
 * row.
 */
const caseList = (disputesOf: DisputesOf) =>
  about((enterprise, asked) =>
    pageOf(matching(disputesOf(enterprise), asked, filters), asked, ({ suit }) => caseRow(suit, enterprise)),
  )

/**
 * The keys are also the sides that `tradesWith` takes: 1 for suppliers, 2 for customers.
 */
const identities = { 1: '供应商', 2: '客户' }

/** An enterprise's suppliers and customers that have a profile, those with the most disputes first. */
const partnersOf = remembered((enterprise: Enterprise) => {
  // Notes the side with each trade, because `partnerIn` needs it below to tell which end of the
  // trade is the partner.
  const trades = ([1, 2] as const).flatMap(side => tradesWith(enterprise, side).map(trade => ({ side, trade })))
  // The key is the enterprise object itself. The lookup below only works because it uses the same
  // object, not a copy.
  const disputes = groupBy(tradeDisputesOf(enterprise), ({ other }) => other)
  // Groups by partner, so one that both supplies and buys, with one trade each way, becomes a
  // single entry with `sides` [1, 2]. In `years`, a deal without a date adds nothing, and several
  // deals in one year add that year once.
  return [...groupBy(trades, ({ trade, side }) => partnerIn(trade, side))]
    .filter(([partner]) => partner.pid)
    .map(([partner, own]) => ({
      partner,
      sides: own.map(({ side }) => side),
      years: [...new Set(own.flatMap(({ trade }) => dealsOf(trade)).flatMap(({ date }) => date?.slice(0, 4) ?? []))],
      disputes: disputes.get(partner)?.length ?? 0,
    }))
    .sort((a, b) => b.disputes - a.disputes)
})

const partners = riskList({
  rowsOf: party => partnersOf(party as Enterprise),
  menus: {
    // A partner on both sides counts under both options, so these counts can add up to more than
    // the number of partners.
    cooperateType: ({ sides }) => coded(identities, ...sides),
    courtYear: ({ years }) => years.flatMap(named),
    // Only asks whether there are disputes at all: 3 disputes give option 1, none give option 0.
    cooperateDispute: ({ disputes }) => coded({ 0: '无合作纠纷', 1: '有合作纠纷' }, disputes ? 1 : 0),
  },
  textOf: ({ partner }) => partner.name,
})

/**
 * In the list of partners, a capital or staff of 0 is sent as null, and the currency is left out
 * together with the capital. The statistics take their total and their menus from the same request
 * as that list, so the numbers fit its rows.
 */
export const disputeAnswers: Answers = {
  [`GET ${datalist}/getRiskCompeteBriefList`]: about(enterprise => {
    // One entry per dispute, so `totalCount` counts disputes. `competitorCount` comes from the
    // competitors instead and doesn't depend on whether there are disputes with them.
    const cases = competitionDisputesOf(enterprise).map(({ suit }) => suit)
    return {
      totalCount: cases.length,
      competitorCount: competitorsOf(enterprise).length,
      list: facet(cases, 'brief').map(bucket => ({ brief: bucket.statisticName, briefCount: bucket.statisticCount })),
    }
  }),
  [`POST ${datalist}/getRiskCompeteList`]: suitList(competitionDisputesOf, 'competePid'),
  [`POST ${datalist}/getRiskCompeteCaseList`]: caseList(competitionDisputesOf),

  [`GET ${datalist}/getRiskCooperaDisputeStat`]: about(enterprise => ({
    totalCount: tradeDisputesOf(enterprise).length,
  })),
  [`POST ${datalist}/getRiskCooperaList`]: suitList(tradeDisputesOf, 'cooperaPid'),
  [`POST ${datalist}/getRiskCooperaCaseList`]: caseList(tradeDisputesOf),

  [`POST ${datalist}/getRiskCooperaPartnerList`]: about((enterprise, asked) =>
    pageOf(partners.rows(enterprise, asked), asked, ({ partner, sides, disputes }) => ({
      cooperaPid: partner.pid,
      cooperaName: partner.name,
      imgUrl: partner.logo,
      industryFirstCode: partner.industry[0].code,
      industryFirstName: partner.industry[0].name,
      entNameTypeList: sides.map(side => ({ statisticName: identities[side] })),
      cooperateDispute: disputes,
      regCap: partner.capital || null,
      regCapCur: partner.capital ? '万人民币' : null,
      dom: partner.place.provinceName,
      participants: partner.staff || null,
    })),
  ),
  [`POST ${datalist}/getRiskCooperaPartnerStat`]: about((enterprise, asked) => ({
    totalCount: partners.rows(enterprise, asked).length,
    cooperaTypeCountStat: partners.buckets('cooperateType', enterprise, asked),
    cooperaYearCountStat: partners.buckets('courtYear', enterprise, asked),
    cooperaTrueCountStat: partners.buckets('cooperateDispute', enterprise, asked),
  })),
}
