/*
 * Checks in the drawn component that a tapped record moves up only when the page's `hide` hook
 * runs.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { runHooks } from '@/kit/stack'
import { drawInPage, tap } from '@/kit/testing'
import VisitedRecords from './VisitedRecords.vue'

test('a record that was opened stands first on the return, and not before the page is covered', async () => {
  const rows = ['甲', '乙', '丙'].map(browseName => ({ id: browseName, browseName, browseTime: '2026-01-01 08:00:00' }))
  const { root, page } = drawInPage(VisitedRecords, { visited: { list: { rows } }, kind: 0 })
  const shown = () => Array.from(root.querySelectorAll('.truncate'), ({ textContent }) => textContent).join('')
  tap(root, '丙')
  // Vue redraws asynchronously. Without this wait, a row that moved too early would go unnoticed
  // here.
  await nextTick()
  expect(shown()).toBe('甲乙丙')
  runHooks(page, 'hide')
  await nextTick()
  expect(shown()).toBe('丙甲乙')
})
