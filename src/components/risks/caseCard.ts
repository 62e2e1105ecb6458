import type { Card } from '@/components/records/card'
import type { Figure } from '@/components/records/figure'
import { line } from '@/components/records/lines'
import { openCase } from './open'

/** A judicial case as the lists send it. */
export interface CaseRow {
  /** Whose list it is in; the case is opened with it. */
  pid?: string | null
  caseName?: string | null
  litigationTypeList?: string[] | null
  /** That party's roles in the case. */
  partyTypeList?: string[] | null
  brief?: string | null
  referenceNoList?: string[] | null
  /** The latest stage. */
  caseProcedure?: string | null
  /** The first and the latest stage with their days. */
  earliestDateType?: string | null
  earliestLocalDate?: string | null
  lastestDateType?: string | null
  lastestLocalDate?: string | null
}

export interface CaseLook {
  /** The label of the last line. */
  stage?: string
  /** What stands there for a case without a stage. */
  noStage?: string
  /** What stands there for a party without a role. */
  noRole?: string
  /** Its numbers cut to one line, each on a line of its own, or only the first. */
  numbers?: 'cut' | 'all' | 'first'
}

function numberLine(numbers: string[], look: CaseLook['numbers']): Figure {
  if (look === 'all') return line('案号', numbers.join('\n'), '')
  if (look === 'first') return line('案号', numbers.length > 1 ? `${numbers[0]}...` : numbers[0])
  return { ...line('案号', numbers.join(' '), ''), cut: true }
}

/** A case opens by its first number; without one it leads nowhere. */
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

/** Without the latest stage: `CaseProgress` stands below. */
export function stagedCaseCard(row: CaseRow, numbers: CaseLook['numbers'] = 'all'): Card {
  const card = caseCard(row, { numbers })
  return { ...card, lines: card.lines.slice(0, -1) }
}
