/*
 * Runs the home page in a browser and checks what the user sees when signed out, when requests
 * fail, come late or carry odd data, and after a restart. Most tests open the app with some stored
 * values, then steer the network with route handlers and look at rows, toasts and addresses. A
 * test whose first requests already have to fail or wait takes a blankPage, sets up its routes
 * there and only then calls openApp, which goes on in that same page. Reloading stands for a
 * restart: storage and routes survive it, so what shows while the server is silent comes from the
 * cache.
 */
import type { Page } from 'playwright-core'
import { encode } from 'uqr'
import { expect, test } from 'vitest'
import { blankPage, holdBack, inFront, openApp, rows, tap, toast, touch } from './browser'

const signedIn = { token: 'sample' }
const scroller = (page: Page) => inFront(page).locator('.page-scroller')
/**
 * Scrolls to the end as it is at this moment. Rows that load afterwards move the end further down,
 * so a caller has to wait for them and call this again to load the next batch.
 */
const toEnd = (page: Page) => scroller(page).evaluate(element => element.scrollTo(0, element.scrollHeight))

/**
 * Makes the pull-to-refresh gesture through the Chrome DevTools protocol, so it works only in
 * Chromium. The finger goes down at y = 400 and moves in ten steps of 20 px to 600. It is lifted
 * only once the page shows "释放刷新", so that the page has handled the moves before the touch ends.
 */
async function pullDown(page: Page) {
  const session = await page.context().newCDPSession(page)
  // Called without a y, this sends an empty list of touch points, which is what the protocol
  // demands for touchEnd.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map(y => ({ x: 200, y })) })
  await touch('touchStart', 400)
  for (let y = 420; y <= 600; y += 20) await touch('touchMove', y)
  await inFront(page).getByText('释放刷新').waitFor()
  await touch('touchEnd')
}

test('without a sign-in the home page shows all its content, but its buttons lead to the sign-in', async () => {
  const page = await openApp()
  const home = inFront(page)
  // nth counts from 0, so this waits for the tenth policy and fails if fewer than ten come.
  await rows(page).nth(9).waitFor()
  await home.getByRole('button', { name: '附近企业' }).waitFor()
  await home.getByRole('button', { name: '申报季：政策一键直达' }).waitFor()
  await home.getByRole('button', { name: '扫一扫' }).click()
  await toast(page, '请先登录')
  // The regular expressions stand for buttons whose names vary with the data, and first() picks
  // one where several match.
  for (const name of ['高级搜索', '全部', /^请输入企业名称/, /有限公司$/, /申报工作的通知$/]) {
    await home.getByRole('button', { name }).first().click()
    await page.waitForURL('**/pagesLogin/phoneLogin/phoneLogin')
    await page.goBack()
    // The home page has to be back in front before the next round, or the click would look for its
    // button on the page that is being left.
    await home.getByRole('button', { name: '登录/注册' }).waitFor()
  }
  expect(await page.evaluate(() => localStorage.getItem('used'))).toBeNull()
})

test('the search page opens with the kind of search that was chosen on the home page', async () => {
  const page = await openApp('/', signedIn)
  const home = inFront(page)
  for (const [name, placeholder, active] of [
    ['查政策', '请输入政策关键词、组织部门、地域等', 1],
    ['查风险', '请输入企业名、人名、案号、案件名称等', 2],
    ['查企业', '请输入企业名、人名、品牌、地址等', 0],
  ] as const) {
    // The exact match keeps a longer button name that merely contains this one from being found as
    // well.
    await home.getByRole('button', { name, exact: true }).click()
    await home.getByRole('button', { name: placeholder }).click()
    await page.waitForURL(`**/pagesQuery/queryList/queryList?active=${active}`)
    await page.goBack()
  }
})

test('policies that failed to load are requested again by "加载更多", and none is missing or listed twice', async () => {
  const page = await openApp('/', signedIn)
  await rows(page).nth(9).waitFor()
  await touch(page)
  // The first ten policies have loaded by now, so only the request for the next batch fails.
  await page.route('**/selectLatestPolicyList', route => route.abort())
  await toEnd(page)
  await inFront(page).getByText('获取数据失败').waitFor()
  await page.unroute('**/selectLatestPolicyList')
  // This step back dismisses the failure message and does not leave the home page, where the next
  // line still finds its button.
  await page.goBack()
  await inFront(page).getByRole('button', { name: '加载更多' }).click()
  // Waits for row 20, then 30, then 40, and scrolls to the end after each, which requests the next
  // ten and at last the remaining five. The rows need only be attached, as they may lie outside
  // the visible part.
  for (let shown = 20; shown <= 40; shown += 10) {
    await rows(page)
      .nth(shown - 1)
      .waitFor({ state: 'attached' })
    await toEnd(page)
  }
  await inFront(page).getByText('没有更多了').waitFor()
  const names = await rows(page).getByRole('heading').allTextContents()
  expect(names.length).toBe(45)
  // The stored value is a JSON string that itself contains JSON, hence the two calls of parse. Of
  // the 45 policies loaded, only ten are kept for the next start.
  const kept = await page.evaluate(() => JSON.parse(JSON.parse(localStorage.getItem('policyList')!)).length as number)
  expect(kept).toBe(10)
})

test('after a restart the collected policies have their stars even before a response comes', async () => {
  const page = await openApp('/', { token: 'sample copy stars at home' })
  // "收藏" is also a part of "取消收藏", so without the exact match the stars of collected policies
  // would be found among the others.
  const stars = (name: string) => rows(page).getByRole('button', { name, exact: true })
  await expect.poll(() => stars('取消收藏').count()).toBe(3)
  await stars('收藏').first().click()
  await toast(page, '收藏成功')
  // The response is never released in this test. The fourth star after the reload can therefore
  // not come from the list that the server sends.
  await holdBack(page, '**/selectLatestPolicyList')
  await page.reload()
  await expect.poll(() => stars('取消收藏').count()).toBe(4)
})

test('the policies stay on screen when a refresh fails, and show after a restart without the server', async () => {
  const page = await openApp('/', signedIn)
  await rows(page).nth(9).waitFor()
  await touch(page)
  await page.route('**/api/**', route => route.abort())
  await pullDown(page)
  await inFront(page).getByText('获取数据失败').waitFor()
  await page.goBack()
  // The rows are counted only after the refresh has ended, because a list emptied by the failure
  // would otherwise go unnoticed.
  await inFront(page).getByText('正在刷新...').waitFor({ state: 'hidden' })
  expect(await rows(page).count()).toBe(10)
  // The route that aborts all API requests is still in force after the reload, so the ten rows
  // below have to come from storage.
  await page.reload()
  await inFront(page).getByText('获取数据失败').waitFor()
  await touch(page)
  await page.goBack()
  await inFront(page).getByRole('button', { name: '申报季：政策一键直达' }).waitFor()
  expect(await rows(page).count()).toBe(10)
})

test('if the banners, the hot searches or the device report fail, the home page opens without an error or a toast', async () => {
  const page = await blankPage()
  // Holding back the policies fixes the order: the three other requests fail first, and the rows
  // that come afterwards show that the page kept working.
  const release = await holdBack(page, '**/selectLatestPolicyList')
  const ornaments = ['getClientOperaBannerList', 'hotSearchRankingsHour', 'updateUserDevicesInfo']
  for (const path of ornaments) await page.route(`**/${path}`, route => route.abort())
  // The listeners must exist before the app opens, since a request that failed earlier would be
  // missed and the wait would never end.
  const lost = ornaments.map(path => page.waitForEvent('requestfailed', request => request.url().endsWith(path)))
  await openApp('/', signedIn)
  await Promise.all(lost)
  release()
  await rows(page).nth(9).waitFor()
  // Comparing both values at once shows the path and the toasts together if the test fails. The
  // path proves that no error page took over.
  expect([new URL(page.url()).pathname, await page.evaluate(() => window.toasts)]).toEqual(['/pages/index/index', []])
})

test('while no request gets through, the retry on the error page leads to the home page, where all can be retried', async () => {
  const page = await blankPage()
  await page.route('**/api/**', route => route.abort())
  await openApp('/', signedIn)
  await tap(page, '重新尝试')
  await toast(page, '请检查网络连接后重试')
  await inFront(page).getByRole('button', { name: '我的' }).waitFor()
  // Requests work again only from here on, so the retry on the error page led to the home page
  // while they were still failing.
  await page.unroute('**/api/**')
  await inFront(page).getByRole('button', { name: '点击重试' }).click()
  await rows(page).nth(9).waitFor()
})

test('damaged cached data do not keep the app from starting', async () => {
  // The values are damaged in different ways: '{"a' and '[' are cut off and make JSON.parse throw,
  // while 'null' parses well but yields no object or list to read from.
  const page = await openApp('/', { policyList: null, bannerList: '{"a', hotSearchList: '[', syicon: 'null' })
  await rows(page).nth(9).waitFor()
  await inFront(page).getByRole('button', { name: '附近企业' }).waitFor()
})

test('collecting a policy shows on every page, and is undone if the server refuses', async () => {
  const page = await openApp('/', { token: 'sample 13900000001' }) // only this test changes its collection
  const star = (name: string, index: number) => rows(page).nth(index).getByRole('button', { name, exact: true })
  await star('收藏', 0).click()
  await toast(page, '收藏成功，可在个人中心查看')
  await inFront(page).getByRole('button', { name: '我的' }).click()
  // The count is 1 only if this account had nothing collected when the test began.
  await inFront(page).getByRole('button', { name: '1 收藏' }).waitFor()
  await inFront(page).getByRole('button', { name: '首页' }).click()
  await star('收藏', 3).click()
  await toast(page, '该政策暂不支持收藏')
  // After the refusal the star must be called "收藏" again, which shows that the change was taken
  // back.
  await star('收藏', 3).waitFor()

  // The policy collected from the list is now released on its own page, and the list must show
  // that after the step back.
  await rows(page).first().getByRole('heading').getByRole('button').click()
  await inFront(page).getByRole('button', { name: '已收藏' }).click()
  await toast(page, '已取消收藏')
  await page.goBack()
  await star('收藏', 0).waitFor()
})

test('a policy that is collected while the list is loading stays collected when the response comes', async () => {
  const page = await openApp('/', { token: 'sample copy star' })
  const policies = '**/selectLatestPolicyList'
  await rows(page).first().waitFor()
  // The wait is set up before the reload, so the response can't slip past. It records the list as
  // it was before the policy was collected.
  const answer = page.waitForResponse(policies).then(response => response.json())
  await page.reload()
  const before = await answer
  await page.route(policies, route => route.fulfill({ json: before }))
  // Playwright tries the route added last first. holdBack must therefore come after the fixed
  // answer, or that answer would be given at once and nothing would be loading during the tap.
  const release = await holdBack(page, policies)
  await page.reload()
  await rows(page).first().getByRole('button', { name: '收藏', exact: true }).click()
  await toast(page, '收藏成功，可在个人中心查看')
  release()
  // Right after release() the old response may not have reached the list yet, so the star is
  // checked only once this text is there.
  await inFront(page).getByText('加载更多').waitFor()
  await rows(page).first().getByRole('button', { name: '取消收藏' }).waitFor()
})

test('scripts in a policy do not run, only web addresses in it are links, and a missing file shows a message', async () => {
  const page = await openApp('/pagesIndex/detail/detail?id=260001', signedIn)
  await inFront(page).getByRole('button', { name: '展开' }).click()
  // The content must be on the page before the check for the script, which would otherwise pass
  // simply because nothing had been shown yet.
  await inFront(page).getByText('附：相关说明').waitFor()
  expect(await page.evaluate(() => 'policyScript' in window)).toBe(false)

  await page.goto(new URL('/pagesIndex/detail/detail?id=260002', page.url()).href)
  // The address with the javascript scheme stays readable as text, but must not become a button.
  await inFront(page).getByText('javascript:window.policyScript').waitFor()
  expect(await inFront(page).getByRole('button', { name: 'javascript' }).count()).toBe(0)
  await inFront(page).getByRole('button', { name: '附件2' }).click()
  await toast(page, '打开文档失败,请联系管理员处理')
  // Polled, because a tab opened for the missing file may take a moment to close again.
  await expect.poll(() => page.context().pages().length).toBe(1)
  const [opened] = await Promise.all([
    page.context().waitForEvent('page'),
    inFront(page).getByRole('button', { name: '申报书模板.pdf' }).click(),
  ])
  await opened.waitForURL('**/web/files/application.pdf')
})

test('the page for an invitation code opens only after the user data have come, however slow the server is', async () => {
  const page = await blankPage()
  let answer = () => {}
  const asked = new Promise<void>(resolve => {
    // The function given to a Promise runs at once, so from here on calling answer() lets the
    // waiting requests through.
    answer = resolve
  })
  const userRecord = '**/getVqrClientUserInfo'
  await page.route(userRecord, async route => {
    await asked
    await route.continue()
  })
  // Added last and limited to one use, this handler fails the first request. Later ones find it
  // used up and fall to the handler above, where they wait for answer().
  await page.route(userRecord, route => route.fulfill({ json: { code: '9999', msg: '系统繁忙' } }), { times: 1 })
  await openApp('/pages/mine/mine', signedIn)
  await toast(page, '系统繁忙')
  await inFront(page).getByRole('button', { name: '填写邀请码' }).click()
  // The user comes back from another app, so the page sends its requests again.
  const again = page.waitForRequest(userRecord)
  // The event has to be dispatched by hand because the page never really goes into the background
  // here.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await again
  answer()
  await page.waitForURL('**/pagesUser/publicize/invitationCode?promotionSource=1&dateLimitStatus=1')
})

test('the QR scanner shows a message if its code fails to load, and opens a scanned invitation with a single camera', async () => {
  const page = await openApp('/', signedIn)
  await inFront(page).getByRole('button', { name: '扫一扫' }).waitFor()
  // Replaces the camera with a canvas that shows a QR code. Each module is drawn as a square of 10
  // px, and the border of 4 modules gives the quiet zone that a reader needs.
  await page.evaluate(
    code => {
      const canvas = document.createElement('canvas')
      canvas.width = canvas.height = code.length * 10
      const pen = canvas.getContext('2d')!
      // A captured canvas delivers a new frame only when it is painted, so the same picture is
      // drawn again every 50 ms.
      setInterval(
        () =>
          code.forEach((row, y) =>
            row.forEach((dark, x) => {
              pen.fillStyle = dark ? 'black' : 'white'
              pen.fillRect(x * 10, y * 10, 10, 10)
            }),
          ),
        50,
      )
      navigator.mediaDevices.getUserMedia = async () => {
        // Leaves one element in the page for each camera that is started, so that they can be
        // counted at the end.
        document.body.append(document.createElement('camera'))
        return canvas.captureStream()
      }
    },
    encode('https://www.example.com/invite?inviteCode=ABCDEFGH12345678', { border: 4 }).data,
  )
  await page.route('**/browserScanner*.js', route => route.abort())
  await tap(page, '扫一扫')
  await toast(page, '请检查网络连接后重试')
  await page.unrouteAll()
  // The double click asks for the scanner twice in quick succession, yet only one camera may
  // start.
  await inFront(page).getByRole('button', { name: '扫一扫' }).dblclick()
  await page.waitForURL(
    '**/pagesUser/publicize/invitationCode?promotionSource=1&dateLimitStatus=1&inviteCode=ABCDEFGH12345678',
  )
  expect(await page.locator('camera').count()).toBe(1)
})

test('a camera that starts only after the user has left the page is switched off', async () => {
  const page = await openApp('/', signedIn)
  // Keeps a handle to the stream, so the test can ask that very object later whether it is still
  // running.
  const camera = await page.evaluateHandle(() => {
    const stream = document.createElement('canvas').captureStream()
    navigator.mediaDevices.getUserMedia = async () => {
      // The camera is granted only after the path has changed to that of the other page, which
      // makes it late on every run.
      while (!location.pathname.endsWith('mine')) await new Promise(resolve => setTimeout(resolve, 50))
      return stream
    }
    return stream
  })
  await tap(page, '扫一扫')
  await tap(page, '我的')
  // A stream stops being active once all its tracks have ended.
  await expect.poll(() => camera.evaluate(stream => stream.active)).toBe(false)
  expect(await page.getByRole('dialog', { name: '扫一扫' }).count()).toBe(0)
})

test('a null among the hot searches, cached or from the server, does not affect the rest of the home page', async () => {
  const page = await openApp('/', { hotSearchList: JSON.stringify([null]) })
  await inFront(page).getByRole('button', { name: '扫一扫' }).waitFor()
  await page.route('**/hotSearch*', route =>
    route.fulfill({ json: { code: '0000', data: [null, { name: '甲公司', pid: '1' }] } }),
  )
  // The first start read the null from the cache. This one gets it from the server, followed by a
  // proper entry that must still be shown.
  await page.reload()
  await inFront(page).getByRole('button', { name: '甲公司' }).waitFor()
})
