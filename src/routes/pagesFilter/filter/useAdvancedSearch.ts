import { computed, nextTick, reactive, ref, watch } from 'vue'
import { readJson } from '@/common/text/json'
import { industryTree, reportYears } from '@/filter/conditionLists'
import { useConditions } from '@/components/conditions/useConditions'
import { onRetry } from '@/components/records/retry'
import { useAnswer } from '@/components/records/useAnswer'
import { isNarrowed, pruned, refuseRanges } from '@/filter/advanced'
import { advancedTable, firstModes } from '@/filter/advancedGroups'
import { accuracyOf } from '@/filter/advancedSummary'
import { noChoiceIn } from '@/filter/enterprise'
import type { Range } from '@/filter/groups'
import { showToast } from '@/kit/dialogs'
import { onShow, pageUrl, thisPage, useAddress, useQuery } from '@/kit/pages'

export type AdvancedSearch = ReturnType<typeof useAdvancedSearch>

/** What the button at the foot of the page shows and does. */
interface Results {
  total?: number
  /**
   * Whether a tap on the button opens the list of results. Also true if counting the results has failed, as the list
   * may load nevertheless.
   */
  canOpen: boolean
}

/** Holds the conditions of the page, counts the enterprises that meet them, and opens the list of these enterprises. */
export function useAdvancedSearch() {
  const here = thisPage()
  const query = useQuery<'keyword' | 'modes' | 'chosen'>()
  const keyword = ref(query.keyword ?? '')
  const modes = reactive({ ...firstModes, ...readJson(query.modes, {}) })
  const table = computed(() => advancedTable(reportYears.list.value, modes))
  const none = noChoiceIn(table.value)
  const conditions = useConditions(table, { ...none, chosen: { ...none.chosen, ...readJson(query.chosen, {}) } })
  useAddress(() => {
    const chosen = Object.entries(conditions.choice.chosen).filter(([, options]) => options.length)
    return pageUrl('pagesFilter/filter/filter', { keyword: keyword.value, modes, chosen: Object.fromEntries(chosen) })
  })
  onShow(() => [conditions.loadOptions, reportYears.load, industryTree.load].forEach(load => void load()))
  onRetry(reportYears.load)
  /** The number of resets so far. Whenever it changes, sliders and pickers return to their initial state. */
  const round = ref(0)

  const refusal = computed(() =>
    refuseRanges(table.value.groups, group => conditions.chosenIn(group)[0]?.value as Range),
  )
  /**
   * Set if a range can't be searched for, for example because its lower limit is above its upper limit. Unlike
   * `refusal`, it also checks the ranges that the user is still typing.
   */
  const typedRefusal = computed(() => refuseRanges(table.value.groups, conditions.rangeOf))
  const canCount = computed(() => !refusal.value && isNarrowed(keyword.value, conditions.filter))

  const asked = computed(() => ({
    type: 1,
    searchKeys: conditions.searchKeys,
    accuracy: '',
    filter: JSON.stringify(pruned(conditions.filter)),
    keyword: keyword.value,
    pageCurrent: 1,
    pageSize: 20,
  }))
  const count = useAnswer<number>(
    () => canCount.value && { path: '/search/api/v1/middle/advancedCount', data: asked.value, method: 'POST' },
    { onAnswer: found => found === 0 && here.isInFront() && showToast('暂无相关结果，请更换搜索条件再试试') },
  )
  watch(
    () => JSON.stringify(asked.value),
    () => {
      if (refusal.value?.text) showToast(refusal.value.text)
      void count.restart()
    },
  )

  /** While the results are being counted again, the button keeps showing the previous number. */
  const latest = computed<Results>(before => {
    if (count.state === 'loading' && before) return before
    return { total: count.value, canOpen: count.state === 'failed' || Boolean(count.value) }
  })
  const results = computed<Results>(() => (typedRefusal.value ? { canOpen: false } : latest.value))

  async function open() {
    conditions.apply()
    await nextTick()
    if (refusal.value?.text) return showToast(refusal.value.text)
    if (!results.value.canOpen) return
    const mode = keyword.value && modes.keyword
    void here.navigateTo(
      pageUrl('pagesFilter/filterpage/filterpage', {
        keyword: keyword.value,
        filter: JSON.stringify(conditions.filter),
        selSearch: JSON.stringify({ jm: mode, ...conditions.display }),
        accuracy: accuracyOf(mode),
        searchKeys: JSON.stringify(conditions.searchKeys),
      }),
    )
  }

  /**
   * Resets the whole search except for two switches: 具备/不具备 (has or lacks) for certificates, and 是/非 (is or isn't) for
   * types of technology enterprise.
   */
  function reset() {
    keyword.value = ''
    modes.keyword = firstModes.keyword
    conditions.reset()
    round.value++
  }

  const sections = computed(() => table.value.sections)
  const isCounting = computed(() => count.state === 'loading')
  return reactive({
    keyword,
    modes,
    sections,
    lacksYears: reportYears.failed,
    conditions,
    round,
    results,
    isCounting,
    open,
    reset,
  })
}
