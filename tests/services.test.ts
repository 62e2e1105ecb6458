/*
 * Tests the catalogue of services: arranging the ones on the home page, the list of recently used
 * ones, the service search, and the way from a hot enterprise to its profile or the sign-in. The
 * arrangement is compared by the names in the section "首页服务", read from the list while it is
 * edited and from the icons otherwise. Touches and text composition are sent through the DevTools
 * protocol of Chromium.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { inFront, openApp, toast } from './browser'

const catalogue = '/pagesIndex/allServe/allServe'
const group = (page: Page, title: string) =>
  inFront(page).locator('section', { has: page.getByRole('heading', { name: title }) })
/**
 * The same service can be listed in several sections, so the first match is taken.
 */
const tap = (page: Page, name: string) => inFront(page).getByRole('button', { name, exact: true }).first().click()
const edited = (page: Page) => group(page, '首页服务').getByRole('listitem').allInnerTexts()
/**
 * Outside the editing mode, the services are known by the alternative texts of their icons. Icons
 * with an empty text are left out.
 */
const glance = (page: Page) =>
  group(page, '首页服务')
    .locator('img:not([alt=""])')
    .evaluateAll(icons => icons.map(icon => (icon as HTMLImageElement).alt))

async function drag(page: Page, tile: Locator, target: Locator) {
  await target.scrollIntoViewIfNeeded()
  const [from, to] = await Promise.all(
    [tile, target].map(async place => {
      // Aims at a quarter of the width, so that the dragged tile ends on the left part of the
      // target and is inserted before it.
      const { x, y, width, height } = (await place.boundingBox())!
      return { x: x + width / 4, y: y + height / 2 }
    }),
  )
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', from)
  // The tile can be moved once it has been held long enough to be marked as chosen; moving earlier
  // would not drag it.
  await page.locator('.sortable-chosen').waitFor()
  // Moves in steps like a finger: from x = 100 to x = 200, it passes 110, 140 and 170.
  for (const part of [0.1, 0.4, 0.7, 1])
    await touch('touchMove', { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part })
  // The finger is lifted only when the dragged tile stands directly before the target, since
  // lifting fixes the order.
  await expect
    .poll(() => target.evaluate(element => element.previousElementSibling?.className ?? ''))
    .toContain('sortable-chosen')
  await touch('touchEnd')
}

test('the services on the home page can be rearranged, which "完成" saves and "取消" discards', async () => {
  const page = await openApp('/', { token: 'sample' })
  await tap(page, '全部')
  await tap(page, '编辑首页服务')
  // Nine services are the limit and all places are taken, so adding works only after one has been
  // removed.
  await tap(page, '添加黑名单')
  await toast(page, '最多九个')
  await tap(page, '移除查商标')
  await tap(page, '添加黑名单')
  const tiles = group(page, '首页服务').getByRole('listitem')
  await drag(page, tiles.filter({ hasText: '黑名单' }), tiles.filter({ hasText: '高级搜索' }))
  const changed = ['黑名单', '高级搜索', '风险监控', '查版权', '政策查查', '查专利', '被执行人', '新增企业', '附近企业']
  await expect.poll(() => edited(page)).toEqual(changed)

  await group(page, '场景应用').getByRole('button', { name: '财产线索', exact: true }).click()
  await inFront(page).getByRole('heading', { name: '财产线索', exact: true }).waitFor()
  await page.goBack()
  await group(page, '最近使用').getByRole('button', { name: '财产线索' }).waitFor()
  // Opening a service and coming back must not lose an arrangement that isn't saved yet.
  expect(await edited(page)).toEqual(changed)

  await tap(page, '完成')
  // The view outside the editing mode shows the first five services.
  await expect.poll(() => glance(page)).toEqual(changed.slice(0, 5))
  await tap(page, '编辑首页服务')
  await tap(page, '移除黑名单')
  await tap(page, '取消')
  await expect.poll(() => glance(page)).toEqual(changed.slice(0, 5))
  await tap(page, '返回')
  await expect
    .poll(() => inFront(page).getByRole('list').filter({ hasText: '全部' }).getByRole('listitem').allInnerTexts())
    .toEqual([...changed, '全部'])
})

test('the eight services used last are listed, the newest first', async () => {
  const used = [...'ABCDEFGHI'].map(subtitle => ({ subtitle, icon: '', url: '' }))
  const page = await openApp(catalogue, { used })
  await tap(page, '查招聘')
  await toast(page, '暂未开发')
  await tap(page, '搜索')
  await inFront(page).getByPlaceholder('请输入服务名称').waitFor()
  await tap(page, '取消')
  await expect
    .poll(() => group(page, '最近使用').getByRole('listitem').allInnerTexts())
    .toEqual(['查招聘', ...'IHGFEDC'])
})

test('the service search already searches while pinyin is being composed', async () => {
  const page = await openApp('/pagesIndex/search/search')
  const keyboard = await page.context().newCDPSession(page)
  await page.locator('input:focus').waitFor()
  // Puts unfinished pinyin into the box without committing it, with the cursor after its six
  // characters. The search has to react to it already; `Input.insertText` then replaces it by the
  // finished word.
  await keyboard.send('Input.imeSetComposition', { text: 'shu ju', selectionStart: 6, selectionEnd: 6 })
  await page.getByText('搜索到0个相关应用').waitFor()
  await keyboard.send('Input.insertText', { text: '数据' })
  await page.getByText('搜索到4个相关应用').waitFor()
  await tap(page, '清空')
  await page.getByText('搜索您感兴趣的服务').waitFor()
  // Clearing has to leave the cursor in the box, or no focused input would be found here.
  expect(await page.locator('input:focus').inputValue()).toBe('')
})

test.each([
  [{}, 'phoneLogin'],
  [{ token: 'sample' }, 'pid=a390ea66d70be2df3be4aa167700001e'],
])('with %j in the storage, a tap on a hot enterprise leads to %s', async (storage, address) => {
  const page = await openApp('/pages/find/find', storage)
  await page.getByText('杭州云屿科技集团股份有限公司').click()
  // Looks at the whole address, because one expected part is in the path and the other in the
  // query.
  await page.waitForURL(url => url.href.includes(address))
})
