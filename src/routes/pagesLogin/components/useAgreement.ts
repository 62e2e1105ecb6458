import { reactive } from 'vue'
import { closeOnBack } from '@/components/popups/closeOnBack'

export type Agreement = ReturnType<typeof useAgreement>

/** The checkbox for the agreements on a sign-in page, and the dialog that asks the user to tick it. */
export function useAgreement() {
  const agreement = reactive({
    isSelect: false,
    /** False after the dialog was cancelled: then a hint points at the checkbox. */
    isReadShow: true,
    /** Whether the dialog is open. */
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
    /** Whether the checkbox is ticked. If it isn't, the dialog opens. */
    isGiven() {
      agreement.show = !agreement.isSelect
      return agreement.isSelect
    },
  })
  closeOnBack(() => agreement.show, agreement.cancel)
  return agreement
}
