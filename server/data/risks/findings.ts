/*
 * What the risk scan finds about an enterprise or a person. A finding is a record, court case, change or financing
 * event from another list. This file only adds the code and the level that the scan gives it. To add a code, add a line
 * to `sources`.
 */
import { recordKinds } from '../../../src/config/recordKinds.ts'
import { financingOf } from '../business/financing.ts'
import { ageOf, daysSince } from '../dates.ts'
import { remembered } from '../dice.ts'
import { companies, notable, type Enterprise } from '../enterprises.ts'
import { ipPledgesOf, type IpPledge } from '../intellect/pledges.ts'
import { isEnterprise, representativeOf, type Party } from '../parties.ts'
import type { Person } from '../people.ts'
import { changesOf, type Change } from '../registers/changes.ts'
import { shareChangesOf, type ShareChange } from '../registers/shareChanges.ts'
import { enterprisesOf } from '../shares.ts'
import { casesOf, type Case } from './cases.ts'
import type { CourtRecord } from './courtRecords.ts'
import { factsOf, recordsOf, type RiskRecord, type SampleKind, type StubOf } from './riskRecords.ts'

export const levelNames = { 1: '高风险', 2: '中风险', 3: '警示', 4: '提示' }
export type Level = keyof typeof levelNames

/** The names of the risk categories. The first two digits of a finding's code are its category. */
export const categories: Record<string, string> = { 10: '司法风险', 12: '监管风险', 13: '经营风险', 11: '工商变更' }
export const categoryOf = (code: number) => String(code).slice(0, 2)

/** What was found, in exactly one of these fields. `change.enterprise` is the enterprise that changed. */
interface Found {
  record?: RiskRecord<SampleKind>
  case?: Case
  pledge?: IpPledge
  change?: Change & { enterprise: Enterprise }
  shareChange?: ShareChange
  financing?: ReturnType<typeof financingOf>[number]
}

export interface Finding extends Found {
  party: Party
  code: number
  level: Level
  /** How many days ago the event was. */
  days: number
}

/**
 * Describes a risk type of the risk scan, and how its risks are found. A type with two risk levels, such as "司法案件", has
 * a `Source` for each level.
 */
interface Source<Row = any> {
  code: number
  name: string
  level: Level
  rows(party: Party, past: boolean): Row[]
  found(row: Row): Found & { days: number }
  /** The scan groups findings of a type into items by this text. Without it, all findings of the type are one item. */
  text?(finding: Finding): string
}

const source = <Row>(row: Source<Row>): Source => row

/**
 * The risk scan of one sample person also shows risks of the enterprise `debtor`, so that this person has risks of
 * every kind. Returns `[debtor]` for this person, and `[]` for everybody else.
 */
const answersFor = (party: Party) => [notable().debtor].filter(debtor => representativeOf(debtor) === party)

const ofEnterprisesOnly = ['seriousLllegality', 'businessAnomaly', 'taxArrears', 'simpleNotice', 'chattelMortgage']

/** A case is a medium risk (2) for its defendants and a warning (3) for everybody else. */
export const caseLevel = ({ defendants }: Case, party: Party): Level => (defendants.includes(party) ? 2 : 3)

const cases = (level: Level, text: (cause: string) => string) =>
  source({
    code: 10001,
    name: '司法案件',
    level,
    rows: (party, past) => casesOf(party, past).filter(suit => caseLevel(suit, party) === level),
    found: suit => ({ case: suit, days: suit.days }),
    text: finding => text(finding.case!.brief),
  })

const records = <Kind extends SampleKind>(kind: Kind, level: Level, text?: (record: StubOf<Kind>) => string) =>
  source({
    code: recordKinds[kind].scan!,
    name: recordKinds[kind].name,
    level,
    rows: (party, past) => recordsOf((ofEnterprisesOnly.includes(kind) && answersFor(party)[0]) || party, kind, past),
    found: record => ({ record, days: record.days }),
    text: text && (({ record }) => text(record as StubOf<Kind>)),
  })

const byCourt =
  (deed: string) =>
  ({ stage }: CourtRecord) =>
    `被<em>${stage.court.name}</em>${deed}`

const changesWithOwner = remembered((enterprise: Enterprise) =>
  changesOf(enterprise).map(change => ({ ...change, enterprise })),
)

const isNamedIn = ({ before, after }: Change, { name }: Party) => `${before}；${after}`.split(/[；<>]/).includes(name)

/** The changes that name a person: those of the legal representative, of key persons and of shareholders. */
const changesNaming = remembered((person: Person) =>
  enterprisesOf(person)
    .filter(isScanned)
    .flatMap(changesWithOwner)
    .filter(change => [1, 2, 7].includes(change.type) && isNamedIn(change, person)),
)

const changesAt = remembered((party: Party) =>
  isEnterprise(party)
    ? changesWithOwner(party)
    : [...new Set([...changesNaming(party), ...answersFor(party).flatMap(changesWithOwner)])],
)

const changes = (code: number, name: string, type: number) =>
  source({
    code,
    name,
    level: 4,
    rows: party => changesAt(party).filter(change => change.type === type),
    found: change => ({ change, days: daysSince(change.date) }),
  })

/** All risk types, in the order in which the scan lists them. */
// prettier-ignore
const sources = [
  records('dishonestExecutor', 1, byCourt('列为失信被执行人')),
  records('restrictHighconsumption', 1, byCourt('限制高消费')),
  records('executor', 2, byCourt('列为被执行人')),
  records('finalCase', 2, byCourt('裁定终结本次执行')),
  records('equityfreeze', 2, byCourt('冻结股权')),
  cases(2, cause => `因<em>${cause}</em>被起诉`),
  records('judicialAuction', 3, byCourt('拍卖财产')),
  cases(3, cause => `因<em>${cause}</em>起诉他人或参加诉讼`),
  records('seriousLllegality', 1, record => `被<em>${factsOf(record).authority}</em>列入严重违法失信企业名单`),
  records('taxViolations', 1, record => `被<em>${factsOf(record).authority}</em>认定税收违法`),
  records('businessAnomaly', 2, record => `被<em>${factsOf(record).authority}</em>列入经营异常名录`),
  records('administrativePenalty', 2, ({ authority }) => `受到<em>${authority.name}</em>的行政处罚`),
  records('taxArrears', 2, record => `因欠缴<em>${factsOf(record).title}</em>被公告`),
  records('simpleNotice', 1),
  records('chattelMortgage', 3, record => `在<em>${factsOf(record).authority}</em>登记了动产抵押`),
  records('equityPledge', 3, record => `在<em>${factsOf(record).authority}</em>登记了股权出质`),
  source({
    code: 1309, name: '知识产权出质', level: 3,
    rows: (party, past) => (isEnterprise(party) ? ipPledgesOf(party, past) : []),
    found: pledge => ({ pledge, days: Math.min(pledge.days, ageOf(pledge.owner)) }),
    text: ({ pledge }) => `名下的<em>${pledge!.kind}</em>已出质`,
  }),
  source({
    code: 1312, name: '融资动态', level: 4,
    rows: party => (isEnterprise(party) || answersFor(party).length ? financingOf(party) : []),
    found: financing => ({ financing, days: daysSince(financing.fundDate) }),
  }),
  changes(1101, '法定代表人变更', 1),
  changes(1102, '企业类型变更', 8),
  changes(1103, '注册资本变更', 6),
  changes(1104, '实际控制人变更', 9),
  changes(1105, '股东变更', 7),
  changes(1106, '最终受益人变更', 10),
  changes(1107, '主要人员变更', 2),
  source({
    code: 1108, name: '对外投资变更', level: 4,
    rows: party => [party, ...answersFor(party)].flatMap(shareChangesOf),
    found: shareChange => ({ shareChange, days: daysSince(shareChange.date) }),
  }),
  changes(1109, '企业名称变更', 3),
  changes(1110, '经营范围变更', 5),
  changes(1111, '企业地址变更', 4),
]

export type RiskType = Pick<Source, 'code' | 'name' | 'level'>

/** All risk types. A type with two levels is in the list twice. */
export const riskTypes: RiskType[] = sources

export const isTip = ({ level }: { level: Level }) => level === 4
export const isRisk = (type: { level: Level }) => !isTip(type)

const riskSources = sources.filter(isRisk)
const byKey = new Map(sources.map(type => [type.code * 10 + type.level, type]))
const sourceOf = ({ code, level }: Finding) => byKey.get(code * 10 + level)!

export const typeOf: (finding: Finding) => RiskType = sourceOf

/**
 * Whether the risk scan covers an enterprise or person. Only the 10,000 branches of the sample bank have no risk scan.
 * All other enterprises are in `companies()`.
 */
export function isScanned(party: Party) {
  return !isEnterprise(party) || party.number < companies().length
}

function find(party: Party, among: Source[], past: boolean): Finding[] {
  if (!isScanned(party)) return []
  return among
    .flatMap(({ code, level, rows, found }) => rows(party, past).map(row => ({ party, code, level, ...found(row) })))
    .sort((a, b) => a.days - b.days)
}

const current = remembered((party: Party) => find(party, sources, false))
const former = remembered((party: Party) => find(party, riskSources, true))

/** A party's findings, newest first: current risks and tips, or with `past` only the past risks. */
export const scanItemsOf = (party: Party, past = false) => (past ? former : current)(party)

/**
 * Whether a finding in a person's risk scan is really a finding of an enterprise. Only the legal representative of the
 * sample enterprise `notable().debtor` has such findings.
 */
export function isBorrowed({ party, record, change, shareChange, financing }: Finding) {
  if (!answersFor(party).length) return false
  if (record) return ofEnterprisesOnly.includes(record.kind)
  if (change) return !isNamedIn(change, party)
  if (shareChange) return !shareChangesOf(party).some(({ enterprise }) => enterprise === shareChange.enterprise)
  return Boolean(financing)
}

/** The text by which the scan groups findings of one type, such as "因<em>劳动争议</em>被起诉". Null if there is none. */
export const itemTextOf = remembered((finding: Finding) => sourceOf(finding).text?.(finding) ?? null)

const counter = (among: Source[], past = false) =>
  remembered((party: Party) =>
    isScanned(party) ? among.reduce((sum, { rows }) => sum + rows(party, past).length, 0) : 0,
  )

// Every profile shows these three numbers, so they are counted without generating the findings.
export const riskCountOf = counter(riskSources)
export const pastCountOf = counter(riskSources, true)
export const tipCountOf = counter(sources.filter(isTip))
