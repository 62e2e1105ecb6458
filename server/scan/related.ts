// The risk scan of the enterprises and persons that are related to an enterprise, such as its shareholders.
import { about, type Answers } from '../answers.ts'
import { groupBy } from '../data/dice.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { idOf, isEnterprise, type Party } from '../data/parties.ts'
import { enterprisesOf } from '../data/shares.ts'
import { levelNames, type Finding } from '../data/risks/findings.ts'
import { relatedEnterprisesOf, relatedPersonsOf, type Related, type Role } from '../data/risks/relatedParties.ts'
import { pageOf } from '../lists.ts'
import { byType, filtered, isSet, itemsOf, summaryOf, typeFields, typeTreeOf } from './grouping.ts'
import { risksAt, tipsAt } from './own.ts'

type Asked = Record<string, any>
type FindingsAt = (party: Party) => Finding[]

export const enterpriseRoles: Record<string, Role> = { 1: 'holder', 2: 'holding', 3: 'branch' }
const personRoles: Record<string, Role> = { 1: 'representative', 2: 'officer', 3: 'holder' }

export const inRole = (related: Related[], codes: Record<string, Role>, code: string) =>
  related.filter(({ roles }) => !isSet(code) || roles.includes(codes[code]))

/**
 * In a request for risks, the `relevanceType` 1 leaves out related persons, and 2 leaves out related enterprises.
 * `getPromptMessageAllFilter` has other codes.
 */
const enterprisesAsked = (enterprise: Enterprise, { relevanceType, enterpriseType }: Asked) =>
  Number(relevanceType) === 2 ? [] : inRole(relatedEnterprisesOf(enterprise), enterpriseRoles, enterpriseType)
const personsAsked = (enterprise: Enterprise, { relevanceType, scanningObjectsSecondType: role }: Asked) =>
  Number(relevanceType) === 1 ? [] : inRole(relatedPersonsOf(enterprise), personRoles, role)

export const findingsOf = (related: Related[], findingsAt: FindingsAt, asked: Asked = {}) =>
  related.flatMap(({ party }) => filtered(findingsAt(party), asked))

const industryOf = (party: Party) => (isEnterprise(party) ? party : enterprisesOf(party)[0]).industry[0].code

/**
 * The fields that describe a related enterprise or person. For a related enterprise, `isRegShareholder` says whether
 * the scanned enterprise or person owns shares in it.
 */
export function partyFields({ party, roles, percent, positions }: Related) {
  const has = (role: Role) => Number(roles.includes(role))
  const isShareholder = has(isEnterprise(party) ? 'holding' : 'holder')
  return {
    ...(isEnterprise(party)
      ? { pid: party.pid, entName: party.name }
      : { personId: party.personId, personName: party.name, FirstCode: industryOf(party) }),
    pidType: has('holding') ? 1 : has('branch') ? 2 : null,
    insto: has('holding') ? percent : null,
    isFr: has('representative'),
    isRegPerson: has('officer'),
    position: positions?.join('、') ?? null,
    isRegShareholder: isShareholder,
    shareRatio: isShareholder ? percent : null,
  }
}

/**
 * The rows for findings of one risk type, with the number of findings. An enterprise has one row for each text, such as
 * "因合同纠纷被起诉". A person has a single row for all texts.
 */
function itemRows(party: Party, findings: Finding[]) {
  const items = itemsOf(findings)
  return isEnterprise(party) || items.length === 1 ? items : [{ riskItem: null, riskNum: findings.length }]
}

/** A group of rows for each risk type. The row with the most findings comes first. */
export function groupsOf(related: Related[], findingsAt: FindingsAt, asked: Asked) {
  const fields = new Map(related.map(one => [one.party, partyFields(one)]))
  return byType(findingsOf(related, findingsAt, asked)).map(({ type, findings }) => {
    const head = typeFields(type)
    const rows = [...groupBy(findings, ({ party }) => party)]
      .flatMap(([party, own]) => itemRows(party, own).map(item => ({ ...head, ...fields.get(party), ...item })))
      .sort((a, b) => b.riskNum - a.riskNum)
    return { head: { ...head, totalCount: rows.length }, rows, count: findings.length }
  })
}

const enterpriseGroups = (findingsAt: FindingsAt) =>
  about((enterprise, asked) =>
    groupsOf(enterprisesAsked(enterprise, asked), findingsAt, asked).map(({ head, rows, count }) => ({
      ...head,
      parentTypeNum: count,
      riskInfoPageList: rows.slice(0, 10),
    })),
  )

const personGroups = (findingsAt: FindingsAt, countField: string) =>
  about((enterprise, asked) =>
    groupsOf(personsAsked(enterprise, asked), findingsAt, asked).map(({ head, rows, count }) => ({
      ...head,
      [countField]: count,
      riskInfoList: rows.slice(0, 10),
    })),
  )

/** How many risks a party has at each level: high, medium and warning. Levels without risks are included. */
const levelCountsOf = (party: Party) =>
  ([1, 2, 3] as const).map(riskLevel => ({
    riskLevel,
    riskLevelName: levelNames[riskLevel],
    riskLevelNum: filtered(risksAt(party), { riskLevel }).length,
  }))

function affiliatedRow(related: Related) {
  const { party } = related
  return {
    ...partyFields(related),
    pid: idOf(party),
    entName: party.name,
    entLogUrl: !isEnterprise(party) ? '' : party.logo || (party.number % 2 ? ' ' : ''), // a blank means no logo too
    industryFirstCode: industryOf(party),
    isCompany: isEnterprise(party) ? 1 : 2,
    riskLevelLists: levelCountsOf(party),
  }
}

/** One page of the parties that have risks, the party with the most risks first. */
export function affiliatedPage(parties: Related[], asked: Asked) {
  const counted = parties
    .map(related => ({ related, count: findingsOf([related], risksAt, asked).length }))
    .filter(({ count }) => count)
    .sort((a, b) => b.count - a.count)
  return pageOf(counted, asked, ({ related }) => affiliatedRow(related))
}

const partiesAsked = (enterprise: Enterprise, asked: Asked = {}) => [
  ...enterprisesAsked(enterprise, asked),
  ...personsAsked(enterprise, asked),
]

export const relatedRiskAnswers: Answers = {
  'POST /vqr/api/v1/riskScanning/getAllRelevanceRiskInfo': enterpriseGroups(risksAt),
  'POST /vqr/api/v1/riskScanning/getAllRelevanceRiskInfoByPerson': personGroups(risksAt, 'pageTotal'),
  'POST /vqr/api/v1/riskScanning/getAllPromptMessageInfo': enterpriseGroups(tipsAt),
  'POST /vqr/api/v1/riskScanning/getAllPromptMessageInfoByPerson': personGroups(tipsAt, 'totalNum'),

  'POST /vqr/api/v1/riskScanning/getRelevanceRiskByPage': about((enterprise, asked) =>
    pageOf(
      groupsOf(enterprisesAsked(enterprise, asked), risksAt, asked).flatMap(({ rows }) => rows),
      asked,
    ),
  ),

  'POST /vqr/api/v1/riskScanning/getAffiliatedPartyByPage': about((enterprise, asked) =>
    affiliatedPage(partiesAsked(enterprise, asked), asked),
  ),

  'POST /vqr/api/v1/riskScanning/getSelfRiskNumInfo': about((enterprise, asked) =>
    summaryOf(
      Number(asked.status) === 2
        ? findingsOf(enterprisesAsked(enterprise, asked), risksAt, asked)
        : filtered(risksAt(enterprise), asked),
    ),
  ),

  'GET /vqr/api/v1/riskScanning/getRelevanceRiskFilter': about((enterprise, { status }) =>
    typeTreeOf(Number(status) === 2 ? findingsOf(partiesAsked(enterprise), risksAt) : risksAt(enterprise)),
  ),

  'POST /vqr/api/v1/riskScanning/getPromptMessageAllFilter': about((enterprise, { relevanceType }) => {
    const related = { 2: relatedEnterprisesOf, 3: relatedPersonsOf }[Number(relevanceType)]
    return typeTreeOf(related ? findingsOf(related(enterprise), tipsAt) : tipsAt(enterprise))
  }),
}
