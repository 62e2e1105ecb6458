/*
 * Answers requests about the competitors of an enterprise: a filtered page of rivals with counts
 * by kind of competition, counts by province, and the records behind one kind. All of them start
 * from `rivalsOf`, which pairs a competitor with the kinds in which it competes. A sifter turns
 * these pairs into rows and menu counts, while the details answer picks one pair and one kind and
 * calls the matching builder in `evidence`.
 */
import { about, type Answers } from '../answers.ts'
import { certificates } from '../data/business/certificates.ts'
import {
  casesAgainst,
  competitionKinds,
  competitionWith,
  competitorsOf,
  type CompetitionKind,
} from '../data/business/competitors.ts'
import { tenders } from '../data/business/tenders.ts'
import { remembered } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { legalRepresentative } from '../data/people.ts'
import { pageOf } from '../lists.ts'
import { coded } from '../risks/riskList.ts'
import { caseRow } from '../risks/riskRows.ts'
import { option, sifter } from '../sifter.ts'
import { info, withId } from './common.ts'

const rivalsOf = remembered((enterprise: Enterprise) =>
  competitorsOf(enterprise).map(other => ({ other, kinds: competitionWith(enterprise, other) })),
)

type Rival = ReturnType<typeof rivalsOf>[number]

const { rows, buckets } = sifter<Rival>({
  rowsOf: rivalsOf,
  menus: {
    // The types of all kinds are passed on, so one rival can fall under several options of this
    // menu.
    statType: ({ kinds }) => coded(competitionKinds, ...kinds.map(({ type }) => type)),
    dom: ({ other: { place } }) => option(place.provinceCode, place.provinceName),
  },
  textOf: ({ other }) => [other.name, legalRepresentative(other).name],
})

/**
 * A rival without any kind of competition gets only the first four fields: `kinds.length` is then
 * 0, and spreading 0 adds nothing.
 */
const rivalRow = ({ other, kinds }: Rival) => ({
  competitorPid: other.pid,
  entName: other.name,
  imgUrl: other.logo,
  industryFirstCode: other.industry[0].code,
  ...(kinds.length && {
    legalPerson: legalRepresentative(other).name,
    regCap: other.capital || null,
    esDate: other.established,
    statCountBo: kinds,
  }),
})

/**
 * For each kind of competition, the records that show how two enterprises compete, such as their lawsuits against each
 * other.
 */
const evidence: Record<CompetitionKind, (other: Enterprise, enterprise: Enterprise) => object[]> = {
  // The builder's parameters have the rival first, but `casesAgainst` is called with the
  // enterprise first.
  1: (other, enterprise) =>
    casesAgainst(enterprise, other).map(suit => {
      // These three fields are taken out of the row because they are sent under other names.
      const { partyTypeList, referenceNoList, caseProcedure, ...row } = caseRow(suit, enterprise)
      return { ...row, caseIdentity: partyTypeList, referenceNo: referenceNoList, latestCaseProcess: caseProcedure }
    }),
  // An amount gets its unit only if there is one: 120 becomes 120万元, while a falsy amount is
  // passed on unchanged.
  2: other =>
    tenders.of(other).map(({ id, projectId, name, buyer, amount, place, date }) => ({
      id,
      projectId,
      projectName: name,
      entName: buyer?.entName,
      biddingAm: amount && `${amount}万元`,
      provinceArea: place?.provinceName,
      pubDate: date,
    })),
  // These records consist of nothing but ids: for a rival with number 7 they are 7-0, 7-1 and 7-2.
  3: other => [0, 1, 2].map(number => ({ id: `${other.number}-${number}` })),
  4: other => certificates.of(other).map(withId),
}

export const competitorAnswers: Answers = {
  [`POST ${info}/selectCompetitorStatsList`]: about((enterprise, asked) => ({
    bos: pageOf(rows(enterprise, asked), asked, rivalRow),
    statCountBo: buckets(enterprise, asked, 'statType').map(({ statisticName, statisticValue, statisticCount }) => ({
      desc: statisticName,
      type: statisticValue,
      count: statisticCount,
    })),
  })),

  [`POST ${info}/selectStatDom`]: about((enterprise, asked) => buckets(enterprise, asked, 'dom')),

  [`POST ${info}/selectCompetitorDetail`]: about((enterprise, asked) => {
    const rival = rivalsOf(enterprise).find(({ other }) => other.pid === (asked.competitorPid ?? ''))
    // `selectType` may arrive as text, so it becomes a number before the strict comparison.
    const kind = rival?.kinds.find(({ type }) => type === Number(asked.selectType))
    // The records are cut to the count of the kind, so the details don't list more than the
    // rival's row announces. An unknown rival or kind gives an empty page, not a refusal.
    return pageOf(kind ? evidence[kind.type](rival!.other, enterprise).slice(0, kind.count) : [], asked)
  }),
}
