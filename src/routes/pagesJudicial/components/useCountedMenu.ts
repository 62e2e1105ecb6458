import { computed, reactive, ref } from 'vue'
import type { Question } from '@/components/records/question'
import { useFacetMenu } from '@/components/records/useFacetMenu'
import type { StatisticBucket } from '@/filter/options'
import type { DebtorCounts } from './debtorLookups'

type Buckets = StatisticBucket[] | null | undefined

export type CountedMenu = ReturnType<typeof useCountedMenu>

/** A menu that shows counts in its title and options. While the counts are loading, it has only the chosen option. */
export function useCountedMenu(name: string, question: () => Question, bucketsIn: (counts: DebtorCounts) => Buckets) {
  /** The two brackets around each count, such as "()" for "北京市(12)". Empty while the counts are unknown. */
  const brackets = ref('')
  let isRecounted = false

  const menu = useFacetMenu(name, question, {
    pick(counts) {
      if (!isRecounted) return undefined // A new search has begun since. Its results come with new counts.
      brackets.value = '()'
      return bucketsIn(counts) ?? []
    },
  })

  const options = computed(() => {
    const [open, close] = brackets.value
    return menu.options.map(({ label, value, numValue }, index) => ({
      label: index && open ? `${label}${open}${numValue}${close}` : label,
      value,
    }))
  })

  return reactive({
    options,
    value: computed(() => menu.value),
    code: computed(() => menu.code),
    title: computed(() => (menu.chosen && options.value.find(({ value }) => value === menu.value)?.label) || name),
    choose: menu.choose,
    restart() {
      isRecounted = true
      brackets.value = ''
      void menu.restart()
    },
    /** Shows the counts that have come with the list. Without `counts`, it removes the old counts. */
    follow(counts?: DebtorCounts, around = '') {
      isRecounted = false
      brackets.value = around
      menu.follow(counts && bucketsIn(counts))
    },
  })
}
