import { showToast } from '@/kit/dialogs'

/** Removes a row from a list with invented content. When the user opens the page again, the row is back. */
export function deleteRow(rows: unknown[], place: number) {
  rows.splice(place, 1)
  showToast(`删除了第${place}个cell`)
}
