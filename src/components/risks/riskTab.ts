import type { SubTabOptions } from '@/components/records/useSubTabs'

/**
 * The request for the options of a menu, with the number of records for each option. Menus with the same `selectType`
 * share one request.
 */
export interface FacetRequest {
  selectType: number
  /** The names of the filters that the request contains. "keyword" is the text in the search box. */
  carries?: readonly string[]
  /** More fields of the request, with fixed values. */
  fields?: object
}

/** A menu above the list, or a group of options in the filter panel. */
export interface Choice {
  title: string
  /** Replaces `title` after the user has chosen "不限" in the menu or changed the sub-tab. */
  laterTitle?: string
  /** The field of the list's request that contains the code of the chosen option. */
  field: string
  /** The key of the options in the server's answer. By default, the whole answer is the list of options. */
  at?: string
  /**
   * The menu keeps the options from the list's first answer until the user changes the sub-tab. Later answers don't
   * replace the options.
   */
  fills?: boolean
}

/**
 * When a part of the tab is shown.
 * - "always": at any time.
 * - "counted": unless the server says that the sub-tab has no records. The user's filters don't matter.
 * - "rows": if the list shows at least one record. The totals are also shown while they are unknown.
 */
type When = 'always' | 'counted' | 'rows'

/** The settings of one `RiskTab`. Settings that all lists of one kind of record share are in `riskLists`. */
export interface RiskTabSettings {
  /** How the titles of the sub-tabs are made, and where their numbers come from. The default is for court records. */
  tabs?: SubTabOptions
  /** Hides the sub-tabs: the page's address decides between current and past records. */
  hidesTabs?: boolean
  /**
   * When the parts of the tab are shown. By default, `note` is always shown, but `bar` (the search box and the menus)
   * and `totals` (the total amount and the count line) are hidden if the sub-tab has no records.
   */
  shows?: Partial<Record<'bar' | 'totals' | 'note', When>>
  /** Adds a search box. When the user changes the sub-tab, the box is emptied, unless `stays` is set. */
  keyword?: { placeholder?: string; stays?: boolean }
  /** The menus above the list. The options of a menu without `facet` are in `groupItems` of the list's answer. */
  menus?: (Choice & { facet?: FacetRequest })[]
  panel?: { groups: Choice[]; facet: FacetRequest; title?: string; folds?: boolean; closesOnReset?: boolean }
  /** More fields for all requests of the tab. */
  fields?: object
  /** Writes the total amount with thousands separators. */
  separated?: boolean
  /**
   * What is shown if the server sends no total amount: an empty box, or an amount. That is 0 for an empty list, and "-"
   * for any other. By default, there is no box.
   */
  noSum?: 'blank' | 'amount'
  /** The total amount and the count line scroll away with the rows. By default, they stay above the rows. */
  scrolls?: boolean
  /** The note below the list. The list of past records has a different note. */
  note?: string
}
