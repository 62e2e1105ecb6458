/**
 * Two classes let a button also take taps that land beside it. The button doesn't grow, so it covers no text: a tap
 * that hits no control is passed on to the button.
 * - `tap-area`: a small button also takes the taps on blank ground around it; the nearest one wins.
 * - `tap-row`: the button takes the taps on the rest of its row, which is the nearest positioned element around it.
 */

export const controls =
  'button, a, input, textarea, select, label, [role=button], [role=tab], [role=checkbox], [role=radio], [role=switch], [role=gridcell]'

/** How far from a tap a `tap-area` button may be, in px. With 13, a chip 18 px high takes taps like one of 44 px. */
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

/** Elements that cover what lies beneath them. */
const layers = '.page, .fixed, [role=dialog]'
export const layerOf = (part: Element) => part.closest(layers) ?? part

/** The control that gets a tap on `part`, or else the page, popup or dialog that `part` stands in. */
export const reachedFrom = (part: Element, x: number, y: number) =>
  part.closest(controls) ?? (isOnContent(part, x, y) ? undefined : areaAround(x, y)) ?? rowAround(part) ?? layerOf(part)

let held = false

/** Ignores the click that ends a long press. */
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

/**
 * A page's click listeners. A `tap-row` button gets a tap only after the tap has bubbled up to the page. So a part of
 * the row can keep its taps from the button with `@click.stop`.
 */
export const tapListeners = {
  onClickCapture(tap: MouseEvent) {
    const { clientX: x, clientY: y } = tap
    if (held) tap.stopPropagation()
    else handOn(tap, target => (isOnContent(target, x, y) ? undefined : areaAround(x, y)))
  },
  onClick: (tap: MouseEvent) => handOn(tap, rowAround),
}
