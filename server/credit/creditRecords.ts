// The risk records of the credit search: the values by which it filters and sorts them, and their rows.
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

/** The values of a record that the search filters and sorts by. Those that a record doesn't have are missing. */
export interface Measures {
  /** In yuan. */
  amount?: number
  /** How many days ago it happened. `published` is in days too. */
  occurred?: number
  published?: number
  /** What the subject has done. */
  conduct?: string
}

const ago = (date?: string) => (date ? daysSince(date) : undefined)

const enforcement = ({ stage, case: suit }: StubOf<'executor' | 'dishonestExecutor' | 'finalCase'>) => ({
  amount: suit.amount,
  occurred: stage.began,
})

/** The day when an enterprise was put on a list of offenders, or for a past record, taken off the list. */
function listing(record: StubOf<'businessAnomaly' | 'seriousLllegality'>) {
  const days = record.past ? ago(factsOf(record).removal!.date) : record.days
  return { occurred: days, published: days }
}

const check = (record: RiskRecord) => (isSparse(record) ? { occurred: undefined, published: undefined } : {})

/** The values that differ from the default. By default there is no amount, and both dates are the record's day. */
const measures: { [Kind in CreditKind]?: (record: StubOf<Kind>) => Measures } = {
  executor: enforcement,
  dishonestExecutor: record => ({ ...enforcement(record), conduct: factsOf(record).conduct }),
  restrictHighconsumption: ({ stage }) => ({ occurred: stage.began }),
  equityfreeze(record) {
    const { frozenAmount, from } = factsOf(record)
    return { amount: Math.round(frozenAmount * 10_000), occurred: from ? record.days : undefined }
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

/** The fields that the rows of the credit search have and those of other searches lack. */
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
