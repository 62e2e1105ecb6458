import type { Question } from './question'
import { useFacetMenu, type FacetMenu, type FacetOptions } from './useFacetMenu'

export interface MenuRow extends FacetOptions {
  /** The field that takes the chosen code. */
  field: string
  name: string
  /** By which the service knows what to count. */
  selectType: number | string
}

/**
 * The menus of a list, made of a table. `counts` asks for the options of one of them, usually under the choices of the
 * others. `codes` are the fields of the list's request.
 */
export function useMenuTable(counts: (selectType: MenuRow['selectType'], others: object) => Question, rows: MenuRow[]) {
  const menus: FacetMenu[] = rows.map(({ field, name, selectType, ...options }) =>
    useFacetMenu(name, () => counts(selectType, codes(field)), options),
  )
  const codes = (except?: string) =>
    Object.fromEntries(rows.flatMap(({ field }, place) => (field === except ? [] : [[field, menus[place].code]])))
  return { menus, codes: () => codes() }
}
