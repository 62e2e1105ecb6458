/*
 * Walks through the app in a real WebKit, which phone.ts controls with WebDriver commands. The
 * helpers from `road` get their taps and checks through the `phone` object, while the tests reach
 * into the page with scripts sent as text. All tests share one browser session and its windows;
 * `openApp` gives each a fresh start by clearing `localStorage` and loading a page. Whatever a
 * test changes in the page's objects therefore has to be changed after `openApp` and is gone after
 * the next load. Three tests put a small server of their own between the browser and the app, or
 * in place of the app, to control what arrives and when.
 */
import { once } from 'node:events'
import { createServer, request } from 'node:http'
import type { AddressInfo } from 'node:net'
import { describe, expect, inject, test } from 'vitest'
import { notable } from '../../server/data/enterprises'
import { refuseClipboard } from '../refusedClipboard'
import { arrives, home, judgments, openProfile, profile, search, walkMainRoad } from '../road'
import {
  back,
  enterFrame,
  evaluate,
  hasWebkit,
  hold,
  openApp,
  path,
  reload,
  see,
  tap,
  tapTwice,
  type,
  useWebkit,
  windows,
} from './phone'

const { full } = notable()
/**
 * `openApp` writes each entry into `localStorage` as JSON. Tests that pass nothing start signed
 * out.
 */
const signedIn = { token: 'sample copy webkit', privacyConsent: true }
const phone = { tap, type, see, back, path }

/** Runs in the page: the number of dark pixels in the saved picture; 0 while there is none. */
const inkOfPicture = `return window.saved ? createImageBitmap(window.saved).then(picture => {
  const canvas = Object.assign(document.createElement('canvas'), { width: picture.width, height: picture.height })
  const context = canvas.getContext('2d')
  context.drawImage(picture, 0, 0)
  const { data } = context.getImageData(0, 0, picture.width, picture.height)
  return data.filter((value, index) => index % 4 === 0 && value < 128).length
}) : 0`

describe.runIf(hasWebkit)('in WebKit', () => {
  // Registers its hooks inside this block, so that neither the virtual screen nor the browser
  // starts where WebKit is not installed.
  useWebkit()

  test('a user signs in, looks up an enterprise, its judgments, a chart and a PDF, and goes back step by step', async () => {
    await openApp('/')
    await walkMainRoad(phone, '13744440001')
  })

  test('a double tap on the back arrow closes one page', async () => {
    await openApp('/', signedIn)
    await openProfile(phone)
    await tap('裁判文书')
    await arrives(phone, judgments)
    // The second tap follows after 20 ms. If it closed a page as well, the search would be in
    // front instead of the profile. The `back()` below then shows that exactly one history entry
    // was used up.
    await tapTwice('返回')
    await arrives(phone, profile)
    await back()
    await arrives(phone, search)
  })

  test('the back button closes a popup and then page by page, even if the last tap was long ago', async () => {
    await openApp('/', signedIn)
    await openProfile(phone)
    await tap('发票抬头')
    await see('企业税号')
    // WebKit's back button skips a history entry that the app has added more than ten seconds after the last tap. To
    // test this case, wait longer than ten seconds.
    await new Promise(resolve => setTimeout(resolve, 10_500))
    await back()
    // The closed dialog stays in the document with a height of 0. Waiting for that keeps the next
    // `back()` from coming while the popup is still closing.
    await expect.poll(() => evaluate(`return document.querySelector('[role=dialog]').offsetHeight`)).toBe(0)
    await back()
    await arrives(phone, search)
  })

  test('a name and an invoice title can be copied even if the browser refuses access to the clipboard', async () => {
    await openApp('/', signedIn)
    await openProfile(phone)
    await see('发票抬头')
    // The function travels as source text, so it can't use anything defined outside itself. It
    // changes only the document that is loaded now, which is why it comes after `openProfile`.
    await evaluate(`(${refuseClipboard})()`)
    const copied = () => evaluate('return navigator.clipboard.readText()')
    await hold(full.name)
    await expect.poll(copied).toBe(full.name)
    await tap('发票抬头')
    await see('企业税号')
    await tap('全部复制')
    // The clipboard held only the name until now, so this can't pass with the old content. The
    // line break shows that the tax number is not the first line, but part of the whole title.
    await expect.poll(copied).toContain('\n企业税号：')
    // The popup would stay open if the copying had failed.
    await expect.poll(() => evaluate(`return document.querySelector('[role=dialog]').offsetHeight`)).toBe(0)
  })

  test('after a reload, going back leads through the same pages to the results of the search', async () => {
    await openApp('/', signedIn)
    await openProfile(phone)
    await tap('裁判文书')
    await arrives(phone, judgments)
    await see('查看详情')
    await reload()
    await see('查看详情')
    await back()
    await arrives(phone, profile)
    await see('裁判文书')
    await back()
    await arrives(phone, search)
    await see(full.name)
    // Pages beneath the front one are inert, so the selector finds the field of the visible page.
    // It must still hold the word that was searched for.
    expect(await evaluate(`return document.querySelector('.page:not([inert]) input').value`)).toBe('云屿')
    await back()
    await arrives(phone, home)
  })

  test('a reload on a slow network keeps the pages beneath, also after an error page was closed', async () => {
    let network: 'good' | 'lost' | 'slow' = 'good'
    // Passes requests on to the app's server. On a slow network, pages come late, and the API doesn't answer.
    const site = createServer((asked, answer) => {
      const { url = '', method, headers } = asked
      // A lost network cuts the connection, which the app sees as an error. The next line then
      // keeps the request from being passed on. On a slow network only that line applies, and the
      // request stays open without an answer.
      if (url.startsWith('/api/') && network === 'lost') answer.destroy()
      if (url.startsWith('/api/') && network !== 'good') return
      const passedOn = request(inject('app') + url, { method, headers, agent: false }, came => {
        answer.writeHead(came.statusCode!, came.headers)
        came.pipe(answer)
      })
      // The request to the app's server goes out only when `asked` is piped into it, so delaying
      // the pipe delays the whole answer. Only addresses under `/dev/` come late; scripts and
      // styles pass at once.
      setTimeout(() => asked.pipe(passedOn), url.startsWith('/dev/') && network === 'slow' ? 1000 : 0)
    })
    await once(site.listen(0, '127.0.0.1'), 'listening')
    await openApp('/dev/trial?name=1', signedIn, `http://127.0.0.1:${(site.address() as AddressInfo).port}`)
    await tap('navigateTo')
    await see('试验 second', 'h1')
    network = 'lost'
    await tap('burst')
    // The network is still lost here, yet the page beneath must come back.
    await tap('重新尝试')
    await see('试验 second', 'h1')
    network = 'slow'
    await tap('burst')
    await reload()
    await see('试验 second', 'h1')
    await back()
    await see('试验 1', 'h1')
    // The unanswered requests would otherwise keep the server from closing.
    site.closeAllConnections()
    site.close()
  })

  test.each([100, -100])(
    'content that loads late above the screen does not move the visible part or undo a scroll of %i px',
    async px => {
      await openApp('/', signedIn)
      await arrives(phone, home)
      // This has to happen before the tap below opens the page that asks for `searchBrowsePage`.
      // The request then waits until `letGo` is called.
      await evaluate(`document.adoptedStyleSheets = []
      const send = window.fetch
      const held = new Promise(resolve => (window.letGo = resolve))
      window.fetch = async (address, how) => {
        if (String(address).includes('searchBrowsePage')) await held
        return send(address, how)
      }`)
      await tap('请输入企业名称、人名、产品名或地址电话')
      // Without the rows of "热门搜索", the page would be too short to scroll.
      await see('', 'ol button')
      // Leaves room for a scroll of 100 px in either direction.
      await evaluate(`document.querySelector('.page:not([inert]) .page-scroller').scrollTop = 200`)
      const topOf = (heading: string) =>
        evaluate(
          `return [...document.querySelectorAll('.page:not([inert]) h2')]
          .find(({ innerText }) => innerText.includes(arguments[0]))?.getBoundingClientRect().top`,
          heading,
        )
      const before = await topOf('热门搜索')
      // Simulates a finger that scrolls after the content has changed, but before the browser has drawn it.
      await evaluate(
        `const px = arguments[0]
      const scroller = document.querySelector('.page:not([inert]) .page-scroller')
      new MutationObserver((_, changes) => {
        if (!scroller.innerText.includes('浏览历史')) return
        changes.disconnect()
        setTimeout(() => (scroller.scrollTop += px))
      }).observe(scroller, { childList: true, subtree: true })
      window.letGo()`,
        px,
      )
      // If "热门搜索" stood at 500 and px is 100, the finger alone moves it to 400. The history must
      // then start above 100, so well over the visible part, and "热门搜索" must be within 2 px of
      // 400: 400 - 500 + 100 = 0. With -100 the limits are 300 and 600.
      await expect.poll(() => topOf('浏览历史')).toBeLessThan(before - px - 300)
      await expect.poll(async () => Math.abs((await topOf('热门搜索')) - before + px)).toBeLessThan(2)
    },
  )

  test("the browser draws the first screen before the app's scripts and styles have loaded", async () => {
    const start = await (await fetch(inject('app'))).text()
    // A frame callback runs only when the browser is about to draw. If the page had to wait for a
    // file first, `/drawn` would never be requested and the test would time out.
    const note = "<script>requestAnimationFrame(() => fetch('/drawn'))</script>"
    // This server never answers a request for the app's files.
    const site = createServer(({ url }, answer) => {
      if (url === '/') answer.setHeader('Content-Type', 'text/html').end(start.replace('<head>', `$&${note}`))
      if (url === '/drawn') site.emit('drawn')
    })
    await once(site.listen(0, '127.0.0.1'), 'listening')
    // The address is set by a script because WebDriver's own command waits for the page to finish
    // loading, which can't happen here.
    await evaluate(`location.href = 'http://127.0.0.1:${(site.address() as AddressInfo).port}/'`)
    await once(site, 'drawn')
    site.closeAllConnections()
    site.close()
  })

  test("the app doesn't start in a frame of itself, although the user's token is there", async () => {
    await openApp(`/pages/webView/webView?url=${inject('app')}/pages/mine/mine`, signedIn)
    await see('网页', 'iframe, h1')
    await enterFrame()
    // The app must not start here. No event tells that an app doesn't start. So the test waits a second, which is more
    // than enough for a start.
    const drawn = await evaluate(`await import(document.querySelector('script[type=module]').src)
      await new Promise(resolve => setTimeout(resolve, 1000))
      return [Boolean(localStorage.getItem('token')), document.querySelectorAll('.page').length]`)
    // The `true` matters: the frame can read the token, so a missing token is not the reason why
    // no page was drawn.
    expect(drawn).toEqual([true, 0])
  })

  test('a chart can be saved, and a map and an attachment open in windows of their own', async () => {
    await openApp(`/pagesFilter/charts/index?code=actualController&pid=${full.pid}`, signedIn)
    // Keeps the file that the app is about to save, so that `inkOfPicture` can draw it and count
    // its dark pixels. An entirely white chart would give 0.
    await evaluate(`const make = URL.createObjectURL
      URL.createObjectURL = file => make.call(URL, (window.saved = file))`)
    await see(full.name, '[role=button]')
    await tap('展开工具')
    await tap('保存')
    await expect.poll(() => evaluate(inkOfPicture)).toBeGreaterThan(1000)

    await openApp('/pagesDetail/maps/detail?lat=30.2&log=120.1&address=滨江区', signedIn)
    await tap('在地图应用中打开')
    // Counts the app's window too, so the tests before this one must not leave others open. The
    // map's window stays open, which makes three below.
    await expect.poll(async () => (await windows()).length).toBe(2)
    // Commands still go to the app's window, which must not have moved to the map itself.
    expect(await path()).toBe('/pagesDetail/maps/detail')

    // This comes last: if the test left the page while the app still checks the file, the file's window would close.
    await openApp('/pagesIndex/detail/detail?id=260002', signedIn)
    await tap('申报书模板.pdf')
    await expect.poll(async () => (await windows()).length).toBe(3)
  })
})
