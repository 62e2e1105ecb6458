import { recordKinds } from '../../src/config/recordKinds.ts'
import type { Answers } from '../answers.ts'
import { isEnterprise } from '../data/parties.ts'
import { courtKinds, isEnforcement } from '../data/risks/cases.ts'
import { recordId, sampleKinds, type SampleKind, type StubOf } from '../data/risks/riskRecords.ts'
import {
  namedIn,
  prepareRisks,
  riskEntries,
  riskFields,
  subjectOf,
  type RiskEntry,
  type RiskField,
} from '../data/search/riskIndex.ts'
import { termsOf } from '../marks.ts'
import { indexRow } from '../risks/indexRows.ts'
import { counted, countedYears, searchAnswer, wordsOf } from './hits.ts'

interface RiskSearch {
  /** All words of the keyword must occur in the fields. An empty keyword finds all records. */
  keyword?: string
  kinds?: readonly SampleKind[]
  /**
   * The texts in which the keyword is searched: fields of the index, or a text that a function makes from the record.
   */
  fields?: readonly (RiskField | ((record: StubOf<SampleKind>) => string))[]
  /** A further condition. It is tried only on records in which the keyword was found. */
  test?: (entry: RiskEntry) => unknown
  /** Whether past records are searched too. */
  past?: boolean
}

/** All risk records of the sample that match the search, newest first. No record is there twice. */
export function searchRisks({ keyword, kinds = sampleKinds, fields = riskFields, test, past }: RiskSearch) {
  const terms = termsOf(keyword)
  const holds = (entry: RiskEntry, term: string) =>
    fields.some(field => (typeof field === 'string' ? entry[field] : field(entry.record).toLowerCase()).includes(term))
  const isFound = (entry: RiskEntry) => terms.every(term => holds(entry, term)) && (!test || test(entry))
  const lists = kinds.flatMap(kind => (past ? [false, true] : [false]).map(past => riskEntries(kind, past)))
  return ([] as RiskEntry[])
    .concat(...lists.map(list => list.filter(isFound)))
    .sort((a, b) => a.record.days - b.record.days)
}

/**
 * For these kinds of records, the risk search sends the name of the enterprise or person as `caseName`. The app shows
 * it as the title of the record.
 */
// prettier-ignore
const underTheirSubject: SampleKind[] = [
  'executor', 'dishonestExecutor', 'finalCase', 'taxViolations', 'taxArrears', 'seriousLllegality', 'businessAnomaly', 'spotCheck',
]

function hitOf({ record }: RiskEntry) {
  const subject = subjectOf(record)
  const enterprises = new Set([subject, ...namedIn(record)].filter(isEnterprise))
  return {
    ...indexRow(record, subject),
    ...(underTheirSubject.includes(record.kind) && { caseName: subject.name }),
    id: recordId(record),
    riskType: recordKinds[record.kind].search,
    searchPid: [...enterprises].map(({ pid }) => pid).filter(Boolean),
  }
}

async function find(terms: string[], sortType: string) {
  await prepareRisks()
  const found = searchRisks({ keyword: terms.join(' ') })
  if (sortType === '1') return found
  if (sortType === '2') return found.reverse()
  const isParty = ({ parties }: RiskEntry) => terms.every(term => parties.includes(term))
  return found.filter(isParty).concat(found.filter(entry => !isParty(entry)))
}

/**
 * Whether `asked`, a code or an array of codes, contains the code `own`. A search may check 200,000 records, so this
 * has to be fast.
 */
const isIn = (own: string | number | undefined, asked: unknown) =>
  Array.isArray(asked) ? asked.some(code => code !== '' && Number(code) === Number(own)) : Number(asked) === Number(own)

const isCourtKind = (kind: SampleKind) => (courtKinds as SampleKind[]).includes(kind)

const groups: [name: string, holds: (kind: SampleKind) => boolean][] = [
  ['诉讼信息', kind => isCourtKind(kind) && !isEnforcement(kind)],
  ['执行信息', isEnforcement],
  ['经营风险', kind => !isCourtKind(kind)],
]

export const riskSearchAnswers: Answers = {
  'GET /user/api/v1/user/riskHistory': wordsOf(3),

  'GET /user/condition/riskTree': () =>
    groups.map(([name, holds], index) => ({
      code: 1001 + index,
      name,
      children: sampleKinds
        .filter(holds)
        .map(kind => ({ code: recordKinds[kind].search, name: recordKinds[kind].name })),
    })),

  'POST /search/api/v1/middle/riskSearch': searchAnswer<RiskEntry>({
    subType: 3,
    find,
    filters: {
      rts: ({ record }, codes) => isIn(recordKinds[record.kind].search, codes),
      reg: ({ place }, codes) => isIn(place.provinceCode, codes),
      y: ({ year }, years) => isIn(year, years),
    },
    groups: without => ({
      district: counted(without('reg'), ({ place }) => [place.provinceCode, place.provinceName]),
      y: countedYears(without('y'), ({ year }) => year),
    }),
    draw: hitOf,
    // prettier-ignore
    marked: [
      'caseName', 'subtitle', 'referenceNo', 'brief', 'content', 'illegalAction', 'speReason', 'taxType', 'entName', 'partyName', 'person',
      'pledgor', 'impOrg', 'leaderName', 'memName', 'court', 'authParty', 'authOrg', 'decOrg', 'regOrgDesc',
    ],
  }),
}
