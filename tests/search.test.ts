import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { inFront, openApp } from './browser'

const box = (page: Page) => inFront(page).getByLabel('关键字')
const card = (page: Page, name: string) => inFront(page).getByRole('button', { name, exact: true })

/** Each search finds one enterprise named after its word, once `ready` settles. Gives the words asked for. */
async function answerSearches (page: Page, ready: (keyword: string) => Promise<void> = async () => {}) {
  const asked: string[] = []
  await page.route('**/search/api/v1/middle/search', async route => {
    const { keyword } = route.request().postDataJSON()
    asked.push(keyword)
    await ready(keyword)
    const row = { pid: 'a1', entName: `<em>${keyword}</em>公司`, entNameNormal: `${keyword}公司`, concern: 0 }
    await route.fulfill({ json: { code: '0000', data: { list: [row], totalCount: 1, totalPage: 1 } } })
  })
  return asked
}

const openSearch = () => openApp('/pagesQuery/queryList/queryList', { token: 'sample' })

test('typing finds an enterprise with one request, and its name leads to its profile and back', async () => {
  const page = await openSearch()
  const asked = await answerSearches(page)
  await box(page).pressSequentially('星河贸易')
  await card(page, '星河贸易公司').click()
  await page.waitForURL('**/pagesFilter/detail/detail?pid=a1')
  await page.goBack()
  await card(page, '星河贸易公司').waitFor()
  expect(asked).toEqual(['星河贸易'])
})

test('a late answer to an earlier word leaves the results of the later one alone', async () => {
  const page = await openSearch()
  let letGo = () => {}
  const late = new Promise<void>(resolve => { letGo = resolve })
  const asked = await answerSearches(page, async keyword => { if (keyword === '缓慢') await late })
  const first = page.waitForRequest(/middle\/search$/)
  await box(page).fill('缓慢')
  await first
  await box(page).fill('星河')
  await card(page, '星河公司').waitFor()
  const answered = page.waitForResponse(answer => answer.request().postData()?.includes('缓慢') ?? false)
  letGo()
  await answered
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await card(page, '星河公司').count()).toBe(1)
  expect(await card(page, '缓慢公司').count()).toBe(0)
  expect(asked).toEqual(['缓慢', '星河'])
})
