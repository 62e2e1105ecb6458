// The data that the components of a scan draw. Each tab turns the server's answer into these types. Without `open`, a
// row has no arrow and a tap on it does nothing.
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
  /** Replaces the usual name of the level. */
  levelName?: Text
  /** The key by which a chip of the summary finds this block. */
  pos?: Text
  items?: RiskItem[] | null
  all?: AllLink
  /** The number of records. This field and those below are for a type without `items`, which is a single row. */
  count?: Count
  /** A red line below the name. */
  summary?: Text
  /** A black text below the name, for types without a `summary`. It also makes the number red. */
  text?: Text
  open?: () => void
}

export interface RiskGroup {
  /** Without a name the group has no head. */
  name?: Text
  count?: Count
  folds?: boolean
  /** Draws a small picture in the head. */
  marked?: boolean
  types: RiskType[]
}

/** A risk of a related enterprise or person. */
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

/** An entry of a scan's summary. All services send it in this form. */
export interface SummaryEntry {
  riskName?: Text
  riskNum?: Count
  colorType?: RiskLevel
  pos?: Text
}

export type Summary = Fields<'riskLists', SummaryEntry[]>

/** Adds up a number over all entries of an answer. Undefined while the answer is loading or has failed. */
export function totalOf<Entry>({ state, value = [] }: Answered<Entry[]>, countOf: (entry: Entry) => Count | undefined) {
  if (state === 'loading' || state === 'failed') return undefined
  return value.reduce((sum, entry) => sum + (Math.trunc(Number(countOf(entry))) || 0), 0)
}
