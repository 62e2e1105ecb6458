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
  /** Runs at a tap on the card outside its links. Without it the card has no arrow. */
  open?: () => void
  /** The card has an `open`, but shows no arrow. */
  noArrow?: boolean
}

/** The enterprise or person whose records are listed. `past` is set in a list of history records. */
export type CardSubject = Pick<Subject, 'kind' | 'id'> & { past?: boolean }

/** Makes the card of a record. Tables such as that of `listCards.ts` have one of these for each kind of record. */
export type CardOf<Row> = (row: Row, subject: CardSubject) => Card
