import { reactive } from 'vue'
import { closeOnBack } from '@/components/popups/closeOnBack'

export type Agreement = ReturnType<typeof useAgreement>

/** The agreement box of a sign-in page and the prompt that asks for its tick. */
export function useAgreement() {
  const agreement = reactive({
    isSelect: false,
    /** False after the prompt was cancelled: a hint points at the box. */
    isReadShow: true,
    /** The prompt is open. */
    show: false,
    selectAgreement() {
      agreement.isSelect = !agreement.isSelect
      agreement.isReadShow = true
    },
    confirm() {
      agreement.isSelect = agreement.isReadShow = true
      agreement.show = false
    },
    cancel() {
      agreement.show = agreement.isReadShow = false
    },
    /** Whether the box is ticked; the prompt opens when it isn't. */
    isGiven() {
      agreement.show = !agreement.isSelect
      return agreement.isSelect
    },
  })
  closeOnBack(() => agreement.show, agreement.cancel)
  return agreement
}
