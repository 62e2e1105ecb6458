import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { drawInPage, tap } from '@/kit/testing'
import FirstBar from '../menu/u-dropdown1.vue'
import SecondBar from '../menu/u-dropdown2.vue'
import FacetMenu from './FacetMenu.vue'
import { useFacetMenu } from './useFacetMenu'

test.each([FirstBar, SecondBar])('a menu that is made anew stays lit under its choice, and only so long', async bar => {
  const menu = useFacetMenu('类型')
  menu.follow([{ statisticName: '通知', statisticValue: 5 }])
  const isShown = ref(true)
  const { root } = drawInPage({ render: () => isShown.value && h(bar, () => h(FacetMenu, { menu })) })
  const title = () => root.querySelector('[aria-expanded]')!
  const look = () => [title().textContent, title().classList.contains('text-theme')]

  async function choose(option: string) {
    tap(root, title().textContent)
    await nextTick()
    tap(root, option)
    await nextTick()
  }

  await choose('通知')
  isShown.value = false
  await nextTick()
  isShown.value = true
  await nextTick()
  expect(look()).toEqual(['通知', true])
  await choose('不限')
  expect(look()).toEqual(['类型', false])
})
