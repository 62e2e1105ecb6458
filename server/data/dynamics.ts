// The events that are reported to a user who monitors an enterprise or a person, for example a new court case. In the
// app's addresses and names, such an event is called "dynamic".
import { recordKinds } from '../../src/config/recordKinds.ts'
import { daysAgo, daysSince, pastTime } from './dates.ts'
import { announcementsOf } from './development/announcements.ts'
import { Dice, remembered } from './dice.ts'
import { notable } from './enterprises.ts'
import { idOf, isEnterprise, type Party } from './parties.ts'
import { withoutColour, type Change } from './registers/changes.ts'
import { caseIdOf } from './risks/cases.ts'
import { caseLevel, isBorrowed, isScanned, levelNames, riskTypes, scanItemsOf, type Finding } from './risks/findings.ts'
import { recordId, recordsOf } from './risks/riskRecords.ts'

export const gradeNames = { ...levelNames, 5: '利好' }
export type Grade = keyof typeof gradeNames

/** The names of the categories of monitoring events. The first two digits of an event's code are its category. */
export const dynamicCategories = { 10: '司法风险', 11: '工商风险', 12: '监管风险', 13: '经营风险' }

const trialKinds = [
  'judgmentDocuments',
  'filingInformation',
  'opencourt',
  'courtAnnouncement',
  'deliveryAnnouncement',
] as const
const checkKinds = ['spotCheck', 'randomCheck'] as const
const caseCode = recordKinds.judicialCases.scan!

/**
 * The types of monitoring events. Each kind of court document, such as the judgment, has a type. A court case as a
 * whole has none.
 */
export const dynamicTypes = [
  ...riskTypes.filter(({ code }) => code !== caseCode),
  ...[...trialKinds, ...checkKinds].map(kind => ({ code: recordKinds[kind].scan!, name: recordKinds[kind].name })),
  { code: 1313, name: '经营状态变更' },
  { code: 1314, name: '企业公告' },
]
  .map(({ code, name }) => ({ code, name }))
  .sort((a, b) => a.code - b.code)

const names = new Map(dynamicTypes.map(({ code, name }) => [code, name]))
export const typeNameOf = (code: number) => names.get(code) ?? recordKinds.judicialCases.name

interface Event extends Omit<Finding, 'level'> {
  level: Grade
  announcement?: ReturnType<typeof announcementsOf>[number]
}

export interface Dynamic extends Event {
  /** Unique among the events of one party. If the event is about a record, this is the record's id. */
  id: string
  /** When the monitoring noticed the event: `back` days ago, `minute` minutes after midnight. */
  back: number
  minute: number
}

export const isRise = ({ before, after }: Change) => parseFloat(withoutColour(after)) > parseFloat(before)

const isGood = ({ code, change, financing }: Finding) => financing ?? (code === 1103 && isRise(change!))

const KEPT = 200

function eventsOf(party: Party): Event[] {
  const records = (kinds: typeof trialKinds | typeof checkKinds) =>
    kinds
      .flatMap(kind => recordsOf(party, kind).slice(0, KEPT))
      .map((record): Event => {
        const level = record.case ? caseLevel(record.case, party) : 4
        return { party, code: recordKinds[record.kind].scan!, level, days: record.days, record }
      })
  const announcements = (isEnterprise(party) ? announcementsOf(party).slice(0, KEPT) : []).map(
    (announcement): Event => ({ party, code: 1314, level: 4, days: daysSince(announcement.annoDate), announcement }),
  )
  const findings = scanItemsOf(party)
    .filter(finding => finding.code !== caseCode && !isBorrowed(finding))
    .map((finding): Event => (isGood(finding) ? { ...finding, level: 5 } : finding))
  return [...findings, ...records(trialKinds), ...records(checkKinds), ...announcements]
}

/**
 * Two monitoring events that only the sample enterprise `notable().full` has: a change of status, and an event for
 * which the app has no card.
 */
function oddities(party: Party): Event[] {
  const { full } = notable()
  if (party !== full) return []
  const change = { type: 0, typeName: typeNameOf(1313), date: daysAgo(3), before: '迁入', after: '存续' }
  const suit = scanItemsOf(full).findLast(({ code }) => code === caseCode)!
  return [
    { party, code: 1313, level: 4, days: 3, change: { ...change, enterprise: full } },
    { ...suit, days: Infinity },
  ]
}

/**
 * A party's newest 200 monitoring events, and the newest event of each other type. Old events get newer dates, so that
 * the sample has some events in the last three days.
 */
export const dynamicsOf = remembered((party: Party): Dynamic[] => {
  if (!isScanned(party)) return []
  const seen = new Set<number>()
  const lastMinute = 1400 - new Dice(idOf(party)).whole(0, 300)
  return [...eventsOf(party), ...oddities(party)]
    .sort((a, b) => a.days - b.days)
    .filter(({ code }, index) => (index < KEPT || !seen.has(code)) && seen.add(code))
    .map((event, index) => {
      const ago = Math.max(0, Math.min(index * 0.75, Math.floor(event.days)))
      const minute = Math.floor(lastMinute - (ago % 1) * 600 - index)
      const id = event.record ? recordId(event.record) : event.case ? caseIdOf(event.case) : `d${event.code}-${index}`
      return { ...event, id, back: Math.floor(ago), minute }
    })
})

export const newestFirst = (a: Dynamic, b: Dynamic) => a.back - b.back || b.minute - a.minute

/** The time at which the monitoring noticed an event. */
export const noticedAt = ({ back, minute }: Dynamic) => pastTime(back, minute)
