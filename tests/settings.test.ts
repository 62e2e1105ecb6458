/*
 * Drives the app through its settings: signing out, clearing the cache, updates, personal options,
 * permissions, customer service and release notes. Each test opens a page with a token already in
 * storage, taps through the screens as a user does, and checks what is then shown, stored or
 * downloaded. Routes answer or break the version check where a test needs a certain reply.
 * Promises for requests and downloads are created before the tap that causes them, because an
 * event that fires earlier would be missed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, hasFocus, holdBack, inFront, openApp, openOnNewPhone, tap, toast } from './browser'
import { phonePage, stored } from './signIn'

const settings = '/pagesUser/setting/setting'
/**
 * The random part gives each call a token of its own, so no two tests present the same one.
 */
const signedIn = () => ({ token: `sample copy ${crypto.randomUUID()}` })
/**
 * The click waits until the dialog is there, so callers need no wait of their own. A second open
 * dialog would make the locator ambiguous and fail the test.
 */
const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()

test('signing out closes all pages but the sign-in page, and clearing the cache signs out but stays on the settings page', async () => {
  const page = await openApp('/pages/mine/mine', signedIn())
  await tap(page, '设置')
  await tap(page, '退出登录')
  await page.waitForURL(`**${phonePage}`)
  // One remaining page means that the settings page and the one below it have left the document,
  // not just the view.
  expect([await page.locator('.page').count(), await stored(page, 'token')]).toEqual([1, null])

  // The 3000 characters lift the size shown beside the button into kilobytes. After clearing, the
  // same row has to show plain bytes.
  await openApp('/pages/mine/mine', { ...signedIn(), policyList: 'x'.repeat(3000) })
  await tap(page, '设置')
  await tap(page, /^清除缓存 ?\d+\.\d\dKB/)
  await answer(page, '确定')
  await toast(page, '缓存清理完成')
  await button(page, /^清除缓存 ?\d+B/).waitFor()
  // count() doesn't wait, so this relies on the line above: the row with the new size proves that
  // the settings page is still in front.
  expect(await button(page, '退出登录').count()).toBe(0)
  await tap(page, '返回')
  await inFront(page).getByText('欢迎来到Veqora').waitFor()
})

test('a version check that fails does not say that the app is up to date', async () => {
  const page = await openApp('/pages/mine/mine', signedIn())
  await page.route('**/web/upgrade?*', route => route.abort())
  await tap(page, '设置')
  await tap(page, /^版本更新/)
  await toast(page, '请检查网络连接后重试')
  // Without the route, the second check reaches the server and gets a real reply.
  await page.unrouteAll()
  await tap(page, /^版本更新/)
  await page.getByText('当前已经是最新版本，无需更新').waitFor()
})

test('a new version is offered once on the home page and always in the settings, and Android downloads it', async () => {
  const page = await openApp('/pages/mine/mine?device=android', signedIn())
  const url = new URL('/web/upgrade/Veqora.apk', page.url()).href
  // Counts from here on. A check that the app made while it was opening came before the route and
  // is not included.
  let checks = 0
  await page.route('**/web/upgrade?*', route => {
    checks++
    return route.fulfill({ json: { code: 102, version: '1.1.0', notes: '更快', url } })
  })
  await tap(page, '首页')
  await inFront(page).getByText('v1.1.0').waitFor()
  expect(await stored(page, 'routeUrl')).not.toContain('upgrade')
  await page.goBack()
  await tap(page, '我的')
  await tap(page, '设置')
  await tap(page, /^版本更新 ?发现新版本/)
  await tap(page, '立即更新')
  // A refusal must leave the update page usable: the same button is tapped again and then leads to
  // the download.
  await answer(page, '拒绝')
  await toast(page, '更新失败，请稍后重试')
  await tap(page, '立即更新')
  const saved = page.waitForEvent('download')
  // The progress bar may be visible for a short time only, so waiting for it starts together with
  // the click that begins the download.
  await Promise.all([inFront(page).getByRole('progressbar').waitFor(), answer(page, '允许')])
  expect((await saved).suggestedFilename()).toBe('Veqora.apk')

  await tap(page, '退出登录')
  await page.waitForURL(`**${phonePage}`)
  await tap(page, '返回')
  // Waits until the home page has drawn its content again, so that the count below includes this
  // return.
  await inFront(page).getByRole('article').first().waitFor()
  expect(checks).toBe(3)
})

test('a double tap on "立即更新" does not answer the question that it opens, and "暂不更新" cancels the download', async () => {
  const page = await openApp('/pages/mine/mine?device=android', signedIn())
  const url = new URL('/web/upgrade/Veqora.apk', page.url()).href
  await page.route('**/web/upgrade?*', route => route.fulfill({ json: { code: 102, notes: '一\n二\n三', url } }))
  const release = await holdBack(page, url)
  await tap(page, '首页')
  // The second click lands after the dialog may have opened. Had it hit one of the dialog's
  // buttons, the answer below would find no dialog.
  await button(page, '立即更新').dblclick()
  const fetching = page.waitForRequest(url)
  await answer(page, '允许')
  await fetching
  const ended = page.waitForEvent('requestfailed', request => request.url() === url)
  await tap(page, '暂不更新')
  await ended
  release()
  // A download that the user cancels also ends as a failed request, but must not be reported as a
  // failed update.
  expect(await page.getByText('更新失败').count()).toBe(0)
})

test('the switch for choosing a monitoring group and the page that explains it change the same setting', async () => {
  const page = await openApp(settings, signedIn())
  await tap(page, '个性化设置')
  // A locator searches anew each time it is used, so it still finds the switch after the visit to
  // the other page.
  const group = inFront(page).getByRole('switch', { name: '监控时选择分组' })
  await group.click()
  await inFront(page).getByRole('switch', { name: '拨打电话后加入通讯录' }).click()
  expect([await stored(page, 'monitorGroup'), await stored(page, 'ADDRESS_BOOK_SHOW')]).toEqual(['true', 'false'])
  await tap(page, '查看功能说明')
  // With "checked: false" this matches the radio button only while it is not selected. The click
  // therefore also proves that the page took over the choice made with the switch.
  await inFront(page).getByRole('radio', { name: '快捷监控', checked: false }).click()
  await tap(page, '返回')
  await expect.poll(() => group.isChecked()).toBe(false)
})

test('the permissions page asks for each missing permission once on Android, but only shows their state on an iPhone', async () => {
  const held = (page: Page) => inFront(page).getByRole('button').filter({ hasText: '已允许访问' }).allInnerTexts()
  const address = '/pagesUser/privacyManage/privacyPower'
  const page = await openApp(`${address}?device=android`, { ...signedIn(), 'android.permission.CAMERA': 'granted' })
  // The camera is already granted in storage, so four questions remain. Allowing the first and
  // refusing three leaves the album and the camera as the permissions held.
  for (const choice of ['允许', '拒绝', '拒绝', '拒绝']) {
    await page.getByRole('alertdialog').waitFor()
    // On Android, a permission dialog causes this event. The app must not ask for the permissions again because of it.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    await answer(page, choice)
  }
  await expect.poll(() => held(page)).toEqual([expect.stringContaining('相册'), expect.stringContaining('相机')])
  expect(await page.getByRole('alertdialog').count()).toBe(0)

  await openApp(`${address}?device=ios`)
  await tap(page, /^位置权限 ?去设置/)
  await page.getByRole('switch', { name: '位置' }).click()
  await page.getByRole('button', { name: '返回应用' }).click()
  await expect.poll(() => held(page)).toEqual([expect.stringContaining('位置')])
})

test('the number of the customer service can be called, and saved in the contacts', async () => {
  const page = await openOnNewPhone('/pagesUser/contactUs/contactUs?device=android', signedIn())
  const saved = page.waitForEvent('download')
  await tap(page, /^客服电话/)
  // The test browser can't make phone calls: a click on a "tel:" link would block all further taps. The test writes the
  // link into the page's title instead.
  await page.evaluate(() => {
    // Keeps the browser's own click, which all elements other than "tel:" links still need, such
    // as the link that downloads the contact.
    const { click } = HTMLElement.prototype
    HTMLElement.prototype.click = function (this: HTMLAnchorElement) {
      if (this.protocol === 'tel:') document.title = this.href
      else click.call(this)
    }
  })
  for (const choice of ['允许', '确定', '允许']) await answer(page, choice)
  await toast(page, '添加成功')
  expect([await page.title(), (await saved).suggestedFilename()]).toEqual(['tel:400-000-0100', 'Veqora.vcf'])
})

test('the release notes of each version can be opened, and their pictures enlarged until a tap or the back button', async () => {
  const page = await openApp('/pagesUser/updateDescription/updateDescription', signedIn())
  const preview = page.getByRole('dialog', { name: '图片预览' })
  await button(page, '查看大图').first().click()
  await preview.getByText('1 / 4').waitFor()
  await hasFocus(preview)
  await page.goBack()
  await preview.waitFor({ state: 'detached' })
  await hasFocus(button(page, '查看大图').first())
  await tap(page, '历史更新')
  await tap(page, /0\.9\.0/)
  await inFront(page).getByRole('heading', { name: '高级搜索' }).waitFor()
  // Sends the event straight to the button, without scrolling or a check of what covers it. Index
  // 2 is the third button, hence "3 / 10".
  await button(page, '查看大图').nth(2).dispatchEvent('click')
  await preview.getByText('3 / 10').waitFor()
  // On a busy machine a tap can last so long that it counts as a long press, which doesn't close the picture.
  const tapPicture = async () => {
    // Taps only while the preview is open. A further tap would hit the page below it.
    if (await preview.count()) await page.touchscreen.tap(195, 420)
    return preview.count()
  }
  await expect.poll(tapPicture, { interval: 1000 }).toBe(0)
  await tap(page, '历史更新')
  await tap(page, /0\.8\.1/)
  await inFront(page).getByText('暂无数据～').waitFor()
})
