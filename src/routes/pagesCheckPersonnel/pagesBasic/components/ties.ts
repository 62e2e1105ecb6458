import { reactive, ref } from 'vue'
import type { DimensionGroup } from '@/components/dimensions/groups'
import { useChoicesMenu } from '@/components/records/useChoicesMenu'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import { useLevelMenu } from '@/components/records/useLevelMenu'
import { findPersonDimension } from '@/config/personDimensions'
import { baseInfoQuestion } from './services'

/** A kind of tie to enterprises, with their number. */
export interface RelatedRoleKind {
  queryType: number
  name: string
  count: number
}

/** What tells the tabs of ties apart. */
export interface TiesSettings {
  titles: [current: string, history: string]
  /** The key of its counts. */
  key: string
  /** Its list and its menus have "List" and "StatList" behind this name. */
  service: string
  /** Without it the user chooses among the kinds. */
  queryType?: number
  /** The history has the menu of shares too. */
  pastShares?: boolean
  /** The menus are counted under the keyword, and that of the industries under its own choice too. */
  narrowMenus?: boolean
}

/** By the tab that lists the kind alone. */
const kindsByTab: Record<number, Omit<RelatedRoleKind, 'count'> | undefined> = {
  1: { queryType: 1, name: '法定代表人' },
  2: { queryType: 2, name: '对外投资' },
  3: { queryType: 9, name: '在外任职' },
}

/** The kinds that have records among a person's dimensions: the current ones, and those of history. */
export const kindsIn = (groups: DimensionGroup[]) =>
  ['base', 'history'].map(pos =>
    (groups.find(group => group.pos === pos)?.children ?? []).flatMap(({ name, count }): RelatedRoleKind[] => {
      const { group, sel = 0 } = findPersonDimension(pos, name) ?? {}
      const kind = group === 'base' && kindsByTab[sel]
      return kind && count > 0 ? [{ ...kind, count }] : []
    }),
  )

/** The keyword and the menus over a list of ties. `about` says whose ties are on show, and which. */
export function useTieFilters(settings: TiesSettings, about: () => { queryType: number | '' }) {
  const keyword = ref('')
  const counts = (statType: number, own?: string) => () =>
    baseInfoQuestion(`${settings.service}StatList`, {
      ...fields(),
      statType,
      ...(own && { [own]: undefined }),
      ...(!settings.narrowMenus && { keyword: undefined }),
    })

  const share = useLevelMenu(() =>
    baseInfoQuestion('selectRatioLevelStatList', settings.queryType ? undefined : { queryType: about().queryType }),
  )
  const status = useFacetMenu('状态', counts(1, 'entStatus'))
  const provinces = useChoicesMenu('省份', counts(2, 'provinceCode'))
  const industry = useFacetMenu('行业', counts(3, settings.narrowMenus ? undefined : 'industryFirstCode'))
  const menus = [share, status, provinces, industry]

  function fields(): object {
    const codes = { entStatus: status.code, provinceCode: provinces.codes, industryFirstCode: industry.code }
    return { ...about(), keyword: keyword.value, ...share.range, ...codes }
  }

  /** Drops all choices, and counts the menus without them. */
  function reset() {
    keyword.value = ''
    for (const menu of menus) menu.reset()
    for (const menu of menus) void menu.refresh()
  }

  return reactive({ keyword, share, status, provinces, industry, menus, fields, reset })
}
