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

let time = 1e6

test.each([
  ['ground at once', '<p></p>', [1, 2, 3]],
  ['a button after a moment', '<button></button>', [0, 0, 1]],
  ['a mask after a moment', '<p class="fixed"></p>', [0, 0, 1]],
])('whoever goes on tapping opens what has come in place of %s', (_, before, counts) => {
  document.body.innerHTML = `<section class="page">${before}</section>`
  const page = document.body.firstElementChild!
  document.elementFromPoint = () => page.firstElementChild
  const opened = vi.fn()
  time += 1000
  function tap() {
    const press = new PointerEvent('pointerdown', { bubbles: true })
    Object.defineProperty(press, 'timeStamp', { value: (time += 300) })
    for (const event of [press, new PointerEvent('click', { bubbles: true })])
      page.firstElementChild!.dispatchEvent(event)
    return opened.mock.calls.length
  }
  tap()
  page.innerHTML = '<button></button>'
  page.firstElementChild!.addEventListener('click', opened)
  expect([tap(), tap(), tap()]).toEqual(counts)
})
