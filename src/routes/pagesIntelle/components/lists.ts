// Functions that several lists of intellectual property share.
import { computed, reactive, ref } from 'vue'
import type { Question } from '@/components/records/question'
import { useSubTabs } from '@/components/records/useSubTabs'

export const datalistQuestion = (service: string, data: object): Question => ({
  path: `/vqr/api/v1/datalist/${service}`,
  data,
})

/** The sub-tabs for current and past records. */
export function useHistoryTabs(name: string, counts: { key: string; named?: boolean }, onSwitch: () => void) {
  const options = { ...counts, omitsZero: counts.named, pos: 'assets' }
  const tabs = useSubTabs([name, `历史${name}`], options, onSwitch)
  return { tabs, past: computed(() => tabs.index === 1) }
}

/**
 * The options of a `SortPanel`. The first option is the server's own order. Then each field has an option for each
 * direction: "从早到晚" or "从晚到早" replaces the "…" in the field's label.
 */
export function useOrder(ownLabel: string, labels: Record<string, string>) {
  const chosen = ref('')
  const options = Object.entries(labels).flatMap(([field, label]) => [
    { label: label.replace('…', '从早到晚'), value: `asc ${field}` },
    { label: label.replace('…', '从晚到早'), value: `desc ${field}` },
  ])
  const fields = computed(() => {
    const [sort, sortField = ''] = chosen.value.split(' ')
    return { sort, sortField }
  })
  return reactive({ chosen, fields, options: [{ label: ownLabel, value: '' }, ...options] })
}
