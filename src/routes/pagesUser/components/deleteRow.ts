import { showToast } from '@/kit/dialogs'

/**
 * Removes a row until the user opens the page again. The page shows only example data, so nothing is deleted on the
 * server.
 */
export function deleteRow(rows: unknown[], place: number) {
  rows.splice(place, 1)
  showToast(`删除了第${place}个cell`)
}
