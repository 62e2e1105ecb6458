import { watch, type Ref } from 'vue'
import { focusAgain } from '@/kit/focus'

/** Leads those who hear the app from a panel that closes to the button that opened it, unless they are elsewhere by now. */
export function leadBack(panel: Element, opener?: Element | null) {
  const focused = document.activeElement!
  // An iPhone's tap gives the focus to no button, but to what is around it.
  if (opener && (panel.contains(focused) || focused.contains(opener))) focusAgain(opener)
}

/** The nearest button outside a panel that says that it is open. */
function openerOf(panel: Element) {
  for (let around = panel.parentElement; around; around = around.parentElement)
    for (const button of around.querySelectorAll('[aria-expanded=true]')) if (!panel.contains(button)) return button
}

/** The same for a panel that is drawn only while it is open. */
export function leadBackFrom(panel: Readonly<Ref<Element | null>>) {
  watch(
    panel,
    (element, _, onCleanup) => {
      if (!element) return
      const opener = openerOf(element)
      onCleanup(() => leadBack(element, opener))
    },
    { flush: 'post' },
  )
}
