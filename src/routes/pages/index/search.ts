import { computed, ref } from 'vue'
import { whenSignedIn } from '@/common/account/gate'
import { navigateTo, pageUrl } from '@/kit/pages'

/** The kinds of searches. The search page gets the index of the chosen kind as its parameter `active`. */
export const tablist = [
  { title: '查企业', placeholder: '请输入企业名、人名、品牌、地址等' },
  { title: '查政策', placeholder: '请输入政策关键词、组织部门、地域等' },
  { title: '查风险', placeholder: '请输入企业名、人名、案号、案件名称等' },
]

export function useSearchEntry() {
  const tapped = ref<number>()
  const activeIndex = computed(() => tapped.value ?? 0)
  return {
    activeIndex,
    placeholder: computed(() =>
      tapped.value === undefined ? '请输入企业名称、人名、产品名或地址电话' : tablist[tapped.value].placeholder,
    ),
    chooseKind(index: number) {
      tapped.value = index
    },
    openSearch: () =>
      whenSignedIn(() => navigateTo(pageUrl('pagesQuery/queryList/queryList', { active: activeIndex.value }))),
  }
}
