import AgreementPrompt from './components/agreements/AgreementPrompt.vue'
import { front } from './kit/pages'
import { drawIn } from './kit/overlay'

/**
 * Asks for consent to the privacy policy. The dialog belongs to the page in front, so that the agreements, which the
 * user can open from it, show on top.
 */
export function askConsent() {
  return new Promise<boolean>(resolve => {
    const answer = (consent: boolean) => () => {
      remove()
      resolve(consent)
    }
    const remove = drawIn(front.value!.scroller!, AgreementPrompt, { onConfirm: answer(true), onCancel: answer(false) })
  })
}
