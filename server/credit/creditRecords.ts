// The records of the credit search: the values by which they are filtered and sorted, and their rows.
import type { CreditKind } from '../../src/config/creditKinds.ts'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { daysSince } from '../data/dates.ts'
import { remembered } from '../data/dice.ts'
import { isEnterprise } from '../data/parties.ts'
import { cardNumberOf } from '../data/risks/courtTexts.ts'
import { factsOf, recordId, type FactsOf, type RiskRecord, type StubOf } from '../data/risks/riskRecords.ts'
import { subjectOf } from '../data/search/riskIndex.ts'
import { isSparse } from '../data/shelf.ts'
import { indexRow } from '../risks/indexRows.ts'

/** The values by which the credit search filters and sorts a record. Values that the record lacks are missing. */
export interface Measures {
  /** In yuan. */
  amount?: number
  /** How many days ago the event happened. `published` is the age of the publication, also in days. */
  occurred?: number
  published?: number
  /** What the debtor or offender has done. */
  conduct?: string
}

const ago = (date?: string) => (date ? daysSince(date) : undefined)

const enforcement = ({ stage, case: suit }: StubOf<'executor' | 'dishonestExecutor' | 'finalCase'>) => ({
  amount: suit.amount,
  occurred: stage.began,
})

/**
 * The day when the enterprise was put on a list of offenders. For a past record, the day when it was taken off that
 * list.
 */
function listing(record: StubOf<'businessAnomaly' | 'seriousLllegality'>) {
  const days = record.past ? ago(factsOf(record).removal!.date) : record.days
  return { occurred: days, published: days }
}

const check = (record: RiskRecord) => (isSparse(record) ? { occurred: undefined, published: undefined } : {})

/**
 * For each kind of record, the values that differ from the default. By default, there is no amount, and the record's
 * day is both the day of the event and the day of publication.
 */
const measures: { [Kind in CreditKind]?: (record: StubOf<Kind>) => Measures } = {
  executor: enforcement,
  dishonestExecutor: record => ({ ...enforcement(record), conduct: factsOf(record).conduct }),
  restrictHighconsumption: ({ stage }) => ({ occurred: stage.began }),
  equityfreeze(record) {
    const { frozenAmount, from } = factsOf(record)
    return { amount: Math.round(frozenAmount * 10_000), occurred: ago(from) }
  },
  finalCase: enforcement,
  businessAnomaly: listing,
  seriousLllegality: listing,
  randomCheck: check,
  spotCheck: check,
  taxArrears: record => ({ amount: factsOf(record).balance }),
  administrativePenalty(record) {
    const { amount, published, conduct } = factsOf(record)
    return { amount, published: ago(published), conduct }
  },
  taxViolations: record => ({ conduct: factsOf(record).conduct }),
}

export const measuresOf = remembered((record: RiskRecord): Measures => {
  const own = measures[record.kind as CreditKind]?.(record as never)
  return { occurred: record.days, published: record.days, ...own, amount: own?.amount || undefined }
})

const card = ({ debtor }: FactsOf<'executor'>) => ({ cardNo: cardNumberOf(debtor) })

const removed = ({ removal }: FactsOf<'seriousLllegality'>) =>
  removal
    ? { annoType: 2, decOrg: removal.authority, speReason: removal.reason, abnormalDateTime: removal.date }
    : { annoType: 1 }

/** Fields that the credit search adds to the `indexRow` of some kinds of records, or replaces in it. */
const fields: { [Kind in CreditKind]?: (facts: FactsOf<Kind>) => object } = {
  executor: card,
  dishonestExecutor: ({ amount, conduct }) => ({ involvedPartBl: amount, illegalAction: conduct }),
  equityfreeze: ({ referenceNo, frozenAmount }) => ({ enfNo: referenceNo, froAmBl: `${frozenAmount}万元人民币` }),
  finalCase: card,
  businessAnomaly: removed,
  seriousLllegality: removed,
  administrativePenalty: ({ title }) => ({ referenceNo: title }),
}

export function creditRow(record: RiskRecord<CreditKind>) {
  const subject = subjectOf(record)
  const row = indexRow(record, subject)
  return {
    ...row,
    ...('subtitle' in row && { referenceNo: row.subtitle }),
    ...fields[record.kind]?.(factsOf(record) as never),
    id: recordId(record),
    title: subject.name,
    pid: isEnterprise(subject) ? subject.pid : '',
    riskType: recordKinds[record.kind].search,
    isEffective: Number(!record.past),
  }
}
