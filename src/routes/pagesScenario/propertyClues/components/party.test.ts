/*
 * Checks how a party's differing count and value fields become two figures, and how the detail
 * view words the relation between a clue's two parties.
 */
import { expect, test } from 'vitest'
import { createApp } from 'vue'
import ClueMonitorDetail from './clueMonitorDetail.vue'
import { figuresOf } from './party'

// Without a price, the value depends on the count: 3 clues give "-", but a known count of 0 gives
// "0".
test.each([
  [
    { estateCount: 3, estimatePrice: 12.5 },
    { count: 3, value: '12.5' },
  ],
  [{ estateClueCount: 3 }, { count: 3, value: '-' }],
  [{ estateClueCount: 0 }, { count: 0, value: '0' }],
  [{}, { count: 0, value: '-' }],
])('the figures of the party %j are %j', (party, figures) => {
  expect(figuresOf({ pid: '', ...party })).toEqual(figures)
})

// Two missing ids are equal too, yet must not be called the current enterprise.
test.each([
  ['a', 'a', '当前企业的财产线索'],
  ['a', 'b', '关联方的财产线索'],
  ['a', null, '关联方的财产线索'],
  [null, null, '财产线索'],
])(
  'a clue of a monitored enterprise with the id %j about a party with the id %j is called "%s"',
  (pid, other, text) => {
    const root = document.createElement('div')
    createApp(ClueMonitorDetail, { info: { mainEntInfo: { pid }, refEntInfo: { pid: other } } }).mount(root)
    expect(root.querySelector('.text-faint')!.textContent).toBe(text)
  },
)
