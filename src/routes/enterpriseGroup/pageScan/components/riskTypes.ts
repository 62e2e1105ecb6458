import { dimensions, findDimensionPage } from '@/config/dimensions'
import { findKind, recordKinds } from '@/config/recordKinds'

const recordCodes = [10001, 1002, 1003, 1005, 1006, 1007, 1009, 1201, 1202, 1203, 1205, 1206, 1302, 1304, 1306]

function nameOf(code: number, withTips: boolean) {
  if (recordCodes.includes(code)) return recordKinds[findKind('scan', code)!].name
  if (code === 1309) return '知识产权出质'
  if (!withTips) return undefined
  if (code === 1312) return '融资信息'
  return code === 1313 || (code >= 1101 && code <= 1111) ? '变更记录' : undefined
}

/**
 * Finds the page that lists the records for a risk type of the scan. Undefined if there is no such page. Registration
 * changes and financing aren't risks, but tips ("提示信息"): their page is only found with `withTips`. With `isPast`, the
 * page for past records is preferred.
 */
export function dimensionOfType(code: unknown, { withTips = false, isPast = false }) {
  const name = nameOf(Number(code), withTips)
  const { id, page, sel } = dimensions.find(dimension => dimension.name === name) ?? {}
  if (!name || !id || !page) return undefined
  const history = isPast && findDimensionPage('history', `历史${name}`)
  return { target: history || { page, query: { sel } }, cell: { id, name } }
}
