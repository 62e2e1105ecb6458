/*
 * Checks that the chips of an open panel don't move under the user's finger, neither when new
 * counts arrive nor when a chip is tapped, and that the next opening sorts them by the latest
 * counts.
 */
import { expect, test } from 'vitest'
import { h, nextTick } from 'vue'
import { drawInPage, tap } from '@/kit/testing'
import Bar from '../menu/u-dropdown1.vue'
import FacetPanel from './FacetPanel.vue'
import { useFacetMenu } from './useFacetMenu'

test('an open panel keeps its chips where they stand; the next opening shows them as counted', async () => {
  const province = useFacetMenu('地域')
  const count = async (counts: Record<string, number>) => {
    province.follow(
      Object.entries(counts).map(([name, statisticCount]) => ({
        statisticName: name,
        statisticValue: name,
        statisticCount,
      })),
    )
    await nextTick()
  }
  await count({ 浙江: 9, 江苏: 5, 上海: 2 })
  const { root } = drawInPage({ render: () => h(Bar, () => h(FacetPanel, { groups: [province] })) })
  const chips = () =>
    Array.from(root.querySelectorAll('[role=group] button'), chip =>
      [chip.textContent.trim(), chip.getAttribute('aria-pressed') === 'true' ? '✓' : ''].join(''),
    )
  const open = async () => {
    tap(root, '更多筛选')
    await nextTick()
  }

  await open()
  await count({ 上海: 2, 安徽: 1, 浙江: 1 })
  expect(chips()).toEqual(['不限✓', '浙江(1)', '江苏', '上海(2)', '安徽(1)'])
  tap(root, '江苏')
  await nextTick()
  // The tap moves only the tick. "浙江" is still first, although its count has fallen from 9 to 1.
  expect(chips()).toEqual(['不限', '浙江(1)', '江苏✓', '上海(2)', '安徽(1)'])
  // The choice is in `province` as soon as the chip is tapped, before the tap on "确定".
  expect(province).toMatchObject({ code: '江苏', title: '江苏' })

  tap(root, '确定')
  await nextTick()
  await open()
  // "江苏" has no count left, but as the chosen option it's still offered, after the counted ones.
  expect(chips()).toEqual(['不限', '上海(2)', '安徽(1)', '浙江(1)', '江苏✓'])
})
