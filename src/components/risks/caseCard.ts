import type { Card } from './card'
import { line } from './lines'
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
}

/** A case opens by its first number; without one it leads nowhere. */
export function caseCard(row: CaseRow): Card {
  const numbers = row.referenceNoList ?? []
  return {
    title: row.caseName,
    tags: row.litigationTypeList?.map(name => ({ name, tone: 'warn' })),
    lines: [
      line('案件身份', row.partyTypeList?.join('\n'), ''),
      line('案由', row.brief, ''),
      { ...line('案号', numbers.filter(Boolean).join(' '), ''), tone: 'theme', cut: true },
      line('最新案件进展', row.caseProcedure),
    ],
    open: numbers[0] ? () => openCase(numbers[0], row.pid) : undefined,
  }
}
