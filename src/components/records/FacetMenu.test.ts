/*
 * Tests that the choice and the options of a facet menu hold when the page is drawn again or new
 * counts come in. The state lives in the object from `useFacetMenu`, outside the drawn components:
 * the tests feed it through `follow`, tap on the page and compare what is shown.
 */
import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { drawInPage, tap } from '@/kit/testing'
import FirstBar from '../menu/u-dropdown1.vue'
import SecondBar from '../menu/u-dropdown2.vue'
import FacetMenu from './FacetMenu.vue'
import FacetPanel from './FacetPanel.vue'
import { useFacetMenu, type FacetMenu as Menu } from './useFacetMenu'

test.each([FirstBar, SecondBar])('a menu that is rendered again stays highlighted as long as it filters', async bar => {
  const menu = useFacetMenu('类型')
  menu.follow([{ statisticName: '通知', statisticValue: 5 }])
  const isShown = ref(true)
  const { root } = drawInPage({ render: () => isShown.value && h(bar, () => h(FacetMenu, { menu })) })
  const title = () => root.querySelector('[aria-expanded]')!
  const look = () => [title().textContent, title().classList.contains('text-theme')]

  async function choose(option: string) {
    // The title changes with the choice, from "类型" to "通知", so the current one is read before each
    // tap.
    tap(root, title().textContent)
    await nextTick()
    tap(root, option)
    await nextTick()
  }

  await choose('通知')
  // Removes the bar with all its components. A highlight that is there afterwards can only come
  // from `menu`.
  isShown.value = false
  await nextTick()
  isShown.value = true
  await nextTick()
  expect(look()).toEqual(['通知', true])
  await choose('不限')
  expect(look()).toEqual(['类型', false])
})

test.each([
  ['menu', (menu: Menu) => h(FacetMenu, { menu })],
  ['panel', (menu: Menu) => h(FacetPanel, { groups: [menu] })],
])('new counts change the order of options in a %s only when it opens again', async (_, draw) => {
  const province = useFacetMenu('地域')
  async function count(counts: Record<string, number>) {
    const buckets = Object.entries(counts)
    province.follow(
      buckets.map(([name, statisticCount]) => ({ statisticName: name, statisticValue: name, statisticCount })),
    )
    await nextTick()
  }
  await count({ 浙江: 9, 江苏: 5, 上海: 2 })
  const { root } = drawInPage({ render: () => h(FirstBar, () => draw(province)) })
  const title = root.querySelector<HTMLElement>('[aria-expanded]')!
  async function open() {
    // If the menu is still open after a choice, the first click closes it and the second opens it
    // anew. The new order of options depends on such a real opening.
    do {
      title.click()
      await nextTick()
    } while (title.getAttribute('aria-expanded') === 'false')
  }
  const options = () =>
    Array.from(root.querySelectorAll('[aria-pressed]'), option => {
      const isTicked = option.getAttribute('aria-pressed') === 'true'
      return option.textContent.trim() + (isTicked ? ' ✓' : '')
    })

  await open()
  await count({ 上海: 2, 安徽: 1, 浙江: 1 })
  // The options keep their places and only the numbers change. "江苏" has no count any more and
  // stays without a number, while the new "安徽" is added at the end.
  expect(options()).toEqual(['不限 ✓', '浙江(1)', '江苏', '上海(2)', '安徽(1)'])
  tap(root, '江苏')
  await nextTick()
  expect(province).toMatchObject({ code: '江苏', title: '江苏' })
  await open()
  // Now the order of the latest counts applies. "江苏" isn't among them, but it's kept at the end
  // because it is chosen.
  expect(options()).toEqual(['不限', '上海(2)', '安徽(1)', '浙江(1)', '江苏 ✓'])
})
