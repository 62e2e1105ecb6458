/**
 * Two classes make a button easier to tap. The button itself isn't enlarged, so it covers no text. Instead, a tap next
 * to the button that hits no other control is passed on to the button.
 * - `tap-area`: a small button gets the taps on the blank space around it. If two such buttons are near, the nearer one
 *   gets the tap.
 * - `tap-row`: the button gets the taps on the rest of its row. The row is the button's nearest positioned ancestor.
 */

export const controls =
  'button, a, input, textarea, select, label, [role=button], [role=tab], [role=checkbox], [role=radio], [role=switch], [role=gridcell]'

/**
 * The distances from a tap at which the app looks for a `tap-area` button, in px. With 13 px on each side, a button 18
 * px high is as easy to tap as one of 44 px.
 */
const distances = [3, 6, 10, 13]
// prettier-ignore
const directions = [[0, -1], [0, 1], [-1, 0], [1, 0], [-1, -1], [1, -1], [-1, 1], [1, 1]]

/** Pictures, and the spans with rounded corners: letter tiles, tags and badges. */
const boxes = 'img, canvas, span[class*=rounded-]'

/** Whether a tap hits a text or one of the `boxes`. */
function isOnContent(target: Element, x: number, y: number) {
  if (target.closest(boxes)) return true
  const range = document.createRange()
  return Array.from(target.childNodes).some(node => {
    // Outside the curve of a rounded corner, a tap hits the parent of the box.
    if (!(node instanceof Element ? node.matches(boxes) : node instanceof Text)) return false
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

/**
 * Finds the row that contains `target`, and returns the row's button with the class `tap-row`. This button gets the
 * taps on the row.
 */
export function rowAround(target: Element) {
  for (let row: Element | null = target; row && !row.matches('.page-scroller'); row = row.parentElement) {
    const { position } = getComputedStyle(row)
    if (position === 'static') continue
    const button = Array.from(row.querySelectorAll<HTMLElement>('.tap-row')).find(lead => lead.offsetParent === row)
    // A popup can be inside a row's element, but a tap on the popup isn't a tap on the row.
    if (button || position === 'fixed') return button
  }
}

/** Pages, popups and dialogs: they cover the elements beneath them. */
const layers = '.page, .fixed, [role=dialog]'
export const layerOf = (part: Element) => part.closest(layers) ?? part

/** The control that gets a tap on `part`. If there is none, the page, popup or dialog that contains `part`. */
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
 * The click listeners of every page. If the user taps a list row next to the row's `tap-row` button, `onClick` passes
 * the tap on to this button. Other elements in the row can prevent that with `@click.stop`.
 */
export const tapListeners = {
  onClickCapture(tap: MouseEvent) {
    const { clientX: x, clientY: y } = tap
    if (held) tap.stopPropagation()
    else handOn(tap, target => (isOnContent(target, x, y) ? undefined : areaAround(x, y)))
  },
  onClick: (tap: MouseEvent) => handOn(tap, rowAround),
}
