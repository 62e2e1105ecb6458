/*
 * Runs the app as the Android and iOS shells do and checks how it works with the phone's plugins.
 * openShell opens a page with prepared answers to plugin calls; called gives the arguments that
 * the app has passed, soon waits until they match, and emit sends an event from the native side.
 * The answers can be changed while the page runs, but a test must first wait for the call that
 * still needs the old one. Other tests read the generated project files, or measure where texts
 * and buttons lie beside an iPhone's clock and home indicator.
 */
import { readFileSync } from 'node:fs'
import { setTimeout } from 'node:timers/promises'
import type { Page } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { applyEdits } from '../../scripts/phones/edits.mjs'
import { notable } from '../../server/data/enterprises'
import { trademarks } from '../../server/data/intellect/trademarks'
import { button, inFront, openApp, standAt, tap, toast } from '../browser'
import { agree, atHome, phonePage, stored, type } from '../signIn'
import { swiftPackages, wantsBars } from './plugins'
import { askSample, folder, makePhones, openShell, sample } from './standIn'

const { full } = notable()
const profile = `/pagesFilter/detail/detail?pid=${full.pid}`
/**
 * The address of the picture is passed as JSON, so its quotation marks are part of the parameter.
 */
const preview = `/pagesFilter/imgPreview/imgPreview?imgurl=${encodeURIComponent('"/static/imgs/default.png"')}`
const site = (address: string) => `/pagesIntelle/appput/details?object=${encodeURIComponent(address)}`
/**
 * As the answer to a plugin call, an error makes that call fail.
 */
const refused = new Error('Refused')

const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()
/**
 * Sends the event by which a page learns that the user has returned to the app.
 */
const comeBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

/** An answer that a test can give later, by calling `give`. */
function later<Value>() {
  // The promise runs its callback at once, so "give" is set before the function returns. Every
  // call of "wait" gets the same promise, and only the first value given counts.
  let give!: (value: Value) => void
  const value = new Promise<Value>(resolve => (give = resolve))
  return { give, wait: () => value }
}

describe('the generated phone projects', () => {
  test.each([
    ['android/app/src/main/AndroidManifest.xml', 'activity data', 'android:scheme', 'veqora'],
    ['android/app/src/main/res/values/styles.xml', '[name="android:windowBackground"]', '', '@android:color/white'],
    ['ios/App/App/Info.plist', 'plist > dict > array > dict string', '', 'veqora'],
    ['ios/App/App/App.entitlements', 'key', '', 'com.apple.developer.applesignin'],
  ])('%s is valid XML with the expected value', async (file, selector, attribute, value) => {
    // The page itself doesn't matter. The test needs a browser for its XML parser.
    const page = await openApp('/static/icon.svg')
    const found = await page.evaluate(
      ([text, selector, attribute]) => {
        const parsed = new DOMParser().parseFromString(text, 'text/xml')
        // The parser doesn't throw on malformed XML but returns a document with a "parsererror"
        // element. Taking that element first makes its message show up in the failed comparison.
        const element = parsed.querySelector('parsererror') ?? parsed.querySelector(selector)
        return element?.getAttribute(attribute) ?? element?.textContent
      },
      [readFileSync(`${folder}/${file}`, 'utf8'), selector, attribute],
    )
    expect(found).toBe(value)
  })

  test("an iPhone's icon has no transparency", () => {
    // A PNG begins with 8 bytes of signature, then 4 for the length and 4 for the name of its
    // first chunk. The width therefore starts at byte 16, and after width, height and bit depth
    // the colour type follows at byte 25.
    const icon = readFileSync(`${folder}/ios/App/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png`)
    expect([icon.readUInt32BE(16), icon[25]]).toEqual([1024, 2]) // its width, and the colour type without alpha
  })

  // Xcode can't build the project if two of its packages need different versions of Capacitor.
  test('all Swift packages use the same version of Capacitor', () => {
    // Compares the first number of each version only: "7.1.0" and "7.4.2" both count as 7.
    const versions = [`${folder}/ios/App/CapApp-SPM`, ...swiftPackages(folder)].map(
      path => /capacitor-swift-pm\.git", \w+: "(\d+)/.exec(readFileSync(`${path}/Package.swift`, 'utf8'))?.[1],
    )
    // If no packages were found, the list would hold just the project's own entry, and the
    // comparison below would pass without comparing anything.
    expect(versions.length).toBeGreaterThan(1)
    expect(new Set(versions)).toEqual(new Set([versions[0]]))
  })

  test('an edit whose place is not found in its file throws an error', () => {
    expect(() => applyEdits(folder, [['ios/App/App/Info.plist', 'no such text', '']])).toThrow('no such text')
  })

  test('a release build without the required settings names the missing ones', async () => {
    // The command is expected to fail, and the error carries its output. The pattern also fixes
    // the order in which the settings are named, and includes VITE_API_BASE although it has a
    // value here.
    const { stderr } = await makePhones([], { VITE_API_BASE: 'http://example.com/api' }).catch(error => error)
    expect(stderr).toMatch(/VITE_API_BASE.*VITE_WEB_HOST.*APP_ID.*VITE_SIGNING_KEY.*VITE_PASSWORD_KEY/)
  })
})

// Every test in this group runs once for each platform. Where the two differ, isIphone selects the
// expected result.
describe.each(['android', 'ios'] as const)('on %s', platform => {
  const isIphone = platform === 'ios'

  test('a user signs in, searches a Chinese name and opens a profile', async () => {
    const { page, called, soon } = await openShell(platform, '/', { storage: { privacyConsent: true } })
    await tap(page, '登录/注册')
    await type(page, '请输入手机号', '13800000001')
    expect(await page.getByText('一键登录').count()).toBe(0)
    await agree(page)
    await tap(page, '获取验证码')
    await inFront(page).getByText('验证码已发送至').waitFor()
    await inFront(page).getByLabel('验证码').fill('1234')
    await atHome(page)
    await soon('ScreenOrientation.lock').toEqual([{ orientation: 'portrait' }])
    // Only the path is replaced, so the page stays on the origin that the shell uses.
    await page.goto(new URL('/pagesQuery/queryList/queryList', page.url()).href)
    await inFront(page).getByLabel('关键字').fill('云屿科技集团')
    await tap(page, full.name)
    await inFront(page).getByRole('heading', { name: full.name }).first().waitFor()
    // The first three letters of the platform are part of the id: "vqr-app-and-device-1" on
    // Android and "vqr-app-ios-device-1" on an iPhone.
    expect(called('CapacitorHttp.request').at(-1)!.headers.cid).toBe(`vqr-app-${platform.slice(0, 3)}-device-1`)
  })

  test('a POST that is never answered ends on the error page', async () => {
    // Requests that end in "/search" get a promise that nobody can fulfil, because its "give" is
    // dropped. All others are answered as usual.
    const { page, soon } = await openShell(platform, '/pagesQuery/queryList/queryList', {
      answers: {
        'CapacitorHttp.request': asked => (asked.url.endsWith('/search') ? later().wait() : askSample(asked)),
      },
      // The simulated clock has to be in place before the app loads, so that the app's timers run
      // on it.
      before: page => page.clock.install(),
    })
    await inFront(page).getByLabel('关键字').fill('云屿')
    // The request must be on its way before the clock jumps. A time limit that starts after the
    // jump would not run out.
    await soon('CapacitorHttp.request').toContainEqual(
      expect.objectContaining({ url: expect.stringMatching(/search$/) }),
    )
    await page.clock.fastForward(60_000)
    await inFront(page).getByText('获取数据失败').waitFor()
  })

  test('a feedback picture uploads, and a PDF opens', async () => {
    const { page } = await openShell(platform, '/pagesUser/feedback/submitFree')
    await inFront(page).locator('input[type=file]').setInputFiles('public/static/imgs/default.png')
    await inFront(page).locator('.van-uploader__preview-delete').waitFor()
    // The uploader covers a picture with a mask while it uploads and after it has failed. A
    // preview without the mask is a finished upload.
    expect(await inFront(page).locator('.van-uploader__mask').count()).toBe(0)

    await page.goto(new URL(`/pagesIntelle/appbrand/detail?id=${trademarks.of(full)[0].id}`, page.url()).href)
    await tap(page, /商标注册公告/)
    await inFront(page).getByText('1 / 12').waitFor()
  })

  test('a picture can be saved and shared, and a failure shows a message, but a cancelled share does not', async () => {
    // An album that already exists must not prevent saving, and a cancelled share counts as the
    // user's decision, not as a failure.
    const { page, answers, called, soon } = await openShell(platform, preview, {
      answers: { 'Media.createAlbum': new Error('Album already exists'), 'Share.share': new Error('Share canceled') },
    })
    const data = readFileSync('public/static/imgs/default.png', 'base64')
    await tap(page, '分享')
    await tap(page, '微信')
    await soon('Share.share').toEqual([
      { title: '长图', files: [expect.stringMatching(/cache\/veqora\/[\d-]+\.png$/)] },
    ])
    // The file has to hold exactly the bytes of the original picture, and lies in the cache
    // folder, which the app can clear later.
    expect(called('Filesystem.writeFile')).toMatchObject([{ data, directory: 'CACHE' }])
    await tap(page, '关闭')
    await tap(page, '保存')
    await toast(page, '保存成功！')
    // By now the cancelled share has long returned, since a picture was saved after it. A message
    // about it would be on the page.
    expect(await page.getByText('分享失败').count()).toBe(0)
    expect(called('Media.savePhoto')).toEqual([
      { path: `data:image/png;base64,${data}`, albumIdentifier: isIphone ? undefined : '/media/Veqora' },
    ])

    // From here on the same two calls fail for a real reason, and each has to show its message.
    Object.assign(answers, { 'Media.savePhoto': refused, 'Share.share': refused })
    await tap(page, '保存')
    await toast(page, '保存失败！')
    await tap(page, '分享')
    await tap(page, '微信')
    await toast(page, '分享失败')
  })

  test('an attachment is downloaded under a safe file name and opened, and clearing the cache deletes the folder for it', async () => {
    // The extension contains a path and a hyphen on purpose. The expected file name keeps its
    // letters only: "../P-DF" becomes "PDF", and the file stays in the app's folder.
    const attachment = { attachmentName: '申报表', attachmentUrl: 'https://example.com/a', extension: '../P-DF' }
    const { page, answers, called, soon } = await openShell(platform, '/', {
      before: page =>
        page.route('**/*selectDetailById*', route =>
          route.fulfill({ json: { code: '0000', data: { name: '通知', attachments: [attachment] } } }),
        ),
    })
    await inFront(page).getByRole('article').last().click()
    await tap(page, '申报表')
    // One matcher serves both checks below, for the file that is downloaded and the file that is
    // opened.
    const path = expect.stringMatching(/^file:\/\/\/cache\/veqora\/[\d-]+\.PDF$/)
    await soon('FileOpener.open').toEqual([{ filePath: path }])
    expect(called('FileTransfer.downloadFile')).toMatchObject([{ url: attachment.attachmentUrl, path }])
    answers['FileTransfer.downloadFile'] = refused
    await tap(page, '申报表')
    await toast(page, '打开文档失败,请联系管理员处理')

    // One and two mebibytes make 3 MB. The pattern leaves the last digit open for whatever else
    // the app counts.
    answers['Filesystem.readdir'] = { files: [{ size: 2 ** 20 }, { size: 2 ** 21 }] }
    await page.goto(new URL('/pagesUser/setting/setting', page.url()).href)
    await tap(page, /^清除缓存 ?3\.0\dMB/)
    // Once the folder is deleted, it can't be listed any more. The row must then show a size in
    // bytes instead of an error.
    answers['Filesystem.readdir'] = refused
    await answer(page, '确定')
    await button(page, /^清除缓存 ?\d+B/).waitFor()
    expect(called('Filesystem.rmdir')).toEqual([{ directory: 'CACHE', path: 'veqora', recursive: true }])
  })

  test('a profile can call a number, save it in the contacts, copy the invoice title and open the map', async () => {
    const { page, answers, called, soon } = await openShell(platform, profile, {
      answers: { 'Contacts.requestPermissions': { contacts: 'denied' } },
    })
    // The label of the button is the phone number itself, which is compared with the link and the
    // contact further down.
    const phone = button(page, /^\d{8,}$/).first()
    const number = await phone.innerText()
    await phone.click()
    await answer(page, '确定')
    // The call goes ahead although access to the contacts is denied. The app then offers to open
    // the phone's settings.
    await answer(page, '去设置')
    await soon('NativeSettings.open').toEqual([{ optionAndroid: 'application_details', optionIOS: 'app' }])

    // On an iPhone, access to a part of the contacts is enough to add a new one.
    answers['Contacts.requestPermissions'] = { contacts: isIphone ? 'limited' : 'granted' }
    await phone.click()
    await answer(page, '确定')
    await soon('Contacts.createContact').toEqual([
      { contact: { name: { given: full.name }, phones: [{ type: 'mobile', number }] } },
    ])

    await inFront(page)
      .getByRole('button', { name: /杭州.*号/ })
      .first()
      .click()
    // Two calls and one map make three. The map comes last, so the list is complete when this
    // passes.
    await soon('System.open').toHaveLength(3)
    expect(called('System.open')).toEqual([
      `tel:${number}`,
      `tel:${number}`,
      expect.stringMatching(isIphone ? /^maps:\/\/\?ll=[\d.]+,[\d.]+&q=%/ : /^geo:[\d.]+,[\d.]+\?q=/),
    ])

    await tap(page, '发票抬头')
    await tap(page, '全部复制')
    await toast(page, '成功复制全部开票信息')
    expect(called('Clipboard.write')).toEqual([{ string: expect.stringContaining(full.name) }])
  })

  test("an invitation code on the clipboard fills its field, and a clipboard that can't be read does no harm", async () => {
    const address = '/pagesUser/publicize/invitationCode?promotionSource=0&dateLimitStatus=0'
    const { page, answers, soon } = await openShell(platform, address, { answers: { 'Clipboard.read': refused } })
    // Waits for the failed reading of the clipboard. If the answer changed earlier, the first
    // attempt could already succeed and the failure would go untested.
    await soon('Clipboard.read').toHaveLength(1)
    // The code is surrounded by other text, from which the app has to pick it out.
    answers['Clipboard.read'] = { type: 'text/plain', value: '我的邀请码 AB12CD34EF56GH78IJ90' }
    await comeBack(page)
    await expect.poll(() => inFront(page).getByRole('textbox').inputValue()).toMatch(/^AB12CD/)
  })

  test('the permissions page shows what the phone has granted, and never the microphone', async () => {
    const { page, answers } = await openShell(platform, '/pagesUser/privacyManage/privacyPower', {
      answers: {
        'Camera.checkPermissions': { camera: 'granted', photos: isIphone ? 'limited' : 'granted' },
        'Contacts.checkPermissions': { contacts: 'denied' },
        'Contacts.requestPermissions': { contacts: 'denied' },
        'Geolocation.checkPermissions': { location: 'prompt', coarseLocation: isIphone ? 'prompt' : 'granted' },
      },
    })
    // Reduces each granted row to the word before "权限", so that "相机权限 已允许访问" becomes "相机". The
    // joined names are compared as a whole, which also reveals a row that should not be there,
    // such as one for the microphone.
    const held = async () =>
      (await button(page, /已允许访问/).allInnerTexts()).map(text => text.split('权限')[0].trim()).join()
    // On an iPhone, "limited" access to the photos does not count as granted, so "相册" is missing
    // there.
    await expect.poll(held).toBe(isIphone ? '相机,位置' : '相册,相机,位置')
    answers['Geolocation.checkPermissions'] = new Error('Location services are not enabled')
    // Each attempt reports the user's return again, which makes the page check the permissions
    // anew. The error has to count as a permission not granted.
    await expect.poll(() => comeBack(page).then(held)).toBe(isIphone ? '相机' : '相册,相机')
  })

  test('the map takes its position from the plugin only on an iPhone, and says so if the position is not available', async () => {
    // The plugin reports a place in Shanghai and the web view one in Hangzhou, so the city on the
    // page tells which of them the app has used.
    const { page, answers, called } = await openShell(
      platform,
      '/pagesScenario/vicinityEnterprise/vicinityEnterpriseApp',
      {
        answers: {
          'Geolocation.checkPermissions': { location: 'granted', coarseLocation: 'granted' },
          'Geolocation.getCurrentPosition': { coords: { latitude: 31.2304, longitude: 121.4737 } },
        },
        before: page => standAt(page, { latitude: 30.2108, longitude: 120.2073 }),
      },
    )
    await inFront(page)
      .getByText(isIphone ? /距您.*上海市/ : /距您.*杭州市/)
      .first()
      .waitFor()
    expect(called('Geolocation.getCurrentPosition')).toHaveLength(isIphone ? 1 : 0)

    const off = new Error('Location services are not enabled')
    for (const method of ['checkPermissions', 'requestPermissions', 'getCurrentPosition'])
      answers[`Geolocation.${method}`] = off
    // On Android, the app gets the position from the web view, not from the plugin. So the web view has to fail, too.
    if (!isIphone) await standAt(page, null)
    await page.reload()
    await page.getByText('定位获取失败，是否重新获取').waitFor()
    // Without a position, and after the user declines to try again, the map starts in Hefei.
    await answer(page, '取消')
    await inFront(page)
      .getByText(/距您.*合肥市/)
      .first()
      .waitFor()
    // The list of calls survives the reload: on an iPhone it holds one call from before and one
    // from after it.
    expect(called('Geolocation.getCurrentPosition')).toHaveLength(isIphone ? 2 : 0)
  })

  test('the row for notifications shows whether the phone allows them, and opens its settings or its permission dialog', async () => {
    const { page, answers, called, soon } = await openShell(platform, '/pagesUser/notifySet/notifySet', {
      answers: { 'LocalNotifications.checkPermissions': { display: 'prompt' } },
    })
    // Grants the permission from now on and returns the new state. It can therefore serve as the
    // answer to the permission dialog, and be called directly to play a change in the phone's
    // settings.
    const allow = () => (answers['LocalNotifications.checkPermissions'] = { display: 'granted' })
    answers['LocalNotifications.requestPermissions'] = allow
    await tap(page, /未开启/)
    // Android's settings are a separate screen, from which the user has to come back before the
    // app checks again. On an iPhone, the dialog gives the result directly.
    if (!isIphone) {
      await soon('NativeSettings.open').toMatchObject([{ optionAndroid: 'app_notification' }])
      allow()
      await comeBack(page)
    }
    await button(page, /已开启/).waitFor()
    expect(called('LocalNotifications.requestPermissions')).toHaveLength(isIphone ? 1 : 0)
    expect(called('NativeSettings.open')).toHaveLength(isIphone ? 0 : 1)
  })

  test("other websites open in a browser of their own, and only the app's own sites inside a page", async () => {
    // The host begins with "localhost" but is a different one, so comparing only the beginning of
    // the address would take it for the app's own.
    const { page, soon } = await openShell(platform, site('https://localhost.example.com/'))
    await tap(page, '打开网页')
    await soon('Browser.open').toEqual([{ url: 'https://localhost.example.com/' }])
    // The main frame is the only one, so the website was not embedded as well.
    expect(page.frames()).toHaveLength(1)
    await page.goto(new URL(site(`${sample}/web/site`), page.url()).href)
    await inFront(page).locator('iframe').waitFor()
  })

  test('a link from the partner that starts the app signs the user in, and other links do nothing', async () => {
    const { page, calls, called, emit } = await openShell(platform, '/', {
      storage: { privacyConsent: true },
      link: 'veqora://pages/fromTarvik/fromTarvik?addressType=2&token=partner',
    })
    await atHome(page)
    expect(await stored(page, 'addressType')).toBe('"2"')
    // Neither address may be followed. The second begins like the permitted one, but its ".."
    // parts lead to another page.
    for (const place of ['pagesUser/setting/setting', 'pages/fromTarvik/fromTarvik/../../mine/mine'])
      await emit('appUrlOpen', { url: `veqora://${place}?token=partner` })
    await tap(page, '我的')
    await page.waitForURL('**/pages/mine/mine')
    // The home page and the one just opened. A page opened by one of the two links would add to
    // this number.
    expect(await page.locator('.page').count()).toBe(2)
    // The single request comes from the link that started the app. The later links must not send
    // their token to the server.
    expect(called('CapacitorHttp.request').filter(({ url }) => url.includes('tarvik'))).toHaveLength(1)
    // The token must not appear in what the app writes to the console either.
    expect(JSON.stringify(calls.filter(call => call.pluginId === 'Console'))).not.toContain('partner')
  })

  test('a chart can turn the screen to landscape, and losing the network opens the error page', async () => {
    const { page, soon, emit, answers } = await openShell(
      platform,
      `/pagesFilter/charts/index?pid=${full.pid}&code=equityPenetrate`,
    )
    // Android reports this for a working network on which its own connectivity check is blocked.
    await emit('networkStatusChange', { connected: false, connectionType: 'wifi' })
    // This button belongs to the chart, so finding it shows that the report above did not open the
    // error page.
    await tap(page, '横屏')
    await soon('ScreenOrientation.lock').toContainEqual({ orientation: 'landscape' })
    // Changed before the event, so that the app gets the same answer if it asks for the state
    // itself.
    answers['Network.getStatus'] = { connected: false, connectionType: 'none' }
    await emit('networkStatusChange', { connected: false, connectionType: 'none' })
    await page.waitForURL('**/noNetwork*')
  })
})

test('links in an article open websites, but neither pages of the app itself nor an installer package', async () => {
  const partners = 'https://localhost/pages/fromTarvik/fromTarvik?addressType=2&token=partner'
  // The second address differs from the app's own in its capital letters and its port, and must
  // still be recognised. Only the last one is another website.
  const addresses = [partners, 'https://LocalHost:8100/_capacitor_file_/data/secret.html', `${sample}/web/site`]
  const content = addresses.map((href, index) => `<p><a href="${href}">链接${index}</a></p>`).join('')
  // Without its dot, the extension reads "APK". A check before such characters are removed would
  // miss it.
  const attachments = [{ attachmentName: '申报工具', attachmentUrl: 'https://example.com/a', extension: 'A.PK' }]
  const data = { name: '通知', content, url: partners, attachments }
  const { page, soon, called } = await openShell('android', '/', {
    before: page => page.route('**/*selectDetailById*', route => route.fulfill({ json: { code: '0000', data } })),
  })
  await inFront(page).getByRole('article').last().click()
  for (const index of addresses.keys()) await inFront(page).getByText(`链接${index}`).click()
  // The permitted link is clicked last, so an address opened by one of the others would be in this
  // list too.
  await soon('System.open').toEqual([`${sample}/web/site`])
  expect(await button(page, partners).count()).toBe(0)
  await tap(page, '申报工具')
  await toast(page, '打开文档失败,请联系管理员处理')
  // The attachment has to be refused before anything is downloaded, not just before it is opened.
  expect(called('FileTransfer.downloadFile')).toEqual([])
})

test('on Android the page does not ask to extend behind the system bars', async () => {
  const { page } = await openShell('android', '/')
  // Makes sure that the app has drawn its page before the script examines it.
  await button(page, '扫一扫').waitFor()
  expect(await page.evaluate(wantsBars)).toBe(false)
})

/** Simulates an iPhone, whose status bar and home indicator lie over the page. */
async function playBars(page: Page) {
  // Makes every feature query from a script succeed. As an init script it runs before the app's
  // own code, which could otherwise ask too early.
  await page.addInitScript('CSS.supports = () => true')
  const session = await page.context().newCDPSession(page)
  // Sets the insets that the page's style sheets read, with the heights declared below.
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: clock, bottom: indicator } })
}
/**
 * This and the next constant stand below the function that uses them. That works because it is
 * first called when the tests run, after the whole module has been evaluated.
 */
const clock = 47
const indicator = 34

/** The texts of the page that overlap with the phone's clock. */
const textsAtClock = (page: Page) =>
  inFront(page).evaluate(
    (front, clock) =>
      [...front.querySelectorAll('*')]
        .filter(element => {
          // Runs inside the browser, where the module's constants don't exist, so "clock" is
          // passed in as an argument. Elements with children are skipped, because their texts are
          // examined at the innermost element.
          const { left, right, top, bottom } = element.getBoundingClientRect()
          if (element.childElementCount || !element.textContent || top >= clock || bottom <= 0) return false
          // Tests the middle of the part that lies within the clock's strip. For a text from -10
          // to 20 this is (0 + 20) / 2 = 10. If something else is on top at that point, such as a
          // title bar, the text is hidden and doesn't count.
          const seen = document.elementFromPoint((left + right) / 2, (Math.max(top, 0) + Math.min(bottom, clock)) / 2)
          return seen === element
        })
        .map(element => element.textContent),
    clock,
  )

test.each([
  [profile, '发票抬头'],
  ['/pagesUser/userCollect/basicInfo', '行业'],
  ['/pagesLogin/privacyAgreement/privacyAgreement', '账号信息'],
])('on an iPhone no text of %s overlaps with the clock in the status bar', async (address, shown) => {
  const { page } = await openShell('ios', address, { before: playBars })
  await inFront(page).getByText(shown).first().waitFor()
  expect(await page.evaluate(wantsBars)).toBe(true)
  // Scrolls to several depths, since a text that starts below the clock may move under it.
  for (const way of [0, 30, 150, 300]) {
    await inFront(page)
      .locator('.page-scroller')
      .evaluate((scroller, way) => scroller.scrollTo(0, way), way)
    expect(await textsAtClock(page)).toEqual([])
  }
})

test.each([
  ['a list', '/pagesUser/feedback/myFeedback', '没有更多了'],
  ['a bar that sticks to the foot', '/pagesUser/feedback/submitFree', '提交反馈'],
  ['a fixed bar', profile, '工具'],
  ['a page as high as the screen', '/pagesFilter/filter/filter', '重置'],
])('on an iPhone %s ends right above the home indicator', async (_, address, last) => {
  const { page } = await openShell('ios', address, { before: playBars })
  await button(page, last).waitFor()
  await inFront(page)
    .locator('.page-scroller')
    .evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))
  const { y, height } = (await button(page, last).boundingBox())!
  // The space between the lower edge of the element and the edge of the screen.
  const room = page.viewportSize()!.height - y - height
  // With an indicator of 34, the space has to be between 33 and 44: the element must not reach
  // into the indicator, apart from a pixel for rounding, nor float far above it.
  expect(room).toBeGreaterThan(indicator - 1)
  expect(room).toBeLessThan(indicator + 10)
})

test('Android explains the camera permission while it asks for it, and the back button closes pages and then the app', async () => {
  // Holds back the user's answer to the permission dialog, so that the explanation can be observed
  // while the question is open.
  const question = later<object>()
  const { page, emit, soon, called } = await openShell('android', '/', {
    answers: { 'Camera.checkPermissions': { camera: 'prompt' }, 'Camera.requestPermissions': question.wait },
    // On a slow phone, the user can tap before the app has loaded its explanations.
    before: page => page.route('**/*.js', route => setTimeout(120).then(() => route.fallback())),
  })
  await tap(page, '扫一扫')
  const card = page.getByText('正在获取相机拍照功能')
  await card.waitFor()
  // In this state the permission is still missing, so the app has to treat it like a refusal.
  question.give({ camera: 'prompt-with-rationale' })
  await toast(page, '未获得授权，无法扫一扫')
  // The explanation disappears with the answer, and the app has asked once, for the camera alone.
  expect([await card.count(), called('Camera.requestPermissions')]).toEqual([0, [{ permissions: ['camera'] }]])

  await inFront(page).getByRole('article').last().click()
  await page.waitForURL('**/pagesIndex/**')
  await emit('backButton')
  await page.waitForURL('**/pages/index/index')
  // The first press of the back button went back to the home page. Only the second, with no page
  // left to close, may leave the app.
  expect(called('App.minimizeApp')).toEqual([])
  await emit('backButton')
  await soon('App.minimizeApp').toHaveLength(1)
})

test('Android shows the progress of an update and opens the installer, and offers it again when the user comes back', async () => {
  const url = 'https://example.com/Veqora.apk'
  // Keeps the download unfinished until the progress has been checked.
  const download = later<object>()
  const { page, emit, soon } = await openShell('android', '/', {
    answers: { 'FileTransfer.downloadFile': download.wait },
    // The question mark is encoded in this pattern, because the address is matched as a part of
    // another one.
    before: page => page.route('**/*upgrade%3F*', route => route.fulfill({ json: { code: 102, notes: '更快', url } })),
  })
  await tap(page, '立即更新')
  await soon('FileTransfer.downloadFile').toMatchObject([{ url, progress: true }])
  // 40 of 100 bytes give the 40 percent expected below. The event carries the address of the
  // download that it belongs to.
  await emit('progress', { url, bytes: 40, contentLength: 100 })
  await inFront(page).locator('[aria-valuenow="40"]').waitFor()
  download.give({})
  const installer = {
    filePath: expect.stringMatching(/\.apk$/),
    contentType: 'application/vnd.android.package-archive',
  }
  await soon('FileOpener.open').toEqual([installer])
  await page.waitForURL('**/pages/index/index')
  // Returning to the app may mean that the user left the installer without installing, so the app
  // asks and opens the file again.
  await comeBack(page)
  await answer(page, '确定')
  await soon('FileOpener.open').toEqual([installer, installer])
})

test.each([
  ['Authorized', 'id-1'],
  ['Denied', undefined],
])(
  'an iPhone can sign in with Apple, and its advertising id is used only if this is allowed (%s)',
  async (status, deviceOnlyId) => {
    // When tracking is denied, the plugin still returns an id. The app must go by the status and
    // store none.
    const { page, answers, soon } = await openShell('ios', phonePage, {
      storage: {},
      answers: {
        'AdvertisingId.getAdvertisingId': { id: deviceOnlyId ?? '0000', status },
        'SignInWithApple.authorize': refused,
      },
    })
    await agree(page)
    await tap(page, '通过Apple登录')
    // Waits until the first attempt has received its refusal. The second attempt then shows that
    // the button still works after a failure.
    await soon('SignInWithApple.authorize').toHaveLength(1)
    answers['SignInWithApple.authorize'] = { response: { identityToken: 'token-1' } }
    await tap(page, '通过Apple登录')
    // The list has to hold exactly one request, so the failed attempt has sent nothing to the
    // server.
    await soon('CapacitorHttp.request').toMatchObject([{ data: expect.stringContaining('"token":"token-1"') }])
    expect(JSON.parse((await stored(page, 'deviceInfo'))!).deviceOnlyId).toBe(deviceOnlyId)
  },
)
