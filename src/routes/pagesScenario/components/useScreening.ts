import { computed, markRaw, reactive, toRefs } from 'vue'
import { areAllValuesEmpty } from '@/common/text/values'
import { useConditions } from '@/components/conditions/useConditions'
import type { Choice } from '@/filter/enterprise'
import { ANY, type Option } from '@/filter/groups'
import type { ScreenGroup, ScreenTable } from '@/filter/screeningGroups'

export type Screening = ReturnType<typeof useScreening>

/** The conditions in a panel "更多筛选", where each choice filters the list at once. */
export function useScreening(table: ScreenTable, start?: Choice) {
  const conditions = useConditions(table, start)
  conditions.loadOptions()

  /** Toggles options. A tap on "不限" also clears the range that the user has typed. */
  function toggle(group: ScreenGroup, ...options: Option[]) {
    if (group.own && options[0].value === ANY) {
      conditions.type(group.own, 'start', '')
      conditions.type(group.own, 'end', '')
    }
    conditions.toggle(group, ...options)
  }

  /** Applies a typed range. "不限" is then no longer marked. */
  function apply() {
    conditions.apply()
    for (const group of table.sections.flatMap(({ groups }) => groups)) {
      const isTyped = group.own && conditions.chosenIn(group.own).length
      if (isTyped && conditions.chosenIn(group)[0]?.value === ANY) conditions.choose(group, [])
    }
  }

  /**
   * The filter as JSON for the server. It includes the region and the industry, which are chosen in menus outside of
   * this panel.
   */
  function filterText(region: string, industry: string) {
    const [pc, inc] = [region, industry].map(code => (code ? [code] : []))
    return JSON.stringify({ ...conditions.filter, pc, inc, entBranch: Number(conditions.filter.entBranch) || '' })
  }

  return reactive({
    ...toRefs(conditions),
    sections: markRaw(table.sections),
    isNarrow: computed(() => !areAllValuesEmpty(conditions.filter)),
    toggle,
    apply,
    filterText,
  })
}
