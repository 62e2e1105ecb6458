/*
 * Answers requests for three special views of an enterprise's affairs: bankruptcy cases, the
 * judgment that belongs to a case number, and notices of labour arbitration. The two lists are
 * found by `about` and cut by `pageOf`, while the judgment is looked up directly from its number.
 */
import { about, type Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { Dice } from '../data/dice.ts'
import { brand, personName } from '../data/names.ts'
import { idOf } from '../data/parties.ts'
import { caseOf, numberOf, type Case } from '../data/risks/cases.ts'
import { bankruptciesOf, labourNoticesOf } from '../data/risks/caseViews.ts'
import { courtRecord, documentTypeOf, documentTypes } from '../data/risks/courtRecords.ts'
import { factsOf, recordId } from '../data/risks/riskRecords.ts'
import { pageOf } from '../lists.ts'
import { listRow } from './riskRows.ts'

/**
 * Reads the first defendant as respondent, the first plaintiff as proposer and the first stage for
 * the number, so a case must have at least one of each.
 */
function bankruptcyRow(suit: Case) {
  const { defendants, plaintiffs, court, stages, outcome } = suit
  // The seed consists of the owner's number and the case number, so a case keeps its custodian
  // from one request to the next. The firm is drawn before the person, and changing that order
  // would change both.
  const dice = new Dice(`custodian ${suit.owner.number}`, suit.number)
  // Only a case that was won or partly won has a custodian; for other outcomes both fields are
  // null.
  const isAccepted = outcome === 'won' || outcome === 'partly'
  return {
    caseNumber: numberOf(suit, stages[0]),
    caseType: '破产审查案件',
    respondent: defendants[0].name,
    respondentPid: idOf(defendants[0]),
    proposer: plaintiffs[0].name,
    proposerPid: idOf(plaintiffs[0]),
    court: court.name,
    pubdate: daysAgo(suit.days),
    custodian: isAccepted ? `${court.place.short}${brand(dice).name}律师事务所` : null,
    custodianTakeCharge: isAccepted ? personName(dice) : null,
  }
}

export const caseViewAnswers: Answers = {
  'POST /vqr/api/v1/datalist/bankruptcyReorganizationPage': about((enterprise, asked) =>
    pageOf(bankruptciesOf(enterprise, Number(asked.isHistory) === 1), asked, bankruptcyRow),
  ),

  'GET /vqr/api/v1/datalist/relationRefereeDoc': ({ caseNumber }) => {
    const suit = caseOf(caseNumber)
    // Covers an unknown number as well as a case without a judgment: for a missing case the
    // optional chain gives undefined, which the negation turns into true.
    if (!suit?.kinds.includes('judgmentDocuments')) return []
    // The kind is added to the record because `factsOf` and `recordId` need it. `as const` keeps
    // it a literal type, so that `title` and `published` are known for the facts of a judgment.
    const judgment = { ...courtRecord(suit, 'judgmentDocuments'), kind: 'judgmentDocuments' as const }
    const { title, published } = factsOf(judgment)
    // The answer is a list even though it holds a single judgment, and it matches the empty list
    // returned above.
    return [
      {
        id: recordId(judgment),
        caseName: title,
        type: documentTypes[documentTypeOf(judgment)],
        pubDateTime: published,
      },
    ]
  },

  'POST /vqr/api/v1/datalist/laborArbitrationPage': about((enterprise, asked) =>
    pageOf(labourNoticesOf(enterprise), asked, listRow),
  ),
}
