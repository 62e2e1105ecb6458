import type { Card } from '@/components/records/card'
import type { Figure } from '@/components/records/figure'
import { line } from '@/components/records/lines'
import { openCase } from './open'

export interface CaseRow {
  /** The `pid` or `personId` of the party whose list the case is in. The case's page gets it as a parameter. */
  pid?: string | null
  caseName?: string | null
  litigationTypeList?: string[] | null
  /** The roles of the party with this `pid` in the case. */
  partyTypeList?: string[] | null
  brief?: string | null
  referenceNoList?: string[] | null
  /** The latest stage. */
  caseProcedure?: string | null
  /** The name and date of the first stage, and the name and date of the latest stage. */
  earliestDateType?: string | null
  earliestLocalDate?: string | null
  lastestDateType?: string | null
  lastestLocalDate?: string | null
}

export interface CaseLook {
  /** The label of the card's last line, which shows the latest stage of the case. */
  stage?: string
  /** The text of the last line if the case has no stage. */
  noStage?: string
  /** The text of the line "案件身份" if the party has no role. */
  noRole?: string
  /** How the case numbers are shown: "cut" to one line, "all" of them each on its own line, or only the "first". */
  numbers?: 'cut' | 'all' | 'first'
}

function numberLine(numbers: string[], look: CaseLook['numbers']): Figure {
  if (look === 'all') return line('案号', numbers.join('\n'), '')
  if (look === 'first') return line('案号', numbers.length > 1 ? `${numbers[0]}...` : numbers[0])
  return { ...line('案号', numbers.join(' '), ''), cut: true }
}

/** The card of a court case. A tap opens the case with the first case number. If there is none, a tap does nothing. */
export function caseCard(
  row: CaseRow,
  { stage = '最新案件进展', noStage = '-', noRole = '', numbers }: CaseLook = {},
): Card {
  const all = row.referenceNoList ?? []
  return {
    title: row.caseName,
    tags: row.litigationTypeList?.map(name => ({ name, tone: 'warn' })),
    lines: [
      line('案件身份', row.partyTypeList?.join('\n'), noRole),
      line('案由', row.brief, ''),
      { ...numberLine(all.filter(Boolean), numbers), tone: 'theme' },
      line(stage, row.caseProcedure, noStage),
    ],
    open: all[0] ? () => openCase(all[0], row.pid) : undefined,
  }
}

/**
 * The card of a court case without the line for the latest stage, for use with `CaseProgress`, which shows the stage.
 */
export function stagedCaseCard(row: CaseRow, numbers: CaseLook['numbers'] = 'all'): Card {
  const card = caseCard(row, { numbers })
  return { ...card, lines: card.lines.slice(0, -1) }
}
