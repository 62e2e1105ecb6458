import { nextTick, watch } from 'vue'

/** Leads those who hear the app, or use it by keys, to what has opened. */
export function focusOn(part: HTMLElement) {
  // What is no control takes the focus only so.
  if (part.tabIndex < 0) part.tabIndex = -1
  part.focus({ preventScroll: true })
}

/** Leads them to the title of a page, as when it opens. */
export function focusTitle(page: Element) {
  focusOn(page.querySelector('h1') ?? page.querySelector<HTMLElement>('.page-scroller')!)
}

/** Leads them back to where they were; false when that has gone. A field would open the keyboard again. */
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

/** An open dialog takes the focus until it closes, or gives it to its part with `autofocus` or to its picker's choice. */
export function holdFocus(dialog: () => HTMLElement | null | undefined) {
  watch(
    dialog,
    (element, _, onCleanup) => {
      if (!element) return
      const before = document.activeElement
      dialogs.push(element)
      // One that has been open before still shows nothing now.
      void nextTick(() => {
        if (!dialogs.includes(element)) return
        focusOn(element.querySelector<HTMLElement>('[autofocus], .van-picker-column__item--selected') ?? element)
      })
      onCleanup(() => {
        dialogs.splice(dialogs.indexOf(element), 1)
        // Nothing has it when the dialog has gone with it.
        if (document.activeElement !== document.body && !element.contains(document.activeElement)) return
        const page = document.querySelector('.page:not([inert])')
        if (!focusAgain(before) && !before?.isConnected && page) focusTitle(page)
      })
    },
    { flush: 'post', immediate: true },
  )
}

/** Keys don't leave an open dialog; Escape closes it, as the phone's back key does. */
export function guardDialogs(goBack: () => void) {
  document.addEventListener('focusin', ({ target }) => {
    const dialog = openDialog()
    if (dialog && !dialog.contains(target as Node)) focusOn(dialog)
  })
  document.addEventListener('keydown', ({ key, isComposing }) => {
    if (key === 'Escape' && !isComposing && openDialog()) goBack()
  })
}
