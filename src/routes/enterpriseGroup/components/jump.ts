/*
 * Decides what a tap on a cell in a group's hub opens. `groupHubJump` turns the section's name
 * into a code and branches on it: basic facts have fixed pages, the development section has its
 * own, and the remaining sections go to lists of the members' records, if `memberSections` has
 * them. Nothing navigates here; the caller gets a target or undefined.
 */
import type { DimensionCell, DimensionGroup } from '@/components/dimensions/groups'
import { findGroup, type DimensionPage } from '@/config/dimensions'
import { memberSections } from '@/config/groupDimensions'
import { pageUrl, type PageUrl } from '@/kit/pages'

/** A cell on a group's page. `pos` is the server's code for the cell's kind of record. */
export type GroupCell = DimensionCell & { pos?: string | null }

interface Hub {
  /** The enterprise whose group was opened. */
  pid: string
  groupId: string
}

/**
 * What a tap on a cell opens. `PageUrl`: a page that only groups have. `DimensionPage`: a page that single enterprises
 * have, too. Undefined: nothing.
 */
type Jump = PageUrl | DimensionPage | undefined

const development = (sel?: number): DimensionPage => ({ page: 'pagesDevelop/developInfo/developInfo', query: { sel } })

/**
 * Builds all five URLs, then picks one by the cell's name. A name outside the table, such as 工商信息,
 * gives undefined.
 */
function basicList({ children }: DimensionGroup, { name, count }: GroupCell, groupId: string): Jump {
  // 对外投资 sends the number of member enterprises, not its own count; 0 if the section has no such
  // cell.
  const members = children.find(cell => cell.name === '成员企业')?.count ?? 0
  return {
    成员企业: pageUrl('enterpriseGroup/baseInfo/memberEnterprise', { groupId }),
    集团人员: pageUrl('enterpriseGroup/baseInfo/groupPerson', { groupId }),
    分支机构: pageUrl('enterpriseGroup/baseInfo/branch', { groupId, count }),
    投资方: pageUrl('enterpriseGroup/baseInfo/investor', { groupId }),
    对外投资: pageUrl('enterpriseGroup/baseInfo/overseaInveste', { groupId, count: members }),
  }[name]
}

/**
 * The cell's own `pos` is sent as `type`, because `pos` in the URL is the section's value from
 * `memberSections`.
 */
function memberList(section: DimensionGroup, { id, name, count, relCount, pos: type }: GroupCell, hub: Hub): Jump {
  const found = memberSections.find(({ code }) => code === findGroup(section.name))
  if (!found) return undefined
  const { pos, code, withHistory } = found
  const query = { groupId: hub.groupId, name, count, pos, type, category: section.pos, id }
  // Names in `withHistory` open a page with tabs: 5 current records give `cdx` 1, and 0 give 2.
  // The other names get no `pid`, and `relCount` only in the section `susong`.
  return withHistory.includes(name)
    ? pageUrl('enterpriseGroup/judicialCases/legalcommonTab', {
        ...query,
        pid: hub.pid,
        relCount,
        cdx: count > 0 ? 1 : 2,
      })
    : pageUrl('enterpriseGroup/judicialCases/judicialCases', code === 'susong' ? { ...query, relCount } : query)
}

export function groupHubJump(section: DimensionGroup, cell: GroupCell, { pid, groupId }: Hub): Jump {
  const code = findGroup(section.name)
  if (code === 'base') return basicList(section, cell, groupId)
  // This must come before `memberList`, which would otherwise handle 荣誉 like the other cells of
  // `run`, such as 招聘.
  if (code === 'run' && cell.name === '荣誉') return development(0)
  if (code !== 'report') return memberList(section, cell, { pid, groupId })
  if (cell.name === '产品服务') return pageUrl('enterpriseGroup/enterpriseGroup/productServices', { groupId, pid })
  // Other cells of this section, such as 融资信息, open the same page with `sel` undefined.
  return development({ 新闻舆情: 1, 竞品信息: 4 }[cell.name])
}
