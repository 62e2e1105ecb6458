/*
 * Tests the list of telephone numbers, its filters and copying, and the page that shows where a
 * number was found. `openPhones` answers the requests for the list itself, so the tests know each
 * number and can let single requests fail. It returns the page together with `questions`, which
 * goes on growing with each request.
 */
import { expect, test } from 'vitest'
import { blankPage, giveClipboard, inFront, openApp, rows, tap, toast, touch } from './browser'

/** Opens a page with 25 telephone numbers. Requests for which `refuse` is true get no answer. */
async function openPhones(refuse: (asked: Record<string, unknown>) => boolean = () => false) {
  // The clipboard and the route have to be ready before the app starts, because its first request
  // comes while it opens.
  const page = await blankPage()
  await giveClipboard(page)
  const questions: Record<string, unknown>[] = []
  await page.route('**/getPhoneInfo', async route => {
    const asked = route.request().postDataJSON()
    // Recorded before the refusal, so `questions` also contains requests that got no answer.
    questions.push(asked)
    if (refuse(asked)) return route.abort()
    // Page 3 starts after 20 numbers and has min(10, 25 - 20) = 5 rows, 号码21 to 号码25. For page 4
    // the length is negative, which `Array.from` treats as 0, so the list is empty.
    const first = (asked.pageCurrent - 1) * 10
    const list = Array.from({ length: Math.min(10, 25 - first) }, (_, i) => ({ phone: `号码${first + i + 1}` }))
    await route.fulfill({ json: { code: '0000', data: { list, totalCount: 25 } } })
  })
  await openApp('/pagesDetail/morePhone/morePhone?pid=a1', { token: 'sample' })
  // The first row needn't be visible: if the request for the second page of the list fails, an error page covers the
  // row.
  await page.locator('article').first().waitFor({ state: 'attached' })
  return { page, questions }
}

test('in the list of phone numbers, resetting "更多筛选" keeps the chosen carrier', async () => {
  const { page, questions } = await openPhones()
  await tap(page, '运营商')
  await tap(page, '中国联通')
  await tap(page, '更多筛选')
  await inFront(page).getByRole('group', { name: '联系方式' }).getByText('固话').click()
  // Looks through all requests instead of the last one, as a request for the next page may already
  // have followed.
  await expect
    .poll(() => questions.find(({ phoneType }) => phoneType === '102'))
    .toMatchObject({ operatorName: '中国联通', phoneType: '102', pageCurrent: 1 })
  await tap(page, '重置')
  await expect.poll(() => questions.at(-1)).toMatchObject({ operatorName: '中国联通', phoneType: '' })
})

test('phone numbers that failed to load are requested again on scrolling, and "全部复制" copies all loaded ones', async () => {
  // The function passed below reads this variable at each request, so setting it to false lets the
  // next request for page 2 succeed.
  let broken = true
  const { page } = await openPhones(({ pageCurrent }) => broken && pageCurrent === 2)
  await inFront(page).getByText('获取数据失败').waitFor()
  await touch(page)
  broken = false
  await page.goBack()
  const scroll = (top: number) =>
    inFront(page)
      .locator('.page-scroller')
      .evaluate((scroller, top) => scroller.scrollTo(0, top), top)
  await scroll(0)
  await rows(page).nth(9).waitFor()
  // The failed page added no rows, and the ten from the first page are still there.
  expect(await rows(page).count()).toBe(10)
  // The browser limits the position to the end of the list, so any large number works.
  await scroll(99_999)
  await rows(page).nth(19).waitFor()
  await tap(page, '全部复制')
  await toast(page, '复制成功')
  const lines = (await page.evaluate(() => navigator.clipboard.readText())).split('\n')
  // Only the first 20 lines are compared, because the third page may already have loaded and added
  // five more.
  expect(lines.slice(0, 20)).toEqual(Array.from({ length: 20 }, (_, i) => `手机: 号码${i + 1}; `))
})

test('the source of a phone number opens inside the app, where it can neither replace the app nor run a javascript: address', async () => {
  // The encoded & and the part after # show whether the address arrives unchanged. Decoded once
  // too often, "A%26B" would be split into two parameters.
  const site = 'https://www.example.com/tender?name=A%26B&no=3#phone'
  const item = JSON.stringify([
    { sourceCn: '公告', sourceUrl: site },
    { sourceCn: '黄页', sourceUrl: 'javascript:parent.document.title="script"' },
  ])
  const page = await openApp(`/pagesDetail/sourcePhone/sourcePhone?phone=1&item=${encodeURIComponent(item)}`, {
    token: 'sample',
  })
  // Answers in place of the real site. The script first tries to replace the whole app, and then
  // writes its own address into the page. Without the `try`, an error from the blocked attempt
  // would stop it before the address is written.
  await page.route('https://www.example.com/**', route =>
    route.fulfill({
      contentType: 'text/html',
      body: '<p id="p"></p><script>try { top.location = "https://www.example.com/away" } catch {} p.textContent = location</script>',
    }),
  )
  await tap(page, '公告')
  await inFront(page).frameLocator('iframe').getByText(site).waitFor()
  await tap(page, '返回')
  await tap(page, '黄页')
  const frame = inFront(page).locator('iframe')
  await frame.waitFor()
  // The title is checked only after the loading sign has gone, so the frame had time to run a
  // script.
  await inFront(page).getByRole('status').waitFor({ state: 'detached' })
  expect(await frame.getAttribute('src')).toMatch(/^http:\/\/javascript:/)
  expect(await page.title()).not.toBe('script')
})
