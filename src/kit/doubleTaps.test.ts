/*
 * Sends presses and clicks to small pages and counts which clicks get past the tap filter. The
 * filter is installed once for all tests and remembers the last tap, so each test has to start far
 * enough from the previous one in time or place. The later tests replace the clock to get exact
 * gaps between taps.
 */
import { expect, test, vi } from 'vitest'
import { dropSecondTaps } from './doubleTaps'
import { move } from './queue'

dropSecondTaps()

test('of several quick taps only the first counts, even if a phone reports two presses before their clicks', () => {
  const [first, next] = [vi.fn(), vi.fn()]
  const place = document.body.appendChild(document.createElement('main'))
  const show = (tapped: () => void) => {
    place.replaceChildren(document.createElement('button'))
    place.firstElementChild!.addEventListener('click', tapped)
  }
  document.elementFromPoint = () => place.firstElementChild
  const send = (...kinds: string[]) => {
    for (const kind of kinds) place.firstElementChild!.dispatchEvent(new PointerEvent(kind, { bubbles: true }))
  }
  show(first)
  send('pointerdown', 'click')
  show(next)
  // Both presses come first, so two clicks are outstanding. The filter has to count them: with a
  // mere flag, the second click would pass as one without a press.
  send('pointerdown', 'pointerdown', 'click', 'click')
  expect([first, next].map(tapped => tapped.mock.calls.length)).toEqual([1, 0])
})

test('both taps of a double tap on a calendar day count, although the first puts a label under the finger', () => {
  document.body.innerHTML = '<div role="gridcell">10<small></small></div>'
  const day = document.body.firstElementChild!
  const tapped = vi.fn()
  day.addEventListener('click', tapped)
  for (const part of [day, day.firstElementChild!]) {
    document.elementFromPoint = () => day.firstElementChild
    // 100 px from the first test's taps at 0 is more than the 40 px of a double tap, so that
    // test's last hit is forgotten.
    for (const kind of ['pointerdown', 'click'])
      part.dispatchEvent(new PointerEvent(kind, { bubbles: true, clientX: 100 }))
  }
  expect(tapped).toHaveBeenCalledTimes(2)
})

let time = 1e6

/** Draws a page. Each call of `tap` taps it 0.3 s after the last tap, and the app handles the tap `late` ms later. */
function startTapping(content: string, late = 0) {
  document.body.innerHTML = `<section class="page">${content}</section>`
  const page = document.body.firstElementChild!
  document.elementFromPoint = () => page.firstElementChild
  const opened = vi.fn()
  // More than 400 ms after the previous test's last tap, so the filter starts afresh.
  time += 1000
  vi.spyOn(performance, 'now').mockImplementation(() => time + late)
  function tap() {
    const press = new PointerEvent('pointerdown', { bubbles: true })
    // An event's own `timeStamp` is read-only, so a property on the object hides it. The filter
    // reads it from the press alone.
    Object.defineProperty(press, 'timeStamp', { value: (time += 300) })
    for (const event of [press, new PointerEvent('click', { bubbles: true })])
      page.firstElementChild!.dispatchEvent(event)
    // The total so far: an ignored tap repeats the previous number.
    return opened.mock.calls.length
  }
  function show(content: string) {
    page.innerHTML = content
    page.firstElementChild!.addEventListener('click', opened)
  }
  return { tap, show }
}

// With the first tap at 0, the others come at 300, 600 and 900 ms. If the tapped thing is gone,
// the tap at 300 is the first ignored one, 600 is only 300 ms later, and 900 is past the 400 ms
// limit and counts.
test.each([
  ['an empty area: at once', '<p></p>', [1, 2, 3]],
  ['another button: after a moment', '<button></button>', [0, 0, 1]],
  ['an overlay: after a moment', '<p class="fixed"></p>', [0, 0, 1]],
])('further taps reach a button that has appeared in place of %s', (_, before, counts) => {
  const { tap, show } = startTapping(before)
  tap()
  show('<button></button>')
  expect([tap(), tap(), tap()]).toEqual(counts)
})

// The taps after the move come at 1200, 1500, 1800 and 2100 ms. The first is ignored at 1200, so
// 1800 counts. If the app is 250 ms late, it notes 1450 instead: 1800 is only 350 ms later, and
// 2100 is the first to count.
test.each([
  ['do nothing in the new page for a moment', 0, true, [0, 0, 1, 2]],
  ['do nothing in the new page for a moment, on a busy phone too', 250, true, [0, 0, 0, 1]],
  ['count at once if the new page is refused', 0, false, [1, 2, 3, 4]],
])('further taps while a page is slow to open %s', async (_, late, comes, counts) => {
  const { tap, show } = startTapping('', late)
  show('<button></button>')
  const before = tap()
  let settle!: (opened: boolean) => void
  const opened = new Promise<boolean>(resolve => (settle = resolve))
  const moved = move('navigateTo', undefined, () => opened)
  // These taps are ignored while the page is opening and don't start the 400 ms.
  expect([tap(), tap(), tap()]).toEqual([before, before, before])
  if (comes) show('<button></button>')
  settle(comes)
  await moved
  expect([tap(), tap(), tap(), tap()].map(count => count - before)).toEqual(counts)
})
