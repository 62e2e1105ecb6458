import { nextTick, watch } from 'vue'

/** Moves the focus to what has opened, for users of a screen reader or a keyboard. */
export function focusOn(part: HTMLElement) {
  // An element that is no control needs a tabindex to take the focus.
  if (part.tabIndex < 0) part.tabIndex = -1
  part.focus({ preventScroll: true })
}

/** Moves the focus to the title of a page, or to its scroller if it has none. */
export function focusTitle(page: Element) {
  focusOn(page.querySelector('h1') ?? page.querySelector<HTMLElement>('.page-scroller')!)
}

/** Gives the focus back to an element. False if it is gone, or a text field: its focus would open the keyboard. */
export function focusAgain(part?: Element | null) {
  if (!part?.isConnected || part.matches('body, .page-scroller, input, textarea')) return false
  focusOn(part as HTMLElement)
  return document.activeElement === part
}

const dialogs: HTMLElement[] = []

/** The topmost dialog, unless another page covers it. */
function openDialog() {
  const dialog = dialogs.at(-1)
  return dialog?.closest('[inert]') ? undefined : dialog
}

/**
 * Keeps the focus in a dialog while it is open. The focus starts at the element with `autofocus`, at a picker's
 * selected item or at the dialog itself. When the dialog closes, the focus goes back to where it was.
 */
export function holdFocus(dialog: () => HTMLElement | null | undefined) {
  watch(
    dialog,
    (element, _, onCleanup) => {
      if (!element) return
      const before = document.activeElement
      dialogs.push(element)
      // A popup that opens for the second time is still hidden at this moment, and couldn't take the focus.
      void nextTick(() => {
        if (!dialogs.includes(element)) return
        focusOn(element.querySelector<HTMLElement>('[autofocus], .van-picker-column__item--selected') ?? element)
      })
      onCleanup(() => {
        dialogs.splice(dialogs.indexOf(element), 1)
        // The focus is still in the dialog, or on `<body>` if the dialog was removed. Anywhere else, the user has moved
        // it: leave it there.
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
