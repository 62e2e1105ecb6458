// What the blocks of a scan draw. A tab shapes its answer so, with what each tap does; without `open` there is no arrow.
import type { Fields } from '@/components/records/fields'
import type { Answered } from '@/components/records/useAnswer'
import type { RiskLevel } from './levels'

type Text = string | null
type Count = number | string | null

/** An item: its text, with marked words in "<em>", and the number of its records. */
export interface RiskItem {
  text?: Text
  count?: Count
  open?: () => void
}

/** The link "查看全部…项". */
export interface AllLink {
  count?: Count
  open: () => void
}

export interface RiskType {
  name?: Text
  level?: RiskLevel
  /** In place of the level's own name. */
  levelName?: Text
  /** How a summary's chip names the block. */
  pos?: Text
  items?: RiskItem[] | null
  all?: AllLink
  /** For a type without `items`, which is a row itself: its number, a red line below it, and its tap. */
  count?: Count
  summary?: Text
  /** In place of that line, the text of its one item; its number is red then. */
  text?: Text
  open?: () => void
}

export interface RiskGroup {
  /** Without a name the group has no head. */
  name?: Text
  count?: Count
  folds?: boolean
  /** A picture in the head that has no action. */
  marked?: boolean
  types: RiskType[]
}

/** An item of a related enterprise or person. */
export interface RelatedItem extends RiskItem {
  name?: Text
  /** Makes the name a link of its own. */
  openName?: () => void
  /** What stands behind the name. */
  note?: string
}

export interface RelatedGroup extends Pick<RiskType, 'name' | 'level' | 'pos' | 'all'> {
  folds?: boolean
  rows: RelatedItem[]
}

/** An entry of a summary, as every service sends it. */
export interface SummaryEntry {
  riskName?: Text
  riskNum?: Count
  colorType?: RiskLevel
  pos?: Text
}

export type Summary = Fields<'riskLists', SummaryEntry[]>

/** The sum of a number over the entries of an answer; undefined while it isn't known. */
export function totalOf<Entry>({ state, value = [] }: Answered<Entry[]>, countOf: (entry: Entry) => Count | undefined) {
  if (state === 'loading' || state === 'failed') return undefined
  return value.reduce((sum, entry) => sum + (Math.trunc(Number(countOf(entry))) || 0), 0)
}
