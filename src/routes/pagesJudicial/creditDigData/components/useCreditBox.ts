import { computed, ref } from 'vue'
import { useAnswer } from '@/components/records/useAnswer'
import { showToast } from '@/kit/dialogs'

export const placeholder = '请输入企业名称、人名、案号、案由等'
const hint = [placeholder]

/** The search box of the credit search. Its placeholder shows the server's suggestions one after another. */
export function useCreditBox(first: string, search: (keyword: string) => unknown) {
  const text = ref(first)
  const proposals = useAnswer<string[]>({ path: '/user/api/v1/user/placeholder' })

  /** Starts a search. An empty box searches for the suggestion that is shown as placeholder. */
  function confirm(shown: string) {
    if (text.value.length === 1) return showToast('请至少输入2个关键字')
    if (proposals.value) text.value ||= shown
    search(text.value)
  }

  return { text, placeholders: computed(() => proposals.value ?? hint), confirm }
}
