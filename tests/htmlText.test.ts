/*
 * Checks that HTML from the server is shown with its formatting but without anything that could
 * run or embed foreign content, and that a missing picture does not move the text. Both tests set
 * up the network first and then open the user agreement.
 */
import { expect, test } from 'vitest'
import { blankPage, holdBack, inFront, openApp, placeOf } from './browser'

/**
 * Whatever could run here sets window.ran, so a single check after all the clicks covers the
 * script, the event handlers and the bad link.
 */
const unsafe = `
  <script>window.ran = true</script><img src="x" onerror="window.ran = true"><svg onload="window.ran = true"></svg>
  <iframe src="https://example.com"></iframe><form action="https://example.com"><input name="password"></form>
  <a href="javascript:window.ran = true">坏链接</a> <a href="https://www.example.com/help">帮助中心</a>
  <p style="position: fixed; inset: 0; color: red" onclick="window.ran = true">红字</p>
  <table><tr><td colspan="2">表格</td></tr></table>`

test('an HTML text from the server keeps its formatting, runs no scripts and opens its links outside the app', async () => {
  const page = await blankPage()
  await page.route('**/getPrivacyAgreementById*', route =>
    route.fulfill({ json: { code: '0000', data: { updateAt: '今天', content: unsafe } } }),
  )
  await page.context().route('https://www.example.com/**', route => route.fulfill({ body: 'outside' }))
  await openApp('/pagesLogin/userAgreement/userAgreement')
  const text = inFront(page).locator('.html-text')
  const red = text.getByText('红字')
  await red.click()
  // The colour must survive while the fixed position is dropped, which gives the two values joined
  // as one string.
  expect(await red.evaluate(element => getComputedStyle(element).color + getComputedStyle(element).position)).toBe(
    'rgb(255, 0, 0)static',
  )
  expect(await text.locator('td[colspan="2"]').count()).toBe(1)
  expect(await text.locator('script, svg, iframe, form, input, [onerror], [onclick]').count()).toBe(0)
  await text.locator('img').waitFor({ state: 'hidden' })
  await text.getByText('坏链接').click()
  const [outside] = await Promise.all([page.waitForEvent('popup'), text.getByText('帮助中心').click()])
  expect(outside.url()).toBe('https://www.example.com/help')
  expect(new URL(page.url()).pathname).toBe('/pagesLogin/userAgreement/userAgreement')
  expect(await page.evaluate(() => 'ran' in window)).toBe(false)
})

test('the text stays in its place when a picture turns out to be missing', async () => {
  const page = await blankPage()
  const answer = await holdBack(page, '**/missing/picture.png')
  await openApp('/pagesLogin/userAgreement/userAgreement')
  const link = inFront(page).getByText('帮助中心')
  // Measured while the picture is still pending, to be compared with the place after it has
  // failed.
  const { y } = await placeOf(link)
  answer()
  // The lost src shows that the page has dealt with the failure.
  await inFront(page).locator('img:not([src])').waitFor({ state: 'attached' })
  expect((await placeOf(link)).y).toBe(y)
})
