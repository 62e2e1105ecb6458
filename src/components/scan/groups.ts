// The data that the components of a risk scan show. Each tab of a scan turns the server's answer into these types. A
// row without `open` has no arrow, and a tap on the row does nothing.
import type { Fields } from '@/components/records/fields'
import type { Answered } from '@/components/records/useAnswer'
import type { RiskLevel } from './levels'

type Text = string | null
type Count = number | string | null

/** An item of a scan: a text such as "因<em>合同纠纷</em>被起诉", and the number of records that it sums up. */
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
  /** The text of the tag with the risk level, if it isn't the level's usual name. */
  levelName?: Text
  /**
   * The key of this type of risk. A chip in the summary has the same key, and a tap on the chip scrolls to this type.
   */
  pos?: Text
  items?: RiskItem[] | null
  all?: AllLink
  /** The number of records. A type without `items` is drawn as a single row, from `count` and the fields below it. */
  count?: Count
  /** A red text below the name of the type. */
  summary?: Text
  /** A black text below the name, shown if there is no `summary`. A type with `text` has a red `count`. */
  text?: Text
  open?: () => void
}

export interface RiskGroup {
  /** The title of the group. A group without a name has no title bar. */
  name?: Text
  count?: Count
  folds?: boolean
  /** Draws a small icon at the right end of the group's title bar. */
  marked?: boolean
  types: RiskType[]
}

/** An item of a related enterprise or person. */
export interface RelatedItem extends RiskItem {
  name?: Text
  /** Makes the name a link. */
  openName?: () => void
  /** The text after the name. */
  note?: string
}

export interface RelatedGroup extends Pick<RiskType, 'name' | 'level' | 'pos' | 'all'> {
  folds?: boolean
  rows: RelatedItem[]
}

/** One type of risk in the summary of a risk scan. All scan services send it in this form. */
export interface SummaryEntry {
  riskName?: Text
  riskNum?: Count
  colorType?: RiskLevel
  pos?: Text
}

export type Summary = Fields<'riskLists', SummaryEntry[]>

/** The sum of `countOf` over all entries of an answer. Undefined while the answer is loading, or if that has failed. */
export function totalOf<Entry>({ state, value = [] }: Answered<Entry[]>, countOf: (entry: Entry) => Count | undefined) {
  if (state === 'loading' || state === 'failed') return undefined
  return value.reduce((sum, entry) => sum + (Math.trunc(Number(countOf(entry))) || 0), 0)
}
