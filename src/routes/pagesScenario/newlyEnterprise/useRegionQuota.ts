import { computed, reactive, shallowRef } from 'vue'
import { useAnswer } from '@/components/records/useAnswer'
import { showToast } from '@/kit/dialogs'
import { untilGivenUp } from '@/kit/opening'
import { onShow, pageUrl, thisPage } from '@/kit/pages'

/** A region. Its code has 2 digits for a province, 4 for a city and 6 for a district. */
export interface Region {
  name: string
  code: string
}

interface RegionQuota {
  queries?: { code?: string | null; codeName?: string | null }[] | null
  surplusNum?: number | null
}

/** How many regions the user may still open today. This number is loaded whenever the page is shown. */
export function useRegionQuota() {
  const here = thisPage()
  const known = shallowRef<RegionQuota>()
  const answer = useAnswer<RegionQuota>(
    { path: '/search/api/v1/subApplications/queried' },
    { lazy: true, onAnswer: quota => (known.value = quota ?? known.value) },
  )
  onShow(() => void answer.load())

  const today = computed(() =>
    (known.value?.queries ?? []).map(({ code, codeName }) => ({ name: codeName ?? '', code: String(code ?? '') })),
  )
  const left = computed(() => known.value && Number(known.value.surplusNum ?? 0))

  /** Opens a region. Provinces, and regions that were opened today already, don't count against the quota. */
  async function open(region: Region) {
    if (region.code.length === 2)
      return here.navigateTo(pageUrl('pagesScenario/newlyEnterprise/citySelection', { city: region }))
    if (!known.value) await untilGivenUp(answer.load())
    if (left.value === undefined || !here.isInFront()) return
    if (left.value <= 0 && !today.value.some(({ name }) => name === region.name))
      return showToast('今日查询次数已达上线')
    return here.navigateTo(pageUrl('pagesScenario/newlyEnterprise/cityNewlyList', { info: region }))
  }

  const failed = computed(() => !known.value && answer.state === 'failed')
  return reactive({ today, left, failed, state: computed(() => answer.state), open })
}
