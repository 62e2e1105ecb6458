/**
 * Two classes make a button larger than it is drawn. They lay nothing over the page, so they cover no text:
 * a tap that has hit no control is handed on to them.
 * - `tap-area`: a small button also takes the taps on blank ground around it; the nearest one wins.
 * - `tap-row`: the button takes what is left of its row, the nearest positioned element around it.
 */
export const controls =
  'button, a, input, textarea, select, label, [role=button], [role=tab], [role=checkbox], [role=radio], [role=switch], [role=gridcell]'

/** px; the last makes 44 of a chip of 18. */
const distances = [3, 6, 10, 13]
// prettier-ignore
const directions = [[0, -1], [0, 1], [-1, 0], [1, 0], [-1, -1], [1, -1], [-1, 1], [1, 1]]

function isOnContent(target: Element, x: number, y: number) {
  if (target.matches('img, canvas')) return true
  const range = document.createRange()
  return Array.from(target.childNodes).some(node => {
    if (node.nodeType !== Node.TEXT_NODE) return false
    range.selectNode(node)
    return Array.from(range.getClientRects()).some(
      ({ left, right, top, bottom }) => x >= left && x <= right && y >= top && y <= bottom,
    )
  })
}

function areaAround(x: number, y: number) {
  for (const distance of distances)
    for (const [right, down] of directions) {
      const near = document.elementFromPoint(x + right * distance, y + down * distance)
      const button = near?.closest<HTMLElement>('.tap-area:not(:disabled)')
      if (button) return button
    }
}

/** The `tap-row` button of the row that an element stands in. */
export function rowAround(target: Element) {
  for (let row: Element | null = target; row && !row.matches('.page-scroller'); row = row.parentElement) {
    const { position } = getComputedStyle(row)
    if (position === 'static') continue
    const button = Array.from(row.querySelectorAll<HTMLElement>('.tap-row')).find(lead => lead.offsetParent === row)
    // A popup that a row has opened is no part of the row.
    if (button || position === 'fixed') return button
  }
}

/** What covers what is beneath it. */
const layers = '.page, .fixed, [role=dialog]'
export const layerOf = (part: Element) => part.closest(layers) ?? part

/** What a tap on a part reaches: a control, also one that it is handed on to, or else nothing but the layer. */
export const reachedFrom = (part: Element, x: number, y: number) =>
  part.closest(controls) ?? (isOnContent(part, x, y) ? undefined : areaAround(x, y)) ?? rowAround(part) ?? layerOf(part)

let held = false

/** The tap that ends a long press opens nothing. */
export function dropEndOfHold() {
  held = true
  for (const next of ['pointerdown', 'keydown'])
    addEventListener(next, () => (held = false), { capture: true, once: true })
}

function handOn(tap: MouseEvent, findButton: (target: Element) => HTMLElement | undefined) {
  const target = tap.target as Element
  const button = tap.detail && !target.closest(controls) && findButton(target)
  if (!button) return
  tap.stopPropagation()
  button.click()
}

/** The listeners of a page. A row is asked last, so that `@click.stop` keeps a part of it out. */
export const tapListeners = {
  onClickCapture(tap: MouseEvent) {
    const { clientX: x, clientY: y } = tap
    if (held) tap.stopPropagation()
    else handOn(tap, target => (isOnContent(target, x, y) ? undefined : areaAround(x, y)))
  },
  onClick: (tap: MouseEvent) => handOn(tap, rowAround),
}
