/*
 * Answers requests for the court cases of a party and for the menus that filter them. Everything
 * rests on `cases`, which `riskList` builds from the source of rows, the `menus` and the
 * searchable text. The list handler pages its rows, and the statistics handler asks it for the
 * groups named in `stats`.
 */
import { aboutParty, type Answers } from '../answers.ts'
import { yearOf } from '../data/dates.ts'
import { remembered } from '../data/dice.ts'
import { caseNameOf, casesOf, latestStageOf, numberOf, rolesOf, typesOf, type Case } from '../data/risks/cases.ts'
import { caseTypes, procedures, roles } from '../data/risks/courts.ts'
import { caseLevel } from '../data/risks/findings.ts'
import { pageOf } from '../lists.ts'
import { coded, named, riskList, type Menu } from './riskList.ts'
import { caseRow } from './riskRows.ts'

/**
 * Each function gives the options that a case belongs to, and the key is also the name under which
 * `stats` refers to it. Role and risk level depend on the party asked about, so one case can fall
 * under different options for its two sides.
 */
const menus = {
  party: (suit, party) => coded(roles, ...rolesOf(suit, party)),
  litigationType: suit => coded(caseTypes, ...typesOf(suit)),
  brief: ({ brief }) => named(brief),
  courtYear: ({ days }) => named(yearOf(days)),
  province: ({ court: { place } }) => [[place.provinceCode, place.provinceName]],
  caseProcedure: suit => coded(procedures, latestStageOf(suit).procedure),
  riskLevel: (suit, party) => named(caseLevel(suit, party)),
} satisfies Record<string, Menu<Case>>

/**
 * Takes the case alone, without the party, so one text serves everyone involved. It is in lower
 * case, and a keyword has to be as well to match. The numbers and courts of all stages are
 * included, not just the latest.
 */
const textOf = remembered((suit: Case) =>
  [
    caseNameOf(suit),
    ...suit.stages.flatMap(stage => [numberOf(suit, stage), stage.court.name]),
    ...suit.parties.map(({ name }) => name),
  ]
    .join(' ')
    .toLowerCase(),
)

const cases = riskList<Case, keyof typeof menus>({ rowsOf: casesOf, menus, textOf })

/** The filter menus to send for each `selectType`. The keys are their names in the answer. */
const stats: Record<string, keyof typeof menus>[] = [
  { list: 'party' },
  { list: 'litigationType' },
  { list: 'brief' },
  { years: 'courtYear', provinces: 'province', caseProcedure: 'caseProcedure' },
]

/**
 * An unknown `selectType` selects no menus instead of failing. The rows are shaped for the party
 * that asks.
 */
export const caseListAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getCaseList': aboutParty((party, asked) =>
    pageOf(cases.rows(party, asked), asked, suit => caseRow(suit, party)),
  ),
  'POST /vqr/api/v1/datalist/getCaseStatList': aboutParty((party, asked) =>
    cases.groups(stats[asked.selectType] ?? {}, party, asked),
  ),
}
