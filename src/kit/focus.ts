import { nextTick, watch } from 'vue'

/** Moves the focus to an element that has just opened, so that a screen reader or the keyboard continues there. */
export function focusOn(part: HTMLElement) {
  // An element that is no control needs a tabindex to take the focus.
  if (part.tabIndex < 0) part.tabIndex = -1
  part.focus({ preventScroll: true })
}

export function focusTitle(page: Element) {
  focusOn(page.querySelector('h1') ?? page.querySelector<HTMLElement>('.page-scroller')!)
}

/**
 * Gives the focus back to an element, but not to a text field, because the keyboard would open. The result is false if
 * the element doesn't get the focus.
 */
export function focusAgain(part?: Element | null) {
  if (!part?.isConnected || part.matches('body, .page-scroller, input, textarea')) return false
  focusOn(part as HTMLElement)
  return document.activeElement === part
}

const dialogs: HTMLElement[] = []

/** The topmost dialog; undefined if another page covers it. */
function openDialog() {
  const dialog = dialogs.at(-1)
  return dialog?.closest('[inert]') ? undefined : dialog
}

/**
 * Keeps the focus in a dialog while the dialog is open. The focus starts at the element with `autofocus`, at a picker's
 * selected item or at the dialog itself. When the dialog closes, the focus returns to the element that had it before.
 */
export function holdFocus(dialog: () => HTMLElement | null | undefined) {
  watch(
    dialog,
    (element, _, onCleanup) => {
      if (!element) return
      const before = document.activeElement
      dialogs.push(element)
      // Waits for `nextTick`, because a popup that opens for the second time is still hidden now and can't take the
      // focus.
      void nextTick(() => {
        if (!dialogs.includes(element)) return
        focusOn(element.querySelector<HTMLElement>('[autofocus], .van-picker-column__item--selected') ?? element)
      })
      onCleanup(() => {
        dialogs.splice(dialogs.indexOf(element), 1)
        // Normally the focus is still in the dialog, or on `<body>` if the dialog was removed. If the focus is anywhere
        // else, the user has moved it there, and it stays.
        if (document.activeElement !== document.body && !element.contains(document.activeElement)) return
        const page = document.querySelector('.page:not([inert])')
        if (!focusAgain(before) && !before?.isConnected && page) focusTitle(page)
      })
    },
    { flush: 'post', immediate: true },
  )
}

/** The Tab key can't move the focus out of an open dialog. Escape closes it, as the phone's back key does. */
export function guardDialogs(goBack: () => void) {
  document.addEventListener('focusin', ({ target }) => {
    const dialog = openDialog()
    if (dialog && !dialog.contains(target as Node)) focusOn(dialog)
  })
  document.addEventListener('keydown', ({ key, isComposing }) => {
    if (key === 'Escape' && !isComposing && openDialog()) goBack()
  })
}
