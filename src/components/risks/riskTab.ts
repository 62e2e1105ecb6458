import type { SubTabOptions } from '@/components/records/useSubTabs'

/** A request that counts options. Menus that name the same `selectType` share it; one of them that holds a choice keeps its options. */
export interface FacetRequest {
  selectType: number
  /** The filters that it carries, by their fields, "keyword" among them. */
  carries?: readonly string[]
  /** What it always sends. */
  fields?: object
}

/** A menu, or a group of the panel. */
export interface Choice {
  title: string
  /** Its title without a choice, once the user has chosen in it or changed the sub-tab. */
  laterTitle?: string
  /** The field of the list's request that takes the chosen code. */
  field: string
  /** The key under which its buckets lie; without one they are the whole answer. */
  at?: string
  /** Of options that come with the list, the first ones stay until the sub-tab changes. */
  fills?: boolean
}

/** Always, unless the server counts no record for the sub-tab on show, or while the list has rows. */
type When = 'always' | 'counted' | 'rows'

/** What one page's tab of a kind has, beside what `riskLists` says of the kind. */
export interface RiskTabSettings {
  /** How the sub-tabs are counted and titled, where not as those of the court records. */
  tabs?: SubTabOptions
  /** No sub-tabs show: the address says which records do. */
  hidesTabs?: boolean
  /** When box and menus, sum and count line, and the note are there. Unless said, the note always is and the others are "counted". */
  shows?: Partial<Record<'bar' | 'totals' | 'note', When>>
  /** The box, which a change of sub-tab empties unless it `stays`. */
  keyword?: { placeholder?: string; stays?: boolean }
  /** A menu without a `facet` comes with the list, in its `groupItems`. */
  menus?: (Choice & { facet?: FacetRequest })[]
  panel?: { groups: Choice[]; facet: FacetRequest; title?: string; folds?: boolean; closesOnReset?: boolean }
  /** Sent with every request, beside those of the kind. */
  fields?: object
  /** The sum is written with separators. */
  separated?: boolean
  /** What stands for a sum that isn't there: its empty place, also before the answer, or 0. Unless said, nothing. */
  noSum?: 'blank' | 'zero'
  /** Sum and count line scroll with the rows. */
  scrolls?: boolean
  /** Stays at the bottom under the current records. */
  note?: string
}
