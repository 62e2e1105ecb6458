/*
 * Answers requests for an enterprise's spot checks and random checks, two kinds of risk record
 * that share one way of drawing a row. The spot checks also have a menu by result. Opening the
 * details of a random check notes the visit for the user.
 */
import { noteVisit } from '../account/history.ts'
import type { Answers } from '../answers.ts'
import { visitedRecord } from '../data/account/visits.ts'
import { isSparse } from '../data/shelf.ts'
import { checkResults } from '../data/risks/checks.ts'
import { recordId, recordOf, recordsOf, type StubOf } from '../data/risks/riskRecords.ts'
import { coded } from '../risks/riskList.ts'
import { listRow } from '../risks/riskRows.ts'
import { listAnswers } from '../sifter.ts'
import { info } from './common.ts'

/**
 * A sparse record yields just its id, so `listRow` is never given one.
 */
const checkRow = (record: StubOf<'spotCheck'> | StubOf<'randomCheck'>) =>
  isSparse(record) ? { id: recordId(record) } : listRow(record)

export const checkAnswers: Answers = {
  ...listAnswers(info, {
    paths: ['selectSpotCheckList', 'selectSpotCheckStatList'],
    rowsOf: enterprise => recordsOf(enterprise, 'spotCheck'),
    menus: { result: record => (isSparse(record) ? [] : coded(checkResults, record.result)) },
    draw: checkRow,
  }),
  ...listAnswers(info, {
    paths: ['selectRandomCheckList'],
    rowsOf: enterprise => recordsOf(enterprise, 'randomCheck'),
    draw: checkRow,
  }),
  [`GET ${info}/selectRandomCheckDetail`]: ({ id }, { user }) => {
    const record = recordOf(id)
    // A record of another kind gets null here, before a visit is noted, and so does an id without
    // a record.
    if (record?.kind !== 'randomCheck') return null
    const check = record as StubOf<'randomCheck'>
    noteVisit(user, visitedRecord(check))
    return checkRow(check)
  },
}
