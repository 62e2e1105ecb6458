/*
 * Turns a change in a monitored case into a card whose tag tells the kind of change and which
 * opens the case if its number is known.
 */
import type { Card } from '@/components/records/card'
import { either } from '@/components/records/figure'
import { folded, line } from '@/components/records/lines'
import { openCase } from '@/components/risks/open'
import type { Chip } from '@/components/tags/tones'

/** A change in a monitored case. */
export interface CaseDynamic {
  caseName?: string | null
  dynamicType?: number | null
  content?: string | null
  changeDate?: string | null
  associatedNo?: string | null
}

/**
 * If dynamicType selects neither of the two tags, an empty one takes their place.
 */
export const dynamicCard = ({ caseName, dynamicType, content, changeDate, associatedNo }: CaseDynamic): Card => ({
  title: caseName || '-',
  tags: [either<Chip>(dynamicType, { name: '动态通知' }, { name: '进程通知', tone: 'warn' }) ?? {}],
  lines: [folded('动态内容', content), line('变更日期', changeDate)],
  open: associatedNo ? () => openCase(associatedNo) : undefined,
})
