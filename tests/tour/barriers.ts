import type axe from 'axe-core'

declare global {
  interface Window {
    axe: typeof axe
  }
}

/**
 * The rules that axe checks: those of WCAG A and AA that this app could break, and the order of headings. Each costs
 * time.
 */
// prettier-ignore
export const rules = [
  'button-name', 'link-name', 'label', 'select-name', 'image-alt', 'role-img-alt', 'frame-title', 'aria-command-name',
  'aria-input-field-name', 'aria-toggle-field-name', 'aria-progressbar-name', 'label-content-name-mismatch',
  'aria-roles', 'aria-valid-attr', 'aria-valid-attr-value', 'aria-allowed-attr', 'aria-required-attr',
  'aria-prohibited-attr', 'aria-required-children', 'aria-required-parent', 'aria-hidden-focus', 'nested-interactive',
  'scrollable-region-focusable', 'link-in-text-block', 'list', 'listitem', 'definition-list', 'dlitem', 'heading-order',
]

/** Runs in the page: finds barriers for users of screen readers, and for users who can't tap precisely. */
export async function findBarriers(runOnly: string[]) {
  const { violations } = await window.axe.run(
    { include: ['.page:not([inert])', '#app > [role=alertdialog]'].filter(part => document.querySelector(part)) },
    {
      runOnly,
      resultTypes: ['violations'],
      elementRef: true,
      selectors: false,
      preload: false,
      iframes: false,
    },
  )

  const wordsOf = (text: string | null) => (text ?? '').replace(/\s|\.+$/g, '')
  /**
   * Whether a control's name contains all its texts. axe compares words, which fails for Chinese, as it has no spaces.
   */
  function saysAll(control: Element) {
    const name = wordsOf(control.getAttribute('aria-label'))
    const texts = document.createTreeWalker(control, NodeFilter.SHOW_TEXT)
    while (texts.nextNode()) if (!name.includes(wordsOf(texts.currentNode.textContent))) return false
    return true
  }
  return violations.flatMap(({ id, nodes }) =>
    nodes
      .filter(({ element }) => id !== 'label-content-name-mismatch' || !saysAll(element as unknown as Element))
      .map(({ html }) => `${id}: ${html.slice(0, 200)}`),
  )
}
