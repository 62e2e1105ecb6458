import { reactive, ref } from 'vue'
import type { DimensionGroup } from '@/components/dimensions/groups'
import { useChoicesMenu } from '@/components/records/useChoicesMenu'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import { useLevelMenu } from '@/components/records/useLevelMenu'
import { findPersonDimension } from '@/config/personDimensions'
import { baseInfoQuestion } from './services'

/** A kind of relation between a person and enterprises, such as "法定代表人", with the number of those enterprises. */
export interface RelatedRoleKind {
  queryType: number
  name: string
  count: number
}

/** The settings in which the tabs that use `TiesTab` differ. */
export interface TiesSettings {
  titles: [current: string, history: string]
  /** The key of the tab's counts in the server's answer. */
  key: string
  /** The beginning of the names of two services: "…List" has the rows, "…StatList" the options of the menus. */
  service: string
  /** The kind of relation that is listed. If it is missing, the user can choose a kind. */
  queryType?: number
  /** Adds the menu with ranges of shares to the sub-tab for past relations. Current relations always have this menu. */
  pastShares?: boolean
  /**
   * If true, the counts in the menus for status, province and industry also depend on the keyword. In the menu for
   * industries, they also depend on the chosen industry.
   */
  narrowMenus?: boolean
}

/** The kinds of relations. Each key is the number (`sel`) of the tab that lists only this kind. */
const kindsByTab: Record<number, Omit<RelatedRoleKind, 'count'> | undefined> = {
  1: { queryType: 1, name: '法定代表人' },
  2: { queryType: 2, name: '对外投资' },
  3: { queryType: 9, name: '在外任职' },
}

/**
 * The kinds of relations that a person has to enterprises, with the number of enterprises for each. The first list has
 * the current kinds, the second the past ones.
 */
export const kindsIn = (groups: DimensionGroup[]) =>
  ['base', 'history'].map(pos =>
    (groups.find(group => group.pos === pos)?.children ?? []).flatMap(({ name, count }): RelatedRoleKind[] => {
      const { group, sel = 0 } = findPersonDimension(pos, name) ?? {}
      const kind = group === 'base' && kindsByTab[sel]
      return kind && count > 0 ? [{ ...kind, count }] : []
    }),
  )

/** The search box and the menus of a `TiesTab`. `about` gives the fields for the person and the kind of relation. */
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

  function reset() {
    keyword.value = ''
    for (const menu of menus) menu.reset()
    for (const menu of menus) void menu.refresh()
  }

  return reactive({ keyword, share, status, provinces, industry, menus, fields, reset })
}
