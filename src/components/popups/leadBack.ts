import { watch, type Ref } from 'vue'
import { focusAgain } from '@/kit/focus'

/**
 * When a panel closes, the focus goes back to the button that opened the panel, unless the user has already moved it
 * elsewhere. Users of screen readers would otherwise start again at the top of the page.
 */
export function leadBack(panel: Element, opener?: Element | null) {
  const focused = document.activeElement!
  // On an iPhone, a tapped button doesn't get the focus. An element around the button may get it instead.
  if (opener && (panel.contains(focused) || focused.contains(opener))) focusAgain(opener)
}

/** Finds the button that has opened a panel: the nearest element outside the panel that has `aria-expanded=true`. */
function openerOf(panel: Element) {
  for (let around = panel.parentElement; around; around = around.parentElement)
    for (const button of around.querySelectorAll('[aria-expanded=true]')) if (!panel.contains(button)) return button
}

/**
 * For a panel that exists only while it is open. When the panel is removed, the focus goes back to the button that
 * opened it.
 */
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
