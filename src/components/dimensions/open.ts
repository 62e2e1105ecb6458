import { noGroup, writeEnterprise, type Enterprise } from '@/common/subject/enterprise'
import { findDimensionPage, findDimension, type DimensionPage } from '@/config/dimensions'
import { showToast } from '@/kit/dialogs'
import { navigateTo, pageUrl } from '@/kit/pages'

type Choice = { id: number | string; name: string }

interface Options {
  move?: typeof navigateTo
  /**
   * Set if the dimension is opened from a page of an enterprise group. It applies only to the page that opens now, not
   * to dimensions opened later.
   */
  inGroup?: boolean
}

/**
 * Opens the page of an enterprise's dimension. Without a `target` nothing happens. The store isn't changed either,
 * because it tells the current page which dimension to show.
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
 * The page with a dimension's history records. That is the page of the dimension "历史…" if there is one, or else the
 * history tab on the dimension's own page.
 */
function findPast(pos: string, name: string, past: string): DimensionPage | undefined {
  const { page, sel } = findDimension(pos, name) ?? {}
  return findDimensionPage('history', past) ?? (page ? { page, query: { sel, selIndex: 1 } } : undefined)
}

interface Cell extends Choice {
  disable?: boolean
  relCount?: number | null
}

/** Handles a tap on a dimension in a profile: on a cell of the grid, or on a tag that names a dimension. */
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
