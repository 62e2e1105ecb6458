import AgreementPrompt from './components/agreements/AgreementPrompt.vue'
import { front } from './kit/pages'
import { drawIn } from './kit/overlay'

/** Asks on the page in front, so that the agreements open above the question. */
export function askConsent() {
  return new Promise<boolean>(resolve => {
    const answer = (consent: boolean) => () => {
      remove()
      resolve(consent)
    }
    const remove = drawIn(front.value!.scroller!, AgreementPrompt, { onConfirm: answer(true), onCancel: answer(false) })
  })
}
