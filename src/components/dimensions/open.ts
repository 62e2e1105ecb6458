import { noGroup, writeEnterprise, type Enterprise } from '@/common/subject/enterprise'
import { findDimensionPage, findDimension, type DimensionPage } from '@/config/dimensions'
import { showToast } from '@/kit/dialogs'
import { navigateTo, pageUrl } from '@/kit/pages'

type Choice = { id: number | string; name: string }

interface Options {
  move?: typeof navigateTo
  /** A group's page opens it, for the context's `groupId` if there is one. That holds for this page and for no further one. */
  inGroup?: boolean
}

/** Opens the page of an enterprise's dimension. Without a page nothing happens, so that the store doesn't name what isn't open. */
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

/** The history records of a dimension: a row of their own, or else the history tab of the current dimension. */
function findPast(pos: string, name: string, past: string): DimensionPage | undefined {
  const { page, sel } = findDimension(pos, name) ?? {}
  return findDimensionPage('history', past) ?? (page ? { page, query: { sel, selIndex: 1 } } : undefined)
}

interface Cell extends Choice {
  disable?: boolean
  relCount?: number | null
}

/** A tap on a dimension of a profile: a cell of the grid, or a tag that names a dimension and its group. */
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
