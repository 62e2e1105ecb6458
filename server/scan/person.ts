// The risk scan of a person. It works like the risk scan of an enterprise, but some fields in the answers have other
// names.
import { aboutPerson, type Answers } from '../answers.ts'
import { newsOf } from '../data/business/news.ts'
import { remembered } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import type { Party } from '../data/parties.ts'
import type { Person } from '../data/people.ts'
import { personRisksOf, scannedTiesOf } from '../data/persons/personRisks.ts'
import { scanItemsOf, type Finding } from '../data/risks/findings.ts'
import type { Related, Role } from '../data/risks/relatedParties.ts'
import { tieKinds, type Tie } from '../data/ties.ts'
import { pageOf } from '../lists.ts'
import { byCategory, filtered, itemsOf, summaryOf, typeFields, typeTreeOf, type TypeGroup } from './grouping.ts'
import { itemPage } from './items.ts'
import { scanNewsPage } from './news.ts'
import { risksAt, tipsAt } from './own.ts'
import { affiliatedPage, findingsOf, groupsOf, inRole, partyFields } from './related.ts'

type Asked = Record<string, any>
type FindingsAt = (party: Party) => Finding[]

/**
 * Turns a tie into the form that the functions of `related.ts` take. Roles add up: post titles and
 * 6 percent make an officer with a holding. A tie with 3 percent and nothing else gets no role; it
 * stays in the unfiltered list, but no role code selects it.
 */
function relatedBy({ enterprise, kinds, terms, percent = 0 }: Tie): Related {
  const positions = terms.find(({ kind }) => kind === tieKinds.post)?.titles
  const roles: Role[] = []
  if (kinds.includes(tieKinds.representative)) roles.push('representative')
  if (positions) roles.push('officer')
  // Five percent itself counts. A smaller `percent` is passed on, but `partyFields` shows it only
  // with this role.
  if (percent >= 5) roles.push('holding')
  return { party: enterprise, roles, percent, positions }
}

/**
 * These are not the codes of `enterpriseRoles` in `related.ts`, where 1 means holder. A code
 * missing here, such as 4, selects no enterprise.
 */
const relations: Record<string, Role> = { 1: 'representative', 2: 'officer', 3: 'holding' }
const relatedTo = remembered((person: Person) => scannedTiesOf(person).map(relatedBy))
/**
 * `scanningObjectsType` counts only if `scanningObjectsSecondType` is null or undefined; a 0 in
 * the latter is used as it stands.
 */
const enterprisesAsked = (person: Person, asked: Asked) =>
  inRole(relatedTo(person), relations, asked.scanningObjectsSecondType ?? asked.scanningObjectsType)

/** The findings of the person if `whose` is 1, or of the person's enterprises if it is 2. */
const findingsAsked = (person: Person, whose: unknown, findingsAt: FindingsAt, asked: Asked) =>
  Number(whose) === 2
    ? findingsOf(enterprisesAsked(person, asked), findingsAt, asked)
    : filtered(findingsAt(person), asked)

/**
 * The options of the filter by risk type. After the user has chosen a type, the filter still offers the other types.
 */
function optionsOf(person: Person, whose: unknown, findingsAt: FindingsAt, asked: Asked) {
  // Only these four fields narrow the options. A new filter field has no effect on them until it
  // is added here.
  const { riskLevel, scanningObjectsSecondType, startTime, endTime } = asked
  return typeTreeOf(
    findingsAsked(person, whose, findingsAt, { riskLevel, scanningObjectsSecondType, startTime, endTime }),
  )
}

/**
 * `riskNum` counts findings, while `riskItemList` has a row for each text: three findings, two of
 * them with the same text, give 3 and two rows.
 */
const ownGroups = (findings: Finding[], countField: string) =>
  byCategory(findings).map(({ name, count, types }) => ({
    parentTypeName: name,
    [countField]: count,
    riskInfoList: types.map(({ type, findings }) => ({
      ...typeFields(type),
      riskNum: findings.length,
      riskItemList: itemsOf(findings),
    })),
  }))

/**
 * The entries for one type of past risks. Court cases and penalties get an entry for each item, such as
 * "因合同纠纷被起诉". All other types get a single entry.
 */
function pastEntries({ type, findings }: TypeGroup): object[] {
  // The codes are compared as numbers. The single entry is wrapped in a list because the caller
  // joins the results with `flatMap`.
  if (![10001, 1203].includes(type.code)) return [{ ...typeFields(type), riskNum: findings.length }]
  return itemsOf(findings).map(({ riskItem, riskNum }) => ({
    ...typeFields(type),
    riskNum,
    riskScanningItem: riskItem,
  }))
}

/**
 * `totalNum` counts rows and `pageTotal` counts findings: 12 rows for 30 findings give 12 and 30.
 * `groupsOf` puts the rows with the most findings first, so the cut keeps the ten largest.
 */
const relatedGroups = (findingsAt: FindingsAt) =>
  aboutPerson((person, asked) =>
    groupsOf(enterprisesAsked(person, asked), findingsAt, asked).map(({ head, rows, count }) => ({
      ...head,
      totalNum: rows.length,
      pageTotal: count,
      riskInfoList: rows.slice(0, 10),
    })),
  )

/**
 * The cast holds because `relatedBy` puts an enterprise into every `party`. The fields of the
 * relation are the same for all its reports, so they are worked out once. Being spread last, they
 * win over fields of the same name in a report.
 */
const newsAt = remembered((related: Related) => {
  const whose = partyFields(related)
  return newsOf(related.party as Enterprise).map(report => ({ ...report, ...whose }))
})

/**
 * Where a request says whose findings it wants, the field is `status` for the numbers and
 * `scanningObjectsFirstType` for the filter of the tips. The text '2' works like the number 2, and
 * any other value, even a missing one, means the person.
 */
export const personScanAnswers: Answers = {
  'GET /vqr/api/v1/personRiskScanning/getRiskNumInfo': aboutPerson(personRisksOf),

  'POST /vqr/api/v1/personRiskScanning/oneSelfScanningInfo': aboutPerson((person, asked) => ({
    listBOS: ownGroups(filtered(risksAt(person), asked), 'parentTypeNum'),
  })),

  'POST /vqr/api/v1/personRiskScanning/oneselfPromptMessage': aboutPerson((person, asked) =>
    ownGroups(filtered(tipsAt(person), asked), 'totalNum'),
  ),

  'GET /vqr/api/v1/personRiskScanning/getPersonHistoryInfo': aboutPerson(person =>
    byCategory(scanItemsOf(person, true)).map(({ name, count, types }) => ({
      parentTypeName: name,
      riskNum: count,
      riskTypeListList: types.flatMap(pastEntries),
    })),
  ),

  'POST /vqr/api/v1/personRiskScanning/getPersonRiskInfo': aboutPerson((person, asked) =>
    itemPage(scanItemsOf(person, Number(asked.isHistory) === 1), asked),
  ),

  'POST /vqr/api/v1/personRiskScanning/getPersonSelfRiskNumInfo': aboutPerson((person, asked) => {
    // `riskLists` must have at least one entry, or reading `first.riskNum` would throw. The first
    // entry is copied, so the object from `summaryOf` keeps its number.
    const [first, ...rest] = summaryOf(findingsAsked(person, asked.status, risksAt, asked)).riskLists
    // The first number is sent as a text, to test that the app accepts this.
    return { riskLists: [{ ...first, riskNum: String(first.riskNum) }, ...rest] }
  }),

  'POST /vqr/api/v1/personRiskScanning/oneSelfScanningInfoFilter': aboutPerson((person, asked) =>
    optionsOf(person, 1, risksAt, asked),
  ),
  'GET /vqr/api/v1/personRiskScanning/getPersonRelevanceRiskFilter': aboutPerson((person, asked) =>
    optionsOf(person, 2, risksAt, asked),
  ),
  'POST /vqr/api/v1/personRiskScanning/promptMessageFilter': aboutPerson((person, asked) =>
    optionsOf(person, asked.scanningObjectsFirstType, tipsAt, asked),
  ),

  'POST /vqr/api/v1/personRiskScanning/getPersonRelevanceRiskInfo': relatedGroups(risksAt),
  'POST /vqr/api/v1/personRiskScanning/relationCompanyPromptMessage': relatedGroups(tipsAt),

  'POST /vqr/api/v1/personRiskScanning/getPersonRelevanceRiskByPage': aboutPerson((person, asked) =>
    pageOf(
      groupsOf(enterprisesAsked(person, asked), scanItemsOf, asked).flatMap(({ rows }) => rows),
      asked,
    ),
  ),

  'POST /vqr/api/v1/personRiskScanning/getPersonAffiliatedPartyByPage': aboutPerson((person, asked) =>
    affiliatedPage(enterprisesAsked(person, asked), asked),
  ),

  'POST /vqr/api/v1/personRiskScanning/newsInfoSelf': aboutPerson((person, asked) =>
    scanNewsPage(enterprisesAsked(person, asked).flatMap(newsAt), asked),
  ),
}
