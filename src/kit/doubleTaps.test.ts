import { expect, test, vi } from 'vitest'
import { dropSecondTaps } from './doubleTaps'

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
  dropSecondTaps()
  show(first)
  send('pointerdown', 'click')
  show(next)
  send('pointerdown', 'pointerdown', 'click', 'click')
  expect([first, next].map(tapped => tapped.mock.calls.length)).toEqual([1, 0])
})
