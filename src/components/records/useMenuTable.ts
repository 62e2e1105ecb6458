import type { Question } from './question'
import { useFacetMenu, type FacetMenu, type FacetOptions } from './useFacetMenu'

export interface MenuRow extends FacetOptions {
  /** The field of the request that takes the chosen code. */
  field: string
  name: string
  /** Tells the service which menu's options to send. */
  selectType: number | string
}

/**
 * Makes the menus that filter a list, one for each entry of `rows`. `counts(selectType, others)` returns the request
 * for the options of one menu. `others` has the codes chosen in the other menus. `codes()` returns the codes chosen in
 * all menus, for the list's request.
 */
export function useMenuTable(counts: (selectType: MenuRow['selectType'], others: object) => Question, rows: MenuRow[]) {
  const menus: FacetMenu[] = rows.map(({ field, name, selectType, ...options }) =>
    useFacetMenu(name, () => counts(selectType, codes(field)), options),
  )
  const codes = (except?: string) =>
    Object.fromEntries(rows.flatMap(({ field }, index) => (field === except ? [] : [[field, menus[index].code]])))
  return { menus, codes: () => codes() }
}
