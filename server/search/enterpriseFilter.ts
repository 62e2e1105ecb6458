import { certificatesOf } from '../data/business/certificates.ts'
import { branchesOf, type Enterprise } from '../data/enterprises.ts'
import { isFact, patentKindsOf, scienceKinds } from '../data/search/facts.ts'
import { liesIn } from '../data/places.ts'
import { financingRounds, hasTag } from '../data/profile/tags.ts'
import { isDelisted, listingOf } from '../data/business/works.ts'
import { reportYearsOf } from '../data/registers/annualReports.ts'
import { filterBy, type Filters } from '../lists.ts'

interface Range {
  start?: string | number | null
  end?: string | number | null
}

const isOpen = (bound: Range['start']) => bound === '' || bound === null || bound === undefined

/** Turns a number, or a date such as "2024-3-9", into a number to compare. */
const numberOf = (bound: unknown) =>
  Number(
    String(bound)
      .split('-')
      .map(part => part.padStart(2, '0'))
      .join(''),
  )

const within = (value: unknown, { start, end }: Range) =>
  (isOpen(start) || numberOf(value) >= numberOf(start)) && (isOpen(end) || numberOf(value) <= numberOf(end))

/** A filter by a list of choices. An enterprise passes if the test holds for one of them. */
const any =
  <Choice>(test: (enterprise: Enterprise, choice: Choice) => unknown) =>
  (enterprise: Enterprise, choices: Choice[]) =>
    choices.some(choice => test(enterprise, choice))

const isScience = (enterprise: Enterprise, code: string) =>
  hasTag(enterprise, scienceKinds.find(kind => kind.code === code)?.name ?? '')

const hasReport = (enterprise: Enterprise, year: unknown) => reportYearsOf(enterprise).includes(Number(year))

/** The stock board on which an enterprise is listed, or 99 if it was delisted. */
const boardOf = (enterprise: Enterprise) => (isDelisted(enterprise) ? 99 : listingOf(enterprise)?.board)

/**
 * Whether an enterprise fits the chosen codes. Example: the codes 12, 13 and 21 find limited companies (12) and
 * joint-stock companies (13) that belong to the state (21).
 */
function isOfKinds({ form }: Enterprise, codes: string[]) {
  const ofOrganisation = codes.filter(code => code.startsWith('1'))
  const ofEconomy = codes.filter(code => code.startsWith('2'))
  return (
    (!ofOrganisation.length || ofOrganisation.includes(form.institution)) &&
    (!ofEconomy.length || ofEconomy.includes(form.economy))
  )
}

const branchTests: Record<string, (enterprise: Enterprise) => boolean> = {
  1: ({ parent }) => !!parent,
  2: ({ parent }) => !parent,
  11: enterprise => branchesOf(enterprise).length > 0,
  22: enterprise => branchesOf(enterprise).length === 0,
}

const filters: Filters<Enterprise> = {
  pc: any<string>(({ place }, code) => liesIn(place, code)),
  inc: any<string>(({ industry }, code) => industry.some(level => level.code === code)),
  enterpriseSize: any<string>(({ size }, wanted) => size === wanted),
  participants: any<Range>(({ staff }, range) => within(staff, range)),
  searchDateList: any<Range>(({ established }, range) => within(established, range)),
  entStatus: any(({ status }, wanted) => status === Number(wanted)),
  regList: any<Range>(({ capital }, range) => capital && within(capital, range)),
  recList: any<Range>(({ paidIn }, range) => paidIn && within(paidIn, range)),
  // All capital of the sample is in yuan, which has the code 1.
  ct: any(({ capital }, currency) => capital && Number(currency) === 1),
  one: (enterprise, keys: string[]) => keys.every(key => isFact(enterprise, key)),
  zero: (enterprise, keys: string[]) => !keys.some(key => isFact(enterprise, key)),
  entBranch: (enterprise, code: string) => branchTests[code]?.(enterprise),
  searchEntType: isOfKinds,
  haveScienceEnt: any(isScience),
  scienceEnt: (enterprise, codes: string[]) => !codes.some(code => isScience(enterprise, code)),
  haveCerList: any<string>((enterprise, wanted) => certificatesOf(enterprise).some(({ name }) => name === wanted)),
  cerList: (enterprise, codes: string[]) => !certificatesOf(enterprise).some(({ code }) => codes.includes(code)),
  patentList: any((enterprise, kind) => patentKindsOf(enterprise).includes(Number(kind))),
  financingStage: any((enterprise, stage) => hasTag(enterprise, financingRounds[Number(stage)] ?? '')),
  listedType: any((enterprise, board) => boardOf(enterprise) === Number(board)),
  isListed: (enterprise, code) => Number(code) === 2 && isDelisted(enterprise),
  haveAnnelYear: (enterprise, years: unknown[]) => years.every(year => hasReport(enterprise, year)),
  annelYear: (enterprise, years: unknown[]) => !years.some(year => hasReport(enterprise, year)),
}

/** Turns the filter of a search, which is JSON text, into a test for enterprises. Without a filter all pass. */
export const enterpriseFilter = (filter?: string) => filterBy(filter ? JSON.parse(filter) : {}, filters)
