import { showToast } from '@/kit/dialogs'

/** Removes a row from the list of a preview. It is there again when the page is opened the next time. */
export function deleteRow(rows: unknown[], place: number) {
  rows.splice(place, 1)
  showToast(`删除了第${place}个cell`)
}
