import type { SubTabOptions } from '@/components/records/useSubTabs'

/**
 * A request that counts the options of menus. Menus with the same `selectType` share one request. Its answer doesn't
 * change the options of a menu in the bar if an option is chosen there.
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
  /** The key of the options in the server's answer. By default, the whole answer is the list of options. */
  at?: string
  /** For options that come with the list: keeps those of the first answer until the user changes the sub-tab. */
  fills?: boolean
}

/**
 * When a part of the tab is shown. "always": at any time. "counted": unless the server counts 0 records for the
 * sub-tab. "rows": only while the list has rows.
 */
type When = 'always' | 'counted' | 'rows'

/** The settings of one tab. Settings that are the same for all lists of a kind of record are in `riskLists`. */
export interface RiskTabSettings {
  /** How the sub-tabs are counted and titled. The default is for court records. */
  tabs?: SubTabOptions
  /** Hides the sub-tabs: the page's address decides between current and past records. */
  hidesTabs?: boolean
  /**
   * When each of three parts is shown: "bar" is the search box and the menus, "totals" the sum and the count line, and
   * "note" the note at the bottom. The default is "always" for the note and "counted" for the other two.
   */
  shows?: Partial<Record<'bar' | 'totals' | 'note', When>>
  /** Adds a search box. A change of the sub-tab empties it, unless `stays` is set. */
  keyword?: { placeholder?: string; stays?: boolean }
  /** The menus. If a menu has no `facet`, its options come with the list, in `groupItems`. */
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
