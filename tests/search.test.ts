/*
 * Tests the search for enterprises: when a keyword is sent, which answer wins, and what happens
 * after failures, a sign-in or a long press. Several tests replace the search service by
 * `answerSearches`, whose answers are named after the keyword, so the result on the screen tells
 * which request it belongs to. The list of searched words then shows that no request was sent
 * twice or too early. The other tests use the sample server.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, inFront, openApp, openOnNewPhone, tap } from './browser'

const box = (page: Page) => inFront(page).getByLabel('关键字')

/** Answers each search with an enterprise named after its word, once `ready` settles. Returns the searched words. */
async function answerSearches(page: Page, ready: (keyword: string) => Promise<void> = async () => {}) {
  const asked: string[] = []
  await page.route('**/search/api/v1/middle/search', async route => {
    const { keyword } = route.request().postDataJSON()
    // Recorded before the wait, so that a request that is still held back counts as well.
    asked.push(keyword)
    await ready(keyword)
    // One name carries the highlighting tags and the other is plain, and the result button is
    // expected to read like the plain one.
    const row = { pid: 'a1', entName: `<em>${keyword}</em>公司`, entNameNormal: `${keyword}公司`, concern: 0 }
    await route.fulfill({ json: { code: '0000', data: { list: [row], totalCount: 1, totalPage: 1 } } })
  })
  return asked
}

/**
 * `storage` comes after the token, so a test can pass an empty one to start signed out.
 */
const openSearch = (storage: object = {}, query = '') =>
  openApp(`/pagesQuery/queryList/queryList${query}`, { token: 'sample', ...storage })

test('typing a keyword letter by letter sends a single request, and a result opens the profile', async () => {
  const page = await openOnNewPhone('/pagesQuery/queryList/queryList', { token: 'sample' })
  const asked = await answerSearches(page)
  await box(page).waitFor()
  // The clock of the phone is controlled, so that the pauses between the letters don't depend on the speed of the
  // machine.
  await page.clock.install({ time: 0 })
  await page.clock.pauseAt(Date.now())
  for (const letter of '星河贸易') {
    await box(page).pressSequentially(letter)
    // Moves the clock on by 400 ms after each letter. The pauses add up to 1600 ms over the four
    // letters, yet none of them alone may set off a search.
    await page.clock.runFor(400)
  }
  // Lets the time run again, so that the search waiting for the end of the typing is sent.
  await page.clock.resume()
  await tap(page, '星河贸易公司')
  await page.waitForURL('**/pagesFilter/detail/detail?pid=a1')
  await page.goBack()
  await button(page, '星河贸易公司').waitFor()
  // Checked at the end, so it also shows that the return from the profile didn't search again.
  expect(asked).toEqual(['星河贸易'])
})

test('a late response for an earlier keyword does not replace the results of the current one', async () => {
  const page = await openSearch()
  let letGo = () => {}
  // The function given to a promise runs at once, so `letGo` already releases the answer when the
  // route is set up.
  const late = new Promise<void>(resolve => {
    letGo = resolve
  })
  const asked = await answerSearches(page, async keyword => {
    if (keyword === '缓慢') await late
  })
  const first = page.waitForRequest(/middle\/search$/)
  await box(page).fill('缓慢')
  // The first request must really be on its way before the keyword changes; otherwise it might
  // never be sent, and nothing would arrive late.
  await first
  await box(page).fill('星河')
  await button(page, '星河公司').waitFor()
  const answered = page.waitForResponse(answer => answer.request().postData()?.includes('缓慢') ?? false)
  letGo()
  await answered
  // Gives the page one frame to draw the late answer. Without it, the old result could be found
  // missing merely because it was not drawn yet.
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await button(page, '星河公司').count()).toBe(1)
  expect(await button(page, '缓慢公司').count()).toBe(0)
  expect(asked).toEqual(['缓慢', '星河'])
})

test('results that failed to load are requested again by a tap on "加载更多", and none is left out', async () => {
  const page = await openSearch({}, '?keyword=科技')
  const cards = inFront(page).locator('article')
  await cards.nth(9).waitFor()
  // The route is set after the first ten cards have appeared, so the list starts with the request
  // for the second page.
  const asked: number[] = []
  await page.route('**/search/api/v1/middle/search', async route => {
    asked.push(route.request().postDataJSON().pageCurrent)
    // Fails the first of these requests and hands the others on to the server.
    await (asked.length === 1 ? route.fulfill({ json: { code: '1001', msg: '系统繁忙' } }) : route.fallback())
  })
  await cards.nth(9).scrollIntoViewIfNeeded()
  await tap(page, '加载更多')
  await cards.nth(19).waitFor({ state: 'attached' })
  // Page 2 is asked for twice: the failed page is repeated, not skipped in favour of page 3.
  expect(asked.slice(0, 2)).toEqual([2, 2])
})

test('if the settings say that the user chooses a group, an enterprise can be monitored in a newly created one', async () => {
  const page = await openSearch({ monitorGroup: true, token: 'sample 13900003301' }, '?keyword=脚本')
  const found = inFront(page).locator('article').first()
  // Defined before the group exists, which works because a locator is looked up when it is used.
  const group = inFront(page).getByRole('radio', { name: '往来客户' })
  await found.getByRole('button', { name: '+监控' }).click()
  await tap(page, '新建分组')
  await inFront(page).getByLabel('分组名称').fill('往来客户')
  await inFront(page).getByLabel('分组名称').press('Enter')
  await group.click()
  await tap(page, '确定')
  await found.getByRole('button', { name: '已监控' }).waitFor()
  // The first enterprise now reads "已监控", so this opens the choice of groups for another one,
  // where the new group must already count one member.
  await inFront(page).getByRole('button', { name: '+监控' }).first().click()
  await group.getByText('监控对象：1').waitFor()
})

test('a keyword typed before the sign-in is searched after the sign-in', async () => {
  const page = await openSearch({ token: '' })
  await box(page).fill('科技')
  await tap(page, '登录/注册')
  await page.waitForURL('**/phoneLogin')
  // Stands for the sign-in, without filling in the form. The inner quotes are needed because the
  // storage holds JSON. Going back must then search the typed word by itself.
  await page.evaluate(() => localStorage.setItem('token', '"sample"'))
  await page.goBack()
  await inFront(page).getByText('条企业信息').waitFor()
})

test('a long press on a recent search offers to delete it, a tap searches it', async () => {
  const page = await openSearch()
  const chip = inFront(page).locator('[data-id]').first()
  const word = await chip.innerText()
  // The button of the mouse stays down until the offer to delete appears, which makes this a long
  // press. The tap elsewhere then withdraws the offer and leaves the word in place for the tap
  // that searches it.
  await chip.hover()
  await page.mouse.down()
  await button(page, `删除${word}`).waitFor()
  await page.mouse.up()
  await inFront(page).getByText('热门搜索').click()
  await button(page, `删除${word}`).waitFor({ state: 'detached' })
  await tap(page, word)
  expect(await box(page).inputValue()).toBe(word)
})

test.each<[string, (page: Page) => Promise<void>]>([
  ['the search key', page => box(page).press('Enter')],
  ['a tap on the current tab', page => inFront(page).getByText('企业', { exact: true }).click()],
])('after a failed search, %s searches the same keyword again', async (_, tryAgain) => {
  const page = await openSearch()
  await page.route('**/middle/search', route => route.fulfill({ json: { code: '1001', msg: '系统繁忙' } }))
  await box(page).fill('星河')
  await button(page, '加载失败，点击重试').waitFor()
  // Playwright asks the route added last first, so this one takes over from the failing one. Its
  // list starts empty and therefore holds just the repeated search.
  const asked = await answerSearches(page)
  await tryAgain(page)
  await button(page, '星河公司').waitFor()
  expect(asked).toEqual(['星河'])
})

test.each<[string, (page: Page) => Promise<void>]>([
  ['the sort menu', page => tap(page, '排序')],
  ['a new keyword', page => box(page).fill('贸易')],
])('an open filter panel closes when the user turns to %s', async (_, act) => {
  const page = await openSearch({}, '?keyword=科技')
  await tap(page, '更多筛选')
  await button(page, '重置').waitFor()
  await act(page)
  await button(page, '重置').waitFor({ state: 'hidden' })
})
