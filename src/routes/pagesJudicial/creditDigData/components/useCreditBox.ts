import { computed, ref } from 'vue'
import { useAnswer } from '@/components/records/useAnswer'
import { showToast } from '@/kit/dialogs'

export const placeholder = '请输入企业名称、人名、案号、案由等'
const hint = [placeholder]

/** The box of the credit search, in which the server's proposals show in turn. */
export function useCreditBox(first: string, search: (keyword: string) => unknown) {
  const text = ref(first)
  const proposals = useAnswer<string[]>({ path: '/user/api/v1/user/placeholder' })

  /** An empty box searches for the proposal on show. */
  function confirm(shown: string) {
    if (text.value.length === 1) return showToast('请至少输入2个关键字')
    if (proposals.value) text.value ||= shown
    search(text.value)
  }

  return { text, placeholders: computed(() => proposals.value ?? hint), confirm }
}
