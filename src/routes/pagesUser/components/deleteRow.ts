import { showToast } from '@/kit/dialogs'

/**
 * Removes a row until the user opens the page again. The page shows only example data, so nothing is deleted on the
 * server.
 */
export function deleteRow(rows: unknown[], index: number) {
  rows.splice(index, 1)
  showToast(`删除了第${index}个cell`)
}
