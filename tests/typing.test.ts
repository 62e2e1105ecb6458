/*
 * Tests what happens to text fields while a keyboard still holds a composition, which is text
 * shown in the field but not yet final. `compose` puts a field into that state; then a test taps,
 * presses a key or chooses a word, and checks the field, the page that opens or the words that
 * were sent to the server. `listen` collects those words from the moment it is called, so its
 * place in a test decides which searches count. The last tests do the same for phone numbers,
 * codes and a feedback form.
 */
import { expect, test } from 'vitest'
import type { Locator, Page } from 'playwright-core'
import { notable } from '../server/data/enterprises'
import { button, holdBack, inFront, openApp, placeOf, rows, tap } from './browser'
import { askForCode, atHome, phonePage, stored, type } from './signIn'

const { debtor, full } = notable()
const hub = '/pagesQuery/queryList/queryList'
const debtors = '/pagesJudicial/executedPerson/executedPerson'
const watched = '/pagesScenario/propertyClues/monitorlist/index'

/**
 * Each call makes up a new token, so no two tests opened this way share one.
 */
const open = (address: string) => openApp(address, { token: `sample copy ${crypto.randomUUID()}` })
const box = (page: Page) => inFront(page).getByRole('searchbox')

/** Types letters as a pinyin keyboard does: they stay in the field as a composition until the user chooses a word. */
async function compose(page: Page, text: string) {
  // Playwright's keyboard has no call for compositions, so this speaks to Chromium directly. A
  // second call replaces the composition of the first instead of adding to it. The selection puts
  // the caret behind the text.
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await keyboard.detach()
}

/** Records the words that are searched for, each once. */
function listen(page: Page) {
  // A set keeps the order in which words first appear, so tests can compare it with a list. It
  // goes on filling after it is returned, which is why they poll a fresh copy.
  const words = new Set<string>()
  page.on('request', request => {
    // The pattern ignores case, so it finds both `keyword` and `keyWord` in a request's body. It
    // needs at least one character: a search with an empty keyword is not recorded. Requests
    // without a body give no word.
    const [, word] = /"keyword":"([^"]+)"/i.exec(request.postData() ?? '') ?? []
    if (word) words.add(word)
  })
  return words
}

// The third value slows the processor down by that factor. Without it the rate is 1, which is full
// speed.
test.each<[string, string, number?]>([
  ['search', `${hub}?keyword=负重`],
  ['lookup of judgment debtors', `/pagesJudicial/executedPerson/query?keyWord=负重`],
  ['lookup of dishonest debtors', `/pagesJudicial/dishonestDebtor/results?keyWord=负重`],
  ['search for copyrights', '/pagesQuery/copyright/copyrightSearch'],
  ['list of monitored parties', watched],
  ['same list on a slow phone', watched, 20],
])(
  'a tap on a result while pinyin is being composed opens the result, and does not change the %s',
  async (_, address, rate = 1) => {
    const page = await open(address)
    // Addresses that don't carry the word open with other contents, so here the word is typed
    // first.
    if (!address.includes('负重')) await box(page).fill('负重')
    const hit = rows(page).filter({ hasText: '负重' }).first()
    await hit.waitFor()
    // This session stays open until the page has been left and reopened, because the slowdown
    // lasts only as long as the session.
    const phone = await page.context().newCDPSession(page)
    await phone.send('Emulation.setCPUThrottlingRate', { rate })
    await box(page).tap()
    await compose(page, 'ke')
    const left = page.url()
    await hit.tap({ position: { x: 120, y: 20 } }) // The name.
    await page.waitForURL(url => url.href !== left)
    await page.goBack()
    await page.waitForURL(left)
    await phone.detach()
    // The letters "ke" must be gone and the result still there. If they had been searched, the
    // list would have changed behind the user's back.
    expect(await box(page).inputValue()).toBe('负重')
    expect(await hit.count()).toBe(1)
  },
)

test.each<[string, (page: Page, hit: Locator) => Promise<unknown>]>([
  ['a tap on a person whose id has to be requested', (_, hit) => hit.locator('dl button').first().tap()],
  [
    'a slow mouse click on an enterprise',
    async (page, hit) => {
      const { x, y } = await placeOf(hit)
      await page.mouse.move(x + 120, y + 20)
      await page.mouse.down()
      // The pause gives the page time to react to the press before the release completes the
      // click. If the list changed in between, the click would miss the enterprise.
      await page.evaluate(() => new Promise(resolve => setTimeout(resolve, 90)))
      await page.mouse.up()
    },
  ],
])('%s also opens its page while pinyin is being composed, and does not change the results', async (_, open) => {
  const page = await openApp(`${hub}?keyword=负重`, { token: 'sample' })
  const hit = rows(page).first()
  await hit.waitFor()
  // The first results are already there, so the search for them is not recorded. The empty list at
  // the end then means that composing and tapping sent no search.
  const words = listen(page)
  await box(page).tap()
  await compose(page, 'ke')
  const left = page.url()
  await open(page, hit)
  await page.waitForURL(url => url.href !== left)
  await page.goBack()
  await page.waitForURL(left)
  expect(await box(page).inputValue()).toBe('负重')
  expect([...words]).toEqual([])
})

test('a new keyword is searched at once, even while the id of a tapped person is still being requested', async () => {
  const page = await open(`${hub}?keyword=负重`)
  // The id stays unanswered until `release` is called. That happens only after the new search has
  // been seen, which proves that the search doesn't wait for the id.
  const release = await holdBack(page, '**/getPersonId')
  await rows(page).first().locator('dl button').first().tap()
  await box(page).focus()
  const words = listen(page)
  await compose(page, 'an lan')
  await page.keyboard.insertText('安澜')
  // The chosen word takes the place of the letters "an lan" behind the text already in the box. A
  // search for the letters themselves would be an extra entry and fail the test.
  await expect.poll(() => [...words]).toEqual(['负重安澜'])
  release()
})

test('a tap on a place while pinyin is being composed chooses the place', async () => {
  const page = await open('/pagesScenario/vicinityEnterprise/search')
  await box(page).fill('上海')
  const place = button(page, /^上海/).first()
  await place.waitFor()
  await compose(page, 'ke')
  await place.tap()
  await expect.poll(() => stored(page, 'square_location')).toContain('上海')
})

// Only choosing a word replaces the composed letters. The other three ways of ending the
// composition keep them, so "abc" itself is searched.
test.each<[string, string, (page: Page) => Promise<unknown>, string[]]>([
  ['choosing a word', hub, page => page.keyboard.insertText('安澜'), ['安澜']],
  ['the search key', hub, page => page.keyboard.press('Enter'), ['abc']],
  ['a tap on another kind of search', hub, page => button(page, '人员').tap(), ['abc']],
  ['the search button for debtors', debtors, page => button(page, '立即查询').tap(), ['abc']],
])('%s ends the composition of pinyin and searches the text', async (_, address, end, searched) => {
  const page = await open(address)
  await box(page).focus()
  const words = listen(page)
  await compose(page, 'abc')
  await end(page)
  await expect.poll(() => [...words]).toEqual(searched)
})

test('changing the sub-tab while pinyin is being composed empties the search box', async () => {
  const page = await openApp('/pagesBasic/basicInfo/basicInfo?sel=3', {
    token: 'sample',
    lifeData: { vuex_pid: full.pid, vuex_entName: full.name },
  })
  await rows(page).first().waitFor()
  await box(page).focus()
  await compose(page, 'ke')
  // The wait begins before the tap, because a quick answer could otherwise arrive unnoticed. The
  // box is checked after the answer, so that a value restored by then would show.
  const answer = page.waitForResponse('**/investList')
  await button(page, /^历史/).tap()
  await (await answer).finished()
  expect(await box(page).inputValue()).toBe('')
})

test('"清空" empties the search box even while pinyin is being composed', async () => {
  const page = await open(watched)
  await box(page).fill(debtor.name)
  await rows(page).first().waitFor()
  const words = listen(page)
  await compose(page, 'ke j')
  await button(page, '清空').tap()
  // These letters are typed without a composition.
  await page.keyboard.type('安澜')
  await expect.poll(() => [...words].at(-1)).toBe('安澜')
  // The two characters arrive one by one, so each makes a search. Had the box kept the name or "ke
  // j", the recorded words would contain them.
  expect([...words]).toEqual(['安', '安澜'])
})

test('"重置" empties the search box of the region picker even while pinyin is being composed', async () => {
  const page = await open('/pagesFilter/filter/filter')
  await tap(page, /^选择省份地区/)
  await box(page).focus()
  await compose(page, 'ke')
  await inFront(page).getByRole('dialog').getByRole('button', { name: '重置' }).tap()
  await expect.poll(() => box(page).inputValue()).toBe('')
})

test.each(['138 0000 0001', '+86 138-0000-0001'])(
  'pasting the phone number %j replaces the digits in the field',
  async number => {
    for (const address of [phonePage, '/pagesUser/accountCancel/accountCancel']) {
      const page = await open(address)
      await type(page, '请输入手机号', '139')
      // The whole number arrives as one input behind "139", as pasted text does. The field must
      // drop the old digits, the spaces, the hyphens and the country code.
      await page.keyboard.insertText(number)
      expect(await inFront(page).getByPlaceholder('请输入手机号').inputValue()).toBe('13800000001')
    }
  },
)

test('a phone number that the keyboard composes digit by digit is entered only once', async () => {
  const page = await open(phonePage)
  const field = inFront(page).getByPlaceholder('请输入手机号')
  await field.focus()
  // The second composition repeats the first ten digits and adds one. A field that kept the first
  // as final text would hold them twice.
  for (const digits of ['1380000000', '13800000001']) await compose(page, digits)
  expect(await field.inputValue()).toBe('13800000001')
})

test('an SMS code that the keyboard composes digit by digit signs the user in', async () => {
  const page = await openApp(phonePage)
  await askForCode(page, '13800000001')
  // Nothing confirms the fourth digit: the code has to be sent while it is still part of a
  // composition.
  for (const digits of ['123', '1234']) await compose(page, digits)
  await atHome(page)
})

test('a data correction can be sent while its last word is still being composed', async () => {
  const page = await open(`/pagesUser/feedback/submitFree?selectIndex=1&companyName=${debtor.name}`)
  await tap(page, '工商信息')
  await inFront(page).getByPlaceholder('请描述您的问题').focus()
  await compose(page, '电话是错的')
  // The description exists only as a composition here, so the button must count text that isn't
  // final yet.
  await expect.poll(() => button(page, '提交反馈').isEnabled()).toBe(true)
})

test('the code of an organisation can be sent while it is still being composed', async () => {
  const page = await open('/pagesUser/publicize/joinOrganization')
  await inFront(page).getByRole('textbox').focus()
  await compose(page, 'HX6M9')
  await tap(page, '确认绑定')
  await inFront(page).getByRole('dialog', { name: '加入组织' }).waitFor()
})
