import { noGroup, writeEnterprise, type Enterprise } from '@/common/subject/enterprise'
import { findDimensionPage, findDimension, type DimensionPage } from '@/config/dimensions'
import { showToast } from '@/kit/dialogs'
import { navigateTo, pageUrl } from '@/kit/pages'

type Choice = { id: number | string; name: string }

interface Options {
  move?: typeof navigateTo
  /**
   * Set if the dimension (kind of record) is opened from a page of an enterprise group. It applies only to the page
   * that opens now, and not to dimensions that the user opens from there.
   */
  inGroup?: boolean
}

/**
 * Opens `target`, the page of one of an enterprise's dimensions (kinds of records). The store tells that page the
 * enterprise, the dimension's name for the title, and its id for the switcher. Without a `target`, nothing happens.
 */
export function openDimension(
  enterprise: Partial<Enterprise>,
  target: DimensionPage | undefined,
  { id, name }: Choice,
  { move = navigateTo, inGroup }: Options = {},
) {
  if (!target) return
  writeEnterprise({ ...enterprise, ...(inGroup ? { group: '1' } : noGroup), selId: String(id), selName: name })
  void move(pageUrl(target.page, target.query))
}

/**
 * Finds the page with the past records of a dimension (kind of record). Often this is the page of a second dimension,
 * such as "历史行政处罚". Otherwise it is the second tab on the dimension's own page.
 */
function findPast(pos: string, name: string, past: string): DimensionPage | undefined {
  const { page, sel } = findDimension(pos, name) ?? {}
  return findDimensionPage('history', past) ?? (page ? { page, query: { sel, selIndex: 1 } } : undefined)
}

interface Cell extends Choice {
  disable?: boolean
  relCount?: number | null
}

/**
 * Handles a tap on a dimension (kind of record) in a profile: on a cell of the grid, or on a tag with the dimension's
 * name.
 */
export function openCell(
  enterprise: Partial<Enterprise>,
  { pos }: { pos: string },
  { id, name, disable, relCount }: Cell,
) {
  if (name === '合伙人信息' || (disable && !relCount)) return showToast('暂无相关信息')
  if (!disable) return openDimension(enterprise, findDimensionPage(pos, name), { id, name })
  const past = name.startsWith('历史') ? name : `历史${name}`
  openDimension(enterprise, findPast(pos, name, past), { id, name: past })
}
