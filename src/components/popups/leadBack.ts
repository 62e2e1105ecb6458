import { watch, type Ref } from 'vue'
import { focusAgain } from '@/kit/focus'

/**
 * When a panel closes, gives the focus back to the button that opened it, unless the focus has moved on. Users of
 * screen readers would otherwise start again at the top of the page.
 */
export function leadBack(panel: Element, opener?: Element | null) {
  const focused = document.activeElement!
  // On an iPhone a tapped button gets no focus, but an element around the button may get the focus.
  if (opener && (panel.contains(focused) || focused.contains(opener))) focusAgain(opener)
}

/** The button that has opened a panel: the nearest one outside of it with `aria-expanded`. */
function openerOf(panel: Element) {
  for (let around = panel.parentElement; around; around = around.parentElement)
    for (const button of around.querySelectorAll('[aria-expanded=true]')) if (!panel.contains(button)) return button
}

/** Calls `leadBack` for a panel when it is removed from the page, for panels that exist only while they are open. */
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
