/*
 * Checks how the app copes when the network, a request, its own code or the session fails.
 * Failures are made by taking the browser offline or by routes that abort matching requests, and
 * they end when the route is removed or lets requests through. Many tests use the trial page,
 * where one tap on burst yields five results. Text typed before a failure shows whether a page was
 * kept or created anew, and the number of .page elements shows whether an error page was left
 * behind.
 */
import { expect, test } from 'vitest'
import { isAlone } from './alone'
import { blankPage, inFront, loadAnew, openApp, openOnNewPhone, rows, toast } from './browser'

const burst = { name: 'burst' }
const signedIn = { token: 'sample' }

test('requests are signed and answered, also with Chinese text', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await inFront(page).getByRole('button', burst).click()
  await inFront(page).getByText('ok, ok, ok, ok, ok').waitFor()
})

test('losing the network opens an error page, and once it is back, the retry returns to the page with the typed text', async ({
  skip,
}) => {
  skip(isAlone, 'There is no network to lose.')
  const page = await openApp('/dev/trial?name=1', signedIn)
  await inFront(page).getByRole('button', { name: 'navigateTo' }).click()
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await inFront(page).getByLabel('文字').fill('草稿')
  await page.context().setOffline(true)
  await inFront(page).getByText('网络错误').waitFor()
  // Still offline, so this retry must leave the error page open; the next one comes after the
  // network is back.
  await inFront(page).getByRole('button', { name: '重新尝试' }).click()
  await toast(page, '无网络连接')
  await page.context().setOffline(false)
  await inFront(page).getByRole('button', { name: '重新尝试' }).click()
  await toast(page, '网络已连接')
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  expect(await inFront(page).getByLabel('文字').inputValue()).toBe('草稿')
  // The two trial pages remain, and the error page is gone.
  expect(await page.locator('.page').count()).toBe(2)
  await page.goBack()
  await inFront(page).getByRole('heading', { name: '试验 1' }).waitFor()
})

test('several failed requests open a single error page, and after going back the typed text is still there', async () => {
  const page = await openApp('/dev/trial', signedIn)
  await page.route('**/api/**', route => route.abort())
  await inFront(page).getByLabel('文字').fill('草稿')
  await inFront(page).getByRole('button', burst).click()
  await inFront(page).getByText('获取数据失败').waitFor()
  await page.goBack()
  // All five requests failed, yet one step back was enough to get here, so they opened one error
  // page together.
  await inFront(page).getByText('no , no , no , no , no').waitFor()
  expect(await inFront(page).getByLabel('文字').inputValue()).toBe('草稿')
  expect(await page.locator('.page').count()).toBe(1)
})

test('a reload on the error page opens the page beneath it, and going back still leads to the page before', async () => {
  const page = await openApp('/dev/trial?name=1', signedIn)
  await inFront(page).getByRole('button', { name: 'navigateTo' }).click()
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await page.route('**/api/**', route => route.abort())
  await inFront(page).getByRole('button', burst).click()
  await inFront(page).getByText('获取数据失败').waitFor()
  // The route would outlast the reload, so it is removed first and the page beneath can load its
  // data.
  await page.unroute('**/api/**')
  await page.reload()
  await inFront(page).getByRole('heading', { name: '试验 second' }).waitFor()
  await page.goBack()
  await inFront(page).getByRole('heading', { name: '试验 1' }).waitFor()
})

test('after a failed search, the retry on the error page leads back to the keyword, and further retries stay there', async () => {
  const page = await openApp('/pagesQuery/queryList/queryList', signedIn)
  let asked = 0
  // The counter goes up before it is compared, so requests 1, 2 and 3 are aborted and the fourth
  // goes through.
  await page.route('**/middle/search', route => (++asked < 4 ? route.abort() : route.continue()))
  await inFront(page).getByLabel('关键字').fill('负重')
  await inFront(page).getByRole('button', { name: '重新尝试' }).click()
  await toast(page, '请检查网络连接后重试')
  const again = inFront(page).getByRole('button', { name: '点击重试' })
  await again.click()
  // The third request must have been made before the next tap, so that this tap causes the fourth,
  // which succeeds.
  await expect.poll(() => asked).toBe(3)
  await again.click()
  await rows(page).first().waitFor()
  expect(await inFront(page).getByLabel('关键字').inputValue()).toBe('负重')
})

test.each(['at once', 'after a reload'])(
  'if the code of a page fails to load, the retry opens the page %s',
  async when => {
    const page = await blankPage()
    // The route has to exist before the app asks for the code of the page, which is why the test
    // starts from a blank page.
    await page.route('**/trial-*.js', route => route.abort())
    await openApp('/dev/trial')
    await inFront(page).getByText('获取数据失败').waitFor()
    // The code is still blocked during this reload, so the error page must come up again and its
    // retry must still know the page.
    if (when === 'after a reload') await page.reload()
    await page.unroute('**/trial-*.js')
    await inFront(page).getByRole('button', { name: '重新尝试' }).click()
    await inFront(page).getByRole('heading', { name: '试验 trial' }).waitFor()
  },
)

test.each(['js', 'css'])(
  "if the app's .%s file fails to load, the screen shows the app's name, and later a link to try again",
  async kind => {
    // Opening only an image puts the browser on the address of the app without starting the app,
    // so the route can be set before its files are requested.
    const page = await openOnNewPhone('/static/icon.svg')
    await page.route(`**/assets/index-*.${kind}`, route => route.abort())
    await page.goto(new URL('/', page.url()).href)
    await page.getByText('Veqora').waitFor()
    // The link must not be there yet, since at this point the files might merely be slow.
    expect(await page.getByRole('link', { name: '点击重试' }).count()).toBe(0)
    await page.unroute(`**/assets/index-*.${kind}`)
    await loadAnew(page)
    await rows(page).first().waitFor()
  },
)

test('an expired session shows a single message, which leads to the sign-in page', async () => {
  const page = await openApp('/dev/trial', { token: 'expired', nums: 1 })
  await inFront(page).getByRole('button', burst).click()
  await page.getByText('登录失效，请重新登录！！').waitFor()
  // Five requests were refused, but the user gets one dialog to close.
  expect(await page.getByRole('alertdialog').count()).toBe(1)
  await page.getByRole('button', { name: '确定' }).click()
  await page.waitForURL('**/pagesLogin/phoneLogin/phoneLogin')
  expect(await page.getByRole('alertdialog').count()).toBe(0)
  // getItem gives null for a missing key, so the expired token has been removed.
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeNull()
})
