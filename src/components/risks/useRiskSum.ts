import { computed, ref, watch } from 'vue'
import type { PageResult } from '@/common/api/request'
import { moneySplit } from '@/common/text/values'
import { orZero, totalAmount } from '@/components/records/figure'
import { useAnswer } from '@/components/records/useAnswer'
import type { PagedList } from '@/components/records/usePagedList'
import type { StatisticBucket } from '@/filter/options'
import type { RiskList } from './riskLists'
import type { RiskTabSettings } from './riskTab'

type Sum = Partial<StatisticBucket> | null | undefined

const figureOf = (sum: Sum, unit = '万元') => ({
  label: sum?.statisticName ?? '',
  text: sum?.statisticCount == null ? '-' : `${sum.statisticCount}${unit}`,
})

/**
 * The total amounts above a list, which `AmountSummary` shows. They disappear when the list restarts, but stay while
 * the list loads its next page.
 */
export function useRiskSum(
  sum: RiskList['sum'],
  settings: RiskTabSettings,
  list: PagedList<unknown, PageResult<unknown>>,
  fields: () => object,
) {
  let asked = {}
  const threefold = useAnswer<{ executeGroup?: Sum; failureGroup?: Sum; scale?: Sum }>(
    () =>
      sum?.path && {
        path: sum.path,
        method: 'POST',
        data: { ...asked, pageCurrent: list.pages.length + 1, pageSize: list.size },
      },
    { lazy: true },
  )
  /**
   * True after a restart of the list, until the total amounts have loaded. Until then the rows are hidden, because the
   * amounts would push them down. The amounts are loaded again with each further page, but the rows then stay.
   */
  const waits = ref(true)
  watch(
    () => threefold.state,
    state => {
      if (state !== 'loading') waits.value = false
    },
    { flush: 'sync' },
  )
  watch(
    () => list.status === 'loading' && list.pages.length,
    goesOn => goesOn && threefold.load(),
  )

  const figures = computed(() => {
    if (!sum) return undefined
    const { executeGroup, failureGroup, scale } = threefold.value ?? {}
    if (executeGroup) {
      const others = [failureGroup && figureOf(failureGroup), scale && figureOf(scale, '')]
      return [{ ...figureOf(executeGroup), tip: sum.tip }, ...others.filter(figure => figure != null)]
    }
    const amounts: Sum = list.data?.groupItems?.amounts
    if (!amounts && settings.noSum === 'amount' && list.pages.length)
      return [{ label: '', text: totalAmount(null, list.total, '万元'), tip: sum.tip }]
    if (!amounts) return settings.noSum === 'blank' ? [{ label: '', text: '' }] : undefined
    const figure = { ...figureOf(amounts), label: amounts.statisticName ?? sum.tip.title, tip: sum.tip }
    const total = amounts.statisticCount
    if (orZero(total)) return [settings.noSum === 'blank' ? { ...figure, text: '' } : figure]
    return [settings.separated ? { ...figure, text: `${moneySplit(total)}万元` } : figure]
  })

  function restart() {
    asked = fields()
    waits.value = true
    void threefold.restart()
  }

  return { figures, restart, waits, failed: () => threefold.state === 'failed' }
}
