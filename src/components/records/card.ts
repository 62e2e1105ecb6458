import type { Chip } from '@/components/tags/tones'
import type { Figure, Link } from './figure'
import type { Subject } from './useSubject'

/** A record as a row of a list; `RecordCard` draws it. */
export interface Card {
  title?: string | null
  /** Makes the title a link of its own. */
  titleTap?: Link
  /** Under the title. */
  tags?: Chip[]
  /** At the right end of the title. */
  badge?: Chip
  lines: Figure[]
  /** What a tap on the rest does. Without it there is no arrow. */
  open?: () => void
  /** It opens, but shows no arrow. */
  noArrow?: boolean
}

/** Whose list a card stands in, and whether among the records of history. */
export type CardSubject = Pick<Subject, 'kind' | 'id'> & { past?: boolean }

/** An entry of a table of cards. */
export type CardOf<Row> = (row: Row, subject: CardSubject) => Card
