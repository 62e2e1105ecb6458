/*
 * Tests that one user's data doesn't reach the next user and that browser tabs don't mix up their
 * state. The main test visits each of `places` as a first user and leaves a trace there, then
 * signs in again and has `meetsNothing` look for the traces. It moves between pages with `go`,
 * because a reload would clear the app's memory and hide a leak there. The other tests use two
 * tabs of one browser context, which share `localStorage`.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { PageUrl } from '@/kit/address'
import { notable } from '../server/data/enterprises'
import { everybody } from '../server/data/people'
import { casesOwnedBy, numberOf } from '../server/data/risks/cases'
import { holdBack, inFront, openApp, rows, tap, toast } from './browser'
import { askForCode, phonePage, stored, type } from './signIn'

const { full, signs, debtor } = notable()
const [busy] = everybody()
const [suit] = casesOwnedBy(debtor)
const profileOf = ({ pid }: { pid: string }) => `/pagesFilter/detail/detail?pid=${pid}`
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words).first()

/** Opens a page without reloading the app, so that everything in its memory stays. */
const go = (page: Page, address: string) => page.evaluate(url => window.restartAt!(url as PageUrl, () => {}), address)

/**
 * Describes one page for both halves of the main test: the first user calls `act` and waits for
 * `trace`, and the next one must see `shows` without `trace`.
 */
interface Place {
  address: string
  /** A text that all users see there. */
  shows: string
  /**
   * Makes a change that only this user may see, such as monitoring an enterprise. The page then shows the text `trace`.
   */
  act(page: Page): Promise<unknown>
  trace: string
  /**
   * The request that tells the page whether to show `trace`. After another user has signed in, the page has to send
   * this request again.
   */
  question?: string
}

/**
 * Three places differ only in the label of their button; after the tap, all of them show the same
 * text.
 */
const monitoring = (button: string) => ({ act: (page: Page) => tap(page, button), trace: '监控中' })

const places: Place[] = [
  {
    address: profileOf(signs),
    shows: signs.name,
    ...monitoring('监控企业'),
    question: 'searchEntSupervisory',
  },
  {
    address: `/pagesCheckPersonnel/pagesDetail/detail/detail?personId=${busy.personId}`,
    shows: busy.name,
    ...monitoring('监控人员'),
    question: 'searchPersonSupervisory',
  },
  {
    address: `/pagesLaw/caseDetail/caseDetail?pid=${debtor.pid}&referenceNo=${numberOf(suit, suit.stages[0])}`,
    shows: '案件详情',
    ...monitoring('+ 案件监控'),
    question: 'getJudicialSupervisoryStatus',
  },
  {
    address: '/pages/index/index',
    shows: '申报日期',
    // Without `exact`, the name would also match "取消收藏", the button of a policy that is already a
    // favourite.
    act: page => rows(page).first().getByRole('button', { name: '收藏', exact: true }).click(),
    trace: '取消收藏',
    question: 'selectLatestPolicyList',
  },
  {
    address: '/pagesScenario/findPhone/findPhone',
    shows: '找电话',
    // The search has to have reached its results before the way back, so this waits for a text
    // there. The searched words then appear on the first page.
    async act(page) {
      await inFront(page).getByRole('searchbox').fill('前人查的词')
      await page.keyboard.press('Enter')
      await text(page, '全国').waitFor()
      await page.goBack()
    },
    trace: '前人查的词',
  },
  {
    address: '/pagesUser/invoiceHead/invoiceHead',
    shows: '添加发票抬头',
    async act(page) {
      await tap(page, '添加发票抬头')
      await type(page, '单位名称', '前人的单位')
      await page.keyboard.press('Enter')
      await type(page, '15-20位', '123456789012345')
      await tap(page, '保存')
    },
    trace: '前人的单位',
  },
]

/**
 * The trace can be visible text or only the label of a button. `first` is needed because waiting
 * fails when a locator matches several elements.
 */
const traceOf = (page: Page, { trace }: Place) =>
  inFront(page).getByText(trace).or(inFront(page).getByLabel(trace)).first()

/**
 * Looks twice for the previous user's trace: while the answer is held back, when only remembered
 * data could show it, and after a refusal, when the page must not fall back on such data. A place
 * without a `question` gets only the first look.
 */
async function meetsNothing(page: Page, place: Place) {
  const question = `**/${place.question}*`
  await page.route(question, route => route.fulfill({ json: { code: '1001', msg: '系统繁忙' } }))
  const release = await holdBack(page, question)
  await go(page, place.address)
  // A page that is still blank has no trace either, so the count means something only after this
  // text has appeared.
  await text(page, place.shows).waitFor()
  expect(await traceOf(page, place).count(), `${place.address} before the answer`).toBe(0)
  if (!place.question) return
  release()
  // The message shows that the page has dealt with the refusal; counting earlier would repeat the
  // first look.
  await toast(page, '系统繁忙')
  expect(await traceOf(page, place).count(), `${place.address} after a refusal`).toBe(0)
}

test.each([
  ["a partner's user who signed out", '13711110021', true],
  ['a user who did not sign out', '13711110022', false],
])("whoever signs in after %s sees none of the previous user's data", async (_, phone, signsOut) => {
  // Spreading `false` adds nothing, so only the user who signs out starts with an `addressType`.
  // After the new sign-in it must be gone.
  const page = await openApp('/', { token: `sample copy ${phone}`, ...(signsOut && { addressType: '1' }) })
  for (const place of places) {
    await go(page, place.address)
    await place.act(page)
    await traceOf(page, place).waitFor()
  }
  // The second user goes straight to the sign-in page while the old token is still stored, so the
  // clean-up can't depend on signing out.
  await go(page, signsOut ? '/pagesUser/setting/setting' : phonePage)
  if (signsOut) await tap(page, '退出登录')
  await askForCode(page, phone)
  await page.keyboard.type('1234')
  await page.waitForURL('**/invitationCode?*')
  expect(await stored(page, 'addressType')).toBeNull()
  for (const place of places) await meetsNothing(page, place)
})

test.each([
  ['confirmation dialog', '/pagesQuery/browseHistor/browseHistor', '清空'],
  ['QR scanner', '/', '扫一扫'],
])('an open %s closes when another user signs in on a second browser tab', async (_, address, opener) => {
  const page = await openApp(address, { token: 'sample copy 13711110023' })
  await rows(page).first().waitFor()
  // Gives the scanner a video stream from an empty canvas, so that it opens without a camera or a
  // question about permission.
  await page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = async () => document.createElement('canvas').captureStream()
  })
  await tap(page, opener)
  const dialog = page.locator('[aria-modal]')
  await dialog.waitFor()
  const second = await page.context().newPage()
  // A static file of the same origin gives access to the shared `localStorage` without starting
  // the app in this tab.
  await second.goto(new URL('/static/icon.svg', page.url()).href)
  // Browsers report a change of `localStorage` only to the other tabs, so it has to be made here
  // for the first tab to hear of it. The inner quotes make the value JSON.
  await second.evaluate(() => localStorage.setItem('token', '"sample copy 13711110024"'))
  await page.waitForURL('**/pages/index/index')
  await expect.poll(() => dialog.count()).toBe(0)
})

test('after a reload each browser tab still shows its own enterprise', async () => {
  const openRegistration = async (page: Page) => {
    await tap(page, '1 工商信息')
    // This address doesn't name the enterprise, so after a reload the page has to get it from what
    // its tab has kept.
    await page.waitForURL('**/basicInfo?sel=0')
  }
  const first = await openApp(profileOf(full), { token: 'sample' })
  await openRegistration(first)
  const second = await first.context().newPage()
  await second.goto(new URL(profileOf(debtor), first.url()).href)
  await openRegistration(second)
  // The second enterprise was opened last. If the tabs shared one record of it, the first tab
  // would now show the debtor.
  for (const [page, { name }] of [
    [first, full],
    [second, debtor],
  ] as const) {
    await page.reload()
    await text(page, name).waitFor()
  }
})
