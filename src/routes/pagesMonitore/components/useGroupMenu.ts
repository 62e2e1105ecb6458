import { computed, reactive, ref } from 'vue'
import type { MonitoringGroup } from '@/components/monitoring/useMonitoringGroups'
import { useAnswer } from '@/components/records/useAnswer'
import { chosenLabel, sameValue } from '@/filter/options'

/**
 * A menu of the user's monitoring groups. `any` is the label of the first option, for all groups. This option is chosen
 * again if the chosen group has been deleted.
 */
export function useGroupMenu(any: string, onChange: () => unknown, { counted = false } = {}) {
  /** The id of the chosen group; undefined until the user chooses one. */
  const id = ref<string | number>()
  const groups = useAnswer<MonitoringGroup[]>(
    { path: '/user/api/v1/supervisory/searchGroupList' },
    { onAnswer: (all = []) => id.value && !all.some(group => sameValue(group.id, id.value)) && choose('') },
  )
  const options = computed(() => [
    { label: any, value: '' },
    ...(groups.value ?? []).map(({ id, groupName, allNum }) => ({
      label: groupName ?? '',
      value: id,
      numValue: counted ? allNum : 0,
    })),
  ])

  function choose(chosen: string | number) {
    id.value = chosen
    onChange()
  }

  return reactive({
    id,
    options,
    chosen: computed(() => chosenLabel(options.value, id.value)),
    choose,
    load: groups.load,
  })
}
