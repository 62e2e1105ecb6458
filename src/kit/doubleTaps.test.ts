import { expect, test, vi } from 'vitest'
import { dropSecondTaps } from './doubleTaps'

dropSecondTaps()

test('of a row of quick taps only the first counts, also where a busy phone tells of two presses before their clicks', () => {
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
  send('pointerdown', 'pointerdown', 'click', 'click')
  expect([first, next].map(tapped => tapped.mock.calls.length)).toEqual([1, 0])
})

test('a day that is tapped twice counts twice, though the first tap puts a word under the finger', () => {
  document.body.innerHTML = '<div role="gridcell">10<small></small></div>'
  const day = document.body.firstElementChild!
  const tapped = vi.fn()
  day.addEventListener('click', tapped)
  for (const part of [day, day.firstElementChild!]) {
    document.elementFromPoint = () => day.firstElementChild
    for (const kind of ['pointerdown', 'click'])
      part.dispatchEvent(new PointerEvent(kind, { bubbles: true, clientX: 100 }))
  }
  expect(tapped).toHaveBeenCalledTimes(2)
})
