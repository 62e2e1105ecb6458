import { showToast } from '@/kit/dialogs'

/** Takes a row out of a preview's list. It is back when the page opens again. */
export function deleteRow(rows: unknown[], place: number) {
  rows.splice(place, 1)
  showToast(`删除了第${place}个cell`)
}
