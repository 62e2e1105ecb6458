import { ref, shallowRef } from 'vue'

interface Toast {
  text: string
  place: 'middle' | 'top'
  /** Whether a tick is shown above the text. */
  ticked: boolean
}
interface ModalText {
  title?: string
  content?: string
  showCancel?: boolean
  confirmText?: string
  cancelText?: string
}
interface Modal extends Required<ModalText> {
  id: symbol
  answer(confirmed: boolean): void
}

/** The toast, the modals and the loading sign are independent: closing one of them never closes another. */
export const toast = shallowRef<Toast | null>(null)
export const modals = shallowRef<Modal[]>([])
export const loading = ref<string | null>(null)

let toastTimer: ReturnType<typeof setTimeout> | undefined

export function showToast(text: string, { duration = 1500, place = 'middle' as Toast['place'], ticked = false } = {}) {
  clearTimeout(toastTimer)
  toast.value = { text, place, ticked }
  toastTimer = setTimeout(() => {
    toast.value = null
  }, duration)
}

/**
 * Shows a modal and gives true if the user confirms. If another modal is open, the new modal waits until that one is
 * closed.
 */
export function showModal({
  title = '',
  content = '',
  showCancel = true,
  confirmText = '确定',
  cancelText = '取消',
}: ModalText) {
  return new Promise<boolean>(resolve => {
    const modal: Modal = { id: Symbol(), title, content, showCancel, confirmText, cancelText, answer }
    function answer(confirmed: boolean) {
      modals.value = modals.value.filter(other => other !== modal)
      resolve(confirmed)
    }
    modals.value = [...modals.value, modal]
  })
}

/** Closes the open modal as if the user had tapped "cancel". Gives false if no modal is open. */
export function cancelModal() {
  const [modal] = modals.value
  modal?.answer(false)
  return Boolean(modal)
}

export function showLoading(text = '加载中') {
  loading.value = text
}
export function hideLoading() {
  loading.value = null
}
