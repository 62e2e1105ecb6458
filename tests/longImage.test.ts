/*
 * Saves pictures from the app and checks the result or the message that the user gets. The first
 * test measures the profile on the screen, creates the long picture and examines its pixels and
 * length in the browser. The next ones make saving fail, by breaking the worker or by posing as
 * WeChat, and expect a message. The last group opens pages with missing, broken or unusual
 * parameters and expects each to show its text.
 */
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { blankPage, inFront, openApp, tap, toast } from './browser'

const signedIn = { token: 'sample' }
const profile = `/pagesFilter/detail/detail?pid=${notable().full.pid}`

test('the whole profile can be saved as one long picture, even if the website of its logo forbids copying the logo', async () => {
  const page = await blankPage()
  await page.route('https://logos.example/**', route =>
    route.fulfill({ contentType: 'image/svg+xml', body: '<svg xmlns="http://www.w3.org/2000/svg"/>' }),
  )
  // The real answer is fetched and only its logo is replaced. Both routes have to exist before the
  // app opens, or the profile would load its usual logo.
  await page.route('**/business/header?*', async route => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...answer.data, logo: 'https://logos.example/a.svg' } } })
  })
  await openApp(profile, signedIn)
  const last = inFront(page).getByRole('button', { name: '商标信息' }).last()
  await last.waitFor()
  // Both edges are measured from the top of the window, so the scroll position cancels out and the
  // difference is the length in CSS pixels.
  const length = await last.evaluate(
    cell =>
      cell.getBoundingClientRect().bottom -
      document.querySelector('[aria-label=企业名片]')!.getBoundingClientRect().top,
  )

  await inFront(page).getByRole('button', { name: '工具' }).click()
  await inFront(page).getByRole('button', { name: '生成长图' }).click()
  await page.waitForURL('**/imgPreview/imgPreview?**', { timeout: 90_000 })
  const picture = await inFront(page)
    .getByAltText('长图')
    .evaluate(async (picture: HTMLImageElement) => {
      await picture.decode()
      // The screen is 390 CSS pixels wide, so a picture of 1170 pixels has a scale of 3.
      const scale = picture.naturalWidth / 390
      const canvas = Object.assign(document.createElement('canvas'), {
        width: picture.naturalWidth,
        height: 60 * scale,
      })
      const context = canvas.getContext('2d')!
      // The negative offset leaves only the last 60 CSS pixels on the canvas. At scale 3 the
      // canvas is 180 high, and a picture of 9000 starts at -8820.
      context.drawImage(picture, 0, canvas.height - picture.naturalHeight)
      // Each pixel has four bytes, and the first is red. A low value means that something dark,
      // such as text, was drawn at the very end.
      const reds = context.getImageData(0, 0, canvas.width, canvas.height).data.filter((_, index) => index % 4 === 0)
      return { length: picture.naturalHeight / scale, darkestAtEnd: Math.min(...reds) }
    })
  expect(picture.darkestAtEnd).toBeLessThan(100)
  // Rows that scroll sideways on the screen are wrapped in the picture, so it is longer.
  expect(picture.length).toBeGreaterThan(length + 200)

  const download = page.waitForEvent('download')
  await inFront(page).getByRole('button', { name: '保存' }).click()
  expect((await download).suggestedFilename()).toMatch(/\.png$/)
  await toast(page, '保存成功！')
  await page.goBack()
  await inFront(page).getByRole('dialog', { name: '工具箱' }).getByRole('button', { name: '关闭' }).click()
  await inFront(page).getByRole('button', { name: '工具' }).waitFor()
})

test("if the long picture of a profile can't be created, a message says so", async () => {
  const page = await openApp(profile, signedIn)
  await page.evaluate(() => {
    // Has to be in place before the tap that creates the picture. The replaced worker first makes
    // `convertToBlob` reject and then loads the real script. As it runs from a blob address,
    // `code` has to be an absolute address.
    window.Worker = class extends Worker {
      constructor(code: string | URL) {
        const fault = "OffscreenCanvas.prototype.convertToBlob = () => Promise.reject(Error('no room'))"
        super(URL.createObjectURL(new Blob([`${fault}; importScripts('${code}')`])))
      }
    }
  })
  await inFront(page).getByRole('button', { name: '工具' }).click()
  await inFront(page).getByRole('button', { name: '生成长图' }).click()
  // Looks in the list of messages and not on the screen, where a message could come and go between
  // two checks.
  await page.waitForFunction(() => window.toasts.includes('生成失败，请稍后重试'), undefined, { timeout: 90_000 })
  expect(await page.getByText('正在生成长图...').count()).toBe(0)
})

test.each([
  ['/pagesFilter/imgPreview/imgPreview?imgurl="/static/imgs/judicial/code.png"', ['保存'], '保存失败！'],
  [
    `/pagesFilter/charts/index?code=actualController&pid=${notable().full.pid}`,
    ['展开工具', '保存'],
    '保存图片失败',
    '[data-node]',
  ],
  ['/pagesUser/publicize/publicize', ['邀请好友立得 专属福利', '保存海报'], '保存失败'],
])(
  'inside WeChat, which ignores downloads, saving the picture on %s says that it failed',
  async (address, buttons, told, needed = 'button') => {
    const page = await openApp(address, signedIn)
    // Replaced after the page has loaded, so it affects only code that reads the user agent from
    // now on, such as at the moment of saving.
    await page.evaluate(() => Object.defineProperty(navigator, 'userAgent', { value: 'MicroMessenger/8.0.47' }))
    // Until a chart is drawn, its button "保存" does nothing.
    await inFront(page).locator(needed).first().waitFor()
    for (const name of buttons) await tap(page, name)
    await toast(page, told)
  },
)

test.each([
  ['/pagesFilter/imgPreview/imgPreview', '图片已失效'],
  ['/pagesFilter/imgPreview/imgPreview?imgurl=blob:gone', '图片已失效'],
  ['/pagesFilter/imgPreview/imgPreview?imgurl=%22blob:gone%22', '图片已失效'],
  ['/pagesDetail/maps/detail?log=120&address=星林路7号', '星林路7号'],
  ['/pagesDetail/chartDetail/chartDetail', '企业详情'],
  ['/pagesDetail/chartDetail/chartDetail?details=%7B%22entName', '企业详情'],
  [`/pagesDetail/chartDetail/chartDetail?details=${encodeURIComponent('{"entName":"100%&#1","entStatus":8}')}`, '停业'],
  ['/pagesDetail/detailIcon/detailIcon', '双随机抽查'],
])('%s opens', async (address, text) => {
  // No token is passed, so these pages have to open for a visitor who isn't signed in. One address
  // carries JSON that breaks off after `entName`, and another a name containing %, & and #.
  const page = await openApp(address)
  await inFront(page).getByText(text).first().waitFor()
})
