import type { Chip } from '@/components/tags/tones'
import type { Figure, Link } from './figure'
import type { Subject } from './useSubject'

/** A record as a row of a list; `RecordCard` draws it. */
export interface Card {
  title?: string | null
  /** What a tap on the title does. A tap on the rest of the card calls `open`. */
  titleTap?: Link
  /** Chips under the title. */
  tags?: Chip[]
  /** A chip at the right end of the title. */
  badge?: Chip
  lines: Figure[]
  /** What a tap on the card does, unless the tap hits a link. A card without `open` has no arrow. */
  open?: () => void
  /** The card has an `open`, but shows no arrow. */
  noArrow?: boolean
}

/** The enterprise or person whose records are listed. `past` is set in a list of history records. */
export type CardSubject = Pick<Subject, 'kind' | 'id'> & { past?: boolean }

/** A function that makes the card of a record, such as those in `listCards.ts`. */
export type CardOf<Row> = (row: Row, subject: CardSubject) => Card
