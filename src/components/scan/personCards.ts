// The risk scan of a person shows each record, such as a court case, on a card. Most of these cards are the same as in
// the risk scan of an enterprise. Five have another title or line.
import type { Card } from '@/components/records/card'
import { orZero, type Figure } from '@/components/records/figure'
import { inRed, line, party } from '@/components/records/lines'
import { caseTitle } from '@/components/risks/caseNumber'
import { scanCards, type ScanCards } from './scanCards'

/** The card with one line replaced: `other` takes the place of the line with the same label. */
const withLine = (card: Card, other: Figure): Card => ({
  ...card,
  lines: card.lines.map(line => (line.label === other.label ? other : line)),
})

const person = (label: string, name?: string | null, pid?: string | null) => party(label, { name, pid }, 'person')

export const personCards: ScanCards = {
  ...scanCards,

  restrictHighconsumption: (row, subject) => ({
    ...withLine(
      scanCards.restrictHighconsumption(row, subject),
      person('关联对象', row.personId && row.personName, row.personId),
    ),
    ...caseTitle(row.referenceNo),
  }),

  executor: (row, subject) => withLine(scanCards.executor(row, subject), person('被执行人', row.inv, row.personId)),

  finalCase: (row, subject) => withLine(scanCards.finalCase(row, subject), person('被执行人', row.inv, row.personId)),

  equityfreeze(row, subject) {
    const card = { ...scanCards.equityfreeze(row, subject), ...caseTitle(row.caseName, subject.id, '') }
    return orZero(row.froAm) ? withLine(card, inRed(line('股权数额', null))) : card
  },

  equityPledge: (row, subject) => ({
    ...withLine(scanCards.equityPledge(row, subject), person('出质人', row.pledgor, row.pledgorPid)),
    title: row.referenceNo || '-',
  }),
}
