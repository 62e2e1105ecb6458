import type { SubTabOptions } from '@/components/records/useSubTabs'

/**
 * A request that counts the options of menus. Menus with the same `selectType` share one. A menu in which something is
 * chosen keeps its options.
 */
export interface FacetRequest {
  selectType: number
  /** The fields of the filters that are sent along. One of them may be "keyword". */
  carries?: readonly string[]
  /** Other fields that are always sent. */
  fields?: object
}

/** A menu, or a group of options in the panel. */
export interface Choice {
  title: string
  /** Replaces `title` after the user has chosen something in the menu or changed the sub-tab. */
  laterTitle?: string
  /** The field of the list's request for the chosen code. */
  field: string
  /** The key of its options in the answer. Without one, the whole answer is the options. */
  at?: string
  /** For options that come with the list: keeps the first ones until the sub-tab changes. */
  fills?: boolean
}

/**
 * When a part shows: "always", "counted" unless the server counts no record for the sub-tab, "rows" while the list has
 * rows.
 */
type When = 'always' | 'counted' | 'rows'

/** The settings of one tab. Those that hold for all lists of its kind of record are in `riskLists`. */
export interface RiskTabSettings {
  /** How the sub-tabs are counted and titled, if not as for court records. */
  tabs?: SubTabOptions
  /** Hides the sub-tabs: the page's address decides between current and past records. */
  hidesTabs?: boolean
  /**
   * When three parts show: "bar" is the search box and the menus, "totals" the sum and the count line. By default the
   * note shows "always", the other two "counted".
   */
  shows?: Partial<Record<'bar' | 'totals' | 'note', When>>
  /** Adds a search box. A change of the sub-tab empties it, unless `stays` is set. */
  keyword?: { placeholder?: string; stays?: boolean }
  /** The menus. The options of one without a `facet` come with the list, in `groupItems`. */
  menus?: (Choice & { facet?: FacetRequest })[]
  panel?: { groups: Choice[]; facet: FacetRequest; title?: string; folds?: boolean; closesOnReset?: boolean }
  /** More fields that are sent with all requests. */
  fields?: object
  /** Writes the sum with thousands separators. */
  separated?: boolean
  /** What shows for a missing sum: an empty place of the same size, or 0. By default nothing. */
  noSum?: 'blank' | 'zero'
  /** Sum and count line scroll away with the rows. */
  scrolls?: boolean
  /** The note at the bottom of the page, for the current records. */
  note?: string
}
