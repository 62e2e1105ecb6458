import { expect, test } from 'vitest'
import { createApp } from 'vue'
import ShareholderStrip from './ShareholderStrip.vue'

test.each([
  [1, true],
  ['1', true],
  ['2', false],
])('a shareholder with a tag of type %j is marked as the largest: %s', (type, isLargest) => {
  const root = document.createElement('div')
  createApp(ShareholderStrip, { rows: [{ invName: '甲', tagList: [{ type }] }] }).mount(root)
  expect(root.textContent.includes('大股东')).toBe(isLargest)
})
