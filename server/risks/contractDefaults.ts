/*
 * Answers requests about broken contracts: a summary for an enterprise, its cases, the partners
 * who suffered, and the enterprises in which it holds shares. The cases come from `defaultsOf` and
 * `suspectedDefaultsOf`, and most answers are shaped from them by `defaultRow`, `partnersOf` or
 * `summaryOf`. A client takes a partner's id from the partner list and sends it back as
 * `promisePid` to get that partner's cases.
 */
import { about, type Answers } from '../answers.ts'
import { groupBy, remembered, sumOf } from '../data/dice.ts'
import { notable, type Enterprise } from '../data/enterprises.ts'
import { fromYuan, twoDecimals } from '../data/numbers.ts'
import { idOf, isEnterprise, isParty } from '../data/parties.ts'
import type { Case } from '../data/risks/cases.ts'
import { defaultsOf, suspectedDefaultsOf } from '../data/risks/disputes.ts'
import { sharesHeldBy } from '../data/shares.ts'
import { pageOf } from '../lists.ts'
import { caseRow } from './riskRows.ts'

const datalist = '/vqr/api/v1/datalist'

/**
 * Adds up the claims of the cases in yuan. Rounding happens once, after the sum.
 */
const yuanOf = (cases: Case[]) => twoDecimals(sumOf(cases, ({ amount }) => amount))

/**
 * Used for the enterprise itself and again for each enterprise in which it holds shares, so both
 * places show the same figures.
 */
const summaryOf = remembered((enterprise: Enterprise) => ({
  promiseCount: defaultsOf(enterprise).length,
  involvedAmount: fromYuan(yuanOf(defaultsOf(enterprise))),
}))

/** The row of a case about a breach of contract. Until there is a judgment, the whole claim counts as unpaid. */
function defaultRow(suit: Case, enterprise: Enterprise) {
  const { caseName, partyTypeList, referenceNoList } = caseRow(suit, enterprise)
  // A pending claim of 80,000 is shown as 80,000. After a judgment only the unpaid part counts,
  // and if that is 0 the field below becomes null instead of showing a zero.
  const open = suit.outcome === 'pending' ? suit.amount : suit.unpaid
  // Of all the numbers of the case only the first is sent.
  return { caseName, partyTypeList, unperformPart: open || null, referenceNo: referenceNoList[0] }
}

/**
 * The plaintiffs in the current contract cases that the enterprise has lost, wholly or in part, each with their cases.
 * Plaintiffs without an id are missing.
 */
const partnersOf = remembered((enterprise: Enterprise) => {
  // A case with several plaintiffs gives one claim for each of them, with its full amount. If two
  // partners sue together for 50,000, each is listed with 50,000, so the partners' amounts can add
  // up to more than the summary of the enterprise.
  const claims = defaultsOf(enterprise).flatMap(suit =>
    suit.plaintiffs.filter(isParty).map(partner => ({ partner, suit })),
  )
  // Claims are grouped by the partner object itself, so two partners who merely share a name stay
  // apart.
  return [...groupBy(claims, ({ partner }) => partner)].map(([partner, own]) => ({
    partner,
    cases: own.map(({ suit }) => suit),
  }))
})

/** The enterprises in which this one holds at least 5 %. The one that has broken the most contracts comes first. */
const relatedOf = (holder: Enterprise) =>
  sharesHeldBy(holder)
    .filter(({ percent }) => percent >= 5)
    .map(({ enterprise, percent }) => ({
      pid: enterprise.pid,
      entName: enterprise.name,
      imgUrl: enterprise.logo,
      industryFirstCode: enterprise.industry[0].code,
      insto: percent,
      ...summaryOf(enterprise),
    }))
    .sort((a, b) => b.promiseCount - a.promiseCount)

/**
 * The bare sample enterprise does not get its summary from `summaryOf`: its count is the text
 * `null` and its amount a real null, so a client cannot count on a number there. The list of
 * related enterprises needs no row function, because `relatedOf` already returns finished rows.
 */
export const contractDefaultAnswers: Answers = {
  [`GET ${datalist}/getRiskNoPromiseSummary`]: about(enterprise =>
    enterprise === notable().bare ? { promiseCount: 'null', involvedAmount: null } : summaryOf(enterprise),
  ),

  [`POST ${datalist}/getRiskNoPromiseList`]: about((enterprise, asked) =>
    pageOf(defaultsOf(enterprise), asked, suit => defaultRow(suit, enterprise)),
  ),

  [`POST ${datalist}/getRiskNoSuspectedList`]: about((enterprise, asked) =>
    pageOf(suspectedDefaultsOf(enterprise), asked, suit => {
      // Suspected cases have the row of a confirmed one, with the roles of the party added as one
      // text beside the list.
      const row = defaultRow(suit, enterprise)
      return { ...row, partyType: row.partyTypeList.join(',') }
    }),
  ),

  [`POST ${datalist}/getRiskNoPromisePartnerList`]: about((enterprise, asked) =>
    pageOf(partnersOf(enterprise), asked, ({ partner, cases }) => ({
      pid: enterprise.pid,
      partyTypeCode: 2,
      promisePid: idOf(partner),
      partyName: partner.name,
      ...(isEnterprise(partner) && { imgUrl: partner.logo || ' ', industryFirstCode: partner.industry[0].code }),
      involvedAmount: yuanOf(cases),
    })),
  ),

  [`POST ${datalist}/getRiskNoProPartCaseList`]: about((enterprise, asked) => {
    // The id is compared with the one that the partner list sent as `promisePid`. An unknown id
    // gives an empty page.
    const found = partnersOf(enterprise).find(({ partner }) => idOf(partner) === asked.promisePid)
    return pageOf(found?.cases ?? [], asked, suit => caseRow(suit, enterprise))
  }),

  [`GET ${datalist}/getRiskNoPromReleSummary`]: about(enterprise => {
    const related = relatedOf(enterprise)
    // The total counts all related enterprises, the list only those with a broken contract. Six
    // holdings of which two have broken contracts give a total of 6 and a list of 2.
    return {
      totalCount: related.length,
      list: related.filter(({ promiseCount }) => promiseCount).map(({ pid, entName }) => ({ pid, entName })),
    }
  }),

  [`POST ${datalist}/getRiskNoPromReleList`]: about((enterprise, asked) => pageOf(relatedOf(enterprise), asked)),
}
