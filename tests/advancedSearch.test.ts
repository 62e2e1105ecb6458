/*
 * Runs the advanced search in a browser, from setting conditions to opening, saving and deleting a
 * search. Most tests begin with `openConditions`, which records the requests for counts and for
 * lists separately. They then change conditions and compare the last filter that was sent, or the
 * number on the result button. The tests on late or failing code and options open a static file
 * first, so that their routes are in place before the app loads.
 */
import dayjs from 'dayjs'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, holdBack, inFront, openApp, openOnNewPhone, placeOf, rows, tap, toast } from './browser'

/**
 * The body of a request for a count or a list. `filter` is JSON text inside the JSON body, so it
 * has to be parsed again. `accuracy` is a string when it comes from the page of conditions, and a
 * number when a saved search runs.
 */
interface Asked {
  keyword: string
  filter: string
  searchKeys: string[]
  accuracy: string | number
}

const block = (page: Page, name: string) => inFront(page).getByRole('group', { name, exact: true })
const tapIn = (part: Locator, name: string) => part.getByRole('button', { name, exact: true }).click()
/**
 * Takes the first match, because names such as 全部 or 朝阳区 can occur more than once in a picker.
 */
const tick = (part: Locator, name: string) => part.getByRole('checkbox', { name, exact: true }).first().click()
const sheet = (page: Page) => inFront(page).getByRole('dialog')
const keywordField = (page: Page) => inFront(page).getByPlaceholder('请输入关键字(非必填)')
const resultButton = (page: Page) => button(page, /^查看/)
/**
 * `allInnerTexts` doesn't wait for anything, so call this only once the page has settled.
 */
const dots = (page: Page) => inFront(page).getByRole('navigation').getByRole('button', { name: '已选' }).allInnerTexts()

/** The number on the button, once the count for the current conditions has come. */
async function counted(page: Page) {
  // While a new count is loading, the button isn't accepted, even if it still shows a number.
  // Without the check of `aria-busy`, an outdated number could be returned.
  const settled = button(page, /^查看\s*\d+\s*家企业$/).and(page.locator('[aria-busy=false]'))
  return Number((await settled.innerText()).replaceAll(/\D/g, ''))
}

/** Opens the page of the advanced search, and records the requests for counts and lists. */
async function openConditions(token = 'sample') {
  const page = await openApp('/pagesFilter/filter/filter', { token })
  const counts: Asked[] = []
  const lists: Asked[] = []
  // Listening doesn't intercept, so tests can still add routes for the same addresses.
  page.on('request', request => {
    if (request.url().endsWith('/advancedCount')) counts.push(request.postDataJSON())
    if (request.url().endsWith('/advancedFiltering')) lists.push(request.postDataJSON())
  })
  await block(page, '资质证书').getByText('排污许可证').waitFor()
  // Gives null as long as no count was requested, which equals none of the expected filters.
  const lastFilter = () => JSON.parse(counts.at(-1)?.filter ?? 'null')
  // `sends` polls until the latest count has this filter. It doesn't notice extra requests in
  // between; tests that care compare `counts.length`.
  return { page, counts, lists, sends: (filter: object) => expect.poll(lastFilter).toEqual(filter) }
}

test('the advanced search counts and lists the matching enterprises, and keeps its conditions until they are reset', async () => {
  const { page, counts } = await openConditions()
  await keywordField(page).fill('科技')
  await tapIn(block(page, '企业规模'), '小型')
  await tap(page, '工商信息')
  await tap(page, '登记状态')
  await tapIn(block(page, '登记状态'), '存续')
  const total = await counted(page)
  expect((await dots(page)).map(text => text.trim())).toEqual(['关键词', '企业规模', '登记状态'])
  // The keyword travels in a field of its own, so the first count has an empty filter.
  expect(counts.map(({ filter }) => filter)).toEqual([
    '{}',
    '{"enterpriseSize":["S"]}',
    '{"enterpriseSize":["S"],"entStatus":[1]}',
  ])

  await resultButton(page).click()
  await inFront(page).getByText(`搜索到${total}条结果`).waitFor()
  await inFront(page).getByText('关键字(模糊)：科技/企业规模：小型/登记状态：存续').waitFor()
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  await rows(page)
    .nth(14)
    .evaluate(row => row.scrollIntoView())
  await inFront(page).getByText('第 2/').waitFor()
  await tap(page, '排序')
  await tap(page, '注册资本从高到低')
  // Sorting starts the list again from its first page.
  await inFront(page).getByText('第 1/').waitFor()

  await page.goBack()
  expect(await counted(page)).toBe(total)
  await tap(page, '重置')
  await button(page, '查看结果').waitFor()
  // Still three counts: neither coming back nor resetting requested another.
  expect([await dots(page), await keywordField(page).inputValue(), counts.length]).toEqual([[], '', 3])
})

test('the region filter sends a whole province as one code, and tells districts with the same name apart', async () => {
  const { page, sends } = await openConditions()
  await tap(page, /^选择省份地区/)
  const picker = sheet(page)
  await tapIn(picker, '河北省')
  await tick(picker, '全部')
  await sends({ pc: ['13'] })
  // Unticking one district splits the province into its parts, so the city is only partly
  // selected. Ticking it again below merges them back into the single code 13.
  await tick(picker, '长安区')
  await picker.getByText(/已选（\d\d）/).waitFor()
  expect(await picker.getByRole('checkbox', { name: '石家庄市' }).getAttribute('aria-checked')).toBe('mixed')
  await tick(picker, '长安区')
  await sends({ pc: ['13'] })

  await tapIn(picker, '重置')
  await tick(picker, '朝阳区')
  await picker.getByRole('searchbox').fill('吉林')
  await page.keyboard.press('Enter')
  await picker.getByText('长春市').waitFor()
  await tapIn(picker, '清空')
  // The search has led the picker to 长春市, so the first 朝阳区 is now 220104. The one ticked before,
  // 110105, stays selected.
  await tick(picker, '朝阳区')
  await sends({ pc: ['110105', '220104'] })
  await tapIn(picker, '确定')
  // Both districts have a button with this name. The first belongs to 110105, so 220104 remains.
  await block(page, '省份地区').getByRole('button', { name: '移除朝阳区' }).first().click()
  await sends({ pc: ['220104'] })
})

test('dragging the slider for the capital requests one count, and an invalid range opens no results', async () => {
  const { page, counts, lists, sends } = await openConditions()
  const capital = block(page, '注册资本')
  const [lower, upper] = ['最低金额', '最高金额'].map(name => capital.getByPlaceholder(name))
  const handles = capital.getByRole('slider')
  // Touch events use coordinates of the visible area, so the slider has to be on the screen.
  await handles.first().evaluate(handle => handle.scrollIntoView({ block: 'center' }))
  const [from, to] = [await placeOf(handles.first()), await placeOf(handles.last())]
  const screen = await page.context().newCDPSession(page)
  // `share` is a part of the distance between the two handles at the start: 0 is the lower handle,
  // 1 the upper one.
  const touch = (type: 'touchStart' | 'touchMove', share: number) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: from.x + 22 + (to.x - from.x) * share, y: from.y + 22 }],
    })
  await touch('touchStart', 0)
  // The finger goes past its goal and back. Only the last position may count: 0.2 gives 1000, with
  // one request.
  for (const share of [0.1, 0.3, 0.2]) await touch('touchMove', share)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await sends({ regList: [{ start: 1000, end: '' }] })
  expect([await lower.inputValue(), await upper.inputValue(), counts.length]).toEqual(['1000', '', 1])

  // 300 is below the lower limit of 1000. This range must request neither a count nor a list,
  // which the lengths below confirm.
  await upper.fill('300')
  await upper.blur()
  await toast(page, '请输入正确的区间')
  await tap(page, '查看结果')
  await toast(page, '请输入正确的注册资本区间')
  await lower.fill('1.5')
  await toast(page, '请输入正确的数值')
  await lower.blur()
  // Leaving the field discards the invalid 1.5, so the range has only an upper limit. Typed limits
  // are sent as strings, while the slider sent a number.
  await sends({ regList: [{ start: '', end: '300' }] })
  expect([await lower.inputValue(), counts.length, lists]).toEqual(['', 2, []])

  await tap(page, '重置')
  await expect.poll(() => handles.first().getAttribute('aria-valuenow')).toBe('0')
})

test('a start date after the end date is refused, and clearing the start date removes the date filter at once', async () => {
  const { page, sends } = await openConditions()
  const lastYear = dayjs().subtract(1, 'year')
  // Without `year`, this confirms the date that the picker proposes.
  const pick = async (box: string, year?: number) => {
    await tap(page, box)
    if (year) await tapIn(sheet(page), String(year))
    await tapIn(sheet(page), '确认')
  }
  await keywordField(page).fill('没有这样的企业')
  await toast(page, '暂无相关结果，请更换搜索条件再试试')
  await pick('最高年限', lastYear.year())
  // The proposed date is later than the end date, so it is refused. The sheet stays open, and the
  // next lines choose the year in it.
  await pick('最低年限')
  await toast(page, '不能大于结束日期')
  await tapIn(sheet(page), String(lastYear.year()))
  await tapIn(sheet(page), '确认')
  const day = lastYear.format('YYYY-MM-DD')
  // Start and end may be the same day.
  await sends({ searchDateList: [{ start: day, end: day }] })
  await tap(page, '清空最低年限')
  await sends({})
})

test('a selected option stays visible when its list is collapsed, and closing a popup keeps what was ticked there', async () => {
  const { page, sends } = await openConditions()
  const certificates = block(page, '资质证书')
  const last = '质量管理体系认证（ISO9001）'
  for (const name of ['展开', last, '收起']) await tapIn(certificates, name)
  await sends({ haveCerList: [last] })
  await certificates.getByRole('button', { name: last, pressed: true }).waitFor()
  // Switching to 不具备 replaces the chosen certificate: the filter below has `cerList` and no longer
  // `haveCerList`.
  await certificates.getByRole('radio', { name: '不具备' }).click()
  await tapIn(block(page, '上市板块'), 'A股')
  await tick(sheet(page), '科创板')
  // Closes the sheet without confirming; 科创板 still has to reach the filter as `listedType`.
  await tapIn(sheet(page), '关闭')
  await block(page, '上市板块').getByRole('button', { name: 'A股', pressed: true }).waitFor()
  await sends({ cerList: ['9'], listedType: [4] })
})

test('the result count ignores responses for earlier conditions, and offers a retry when its request fails', async () => {
  const { page } = await openConditions()
  // Both waits for 慢慢 in this test are set up before the text is filled in, and they match on the
  // request's body, as all counts share one address.
  const slow = page.waitForResponse(answer => answer.request().postData()?.includes('慢慢') ?? false)
  await keywordField(page).fill('慢慢')
  await keywordField(page).fill('云屿')
  const total = await counted(page)
  // Only when the outdated response has arrived completely can it show whether the page ignores
  // it.
  await (await slow).finished()
  await block(page, '关键词').getByRole('radio', { name: '精准' }).click()
  expect(await counted(page)).toBe(total)

  const late = page.waitForResponse(answer => answer.request().postData()?.includes('慢慢') ?? false)
  await keywordField(page).fill('慢慢')
  await tap(page, '重置')
  await (await late).finished()
  await block(page, '关键词').getByRole('radio', { name: '精准' }).click()
  // The match mode alone is no condition, so the button has no number. A late response that was
  // accepted would have put one there.
  expect(await resultButton(page).innerText()).toBe('查看结果')

  await keywordField(page).fill('云屿')
  await counted(page)
  await page.route('**/advancedCount', route => route.abort())
  await tapIn(block(page, '企业规模'), '大型')
  await inFront(page).getByText('获取数据失败').waitFor()
  await page.unroute('**/advancedCount')
  await tap(page, '重新尝试')
  // The retry uses the current conditions, 云屿 and 大型, which fewer enterprises meet than 云屿 alone.
  expect(await counted(page)).toBeLessThan(total)
  expect(await keywordField(page).inputValue()).toBe('云屿')
})

test('the results can be opened while their count fails, but not without conditions or with an invalid range', async () => {
  const { page, lists } = await openConditions()
  // Reads the state of the button from its opacity, and polls because the state follows the input
  // with a delay.
  const isLit = async (lit: boolean) =>
    expect.poll(() => resultButton(page).evaluate(button => getComputedStyle(button).opacity === '1')).toBe(lit)
  await page.route('**/advancedCount', route => route.fulfill({ json: { code: '9000', msg: '系统繁忙' } }))
  await isLit(false)
  await keywordField(page).fill('云屿')
  await toast(page, '系统繁忙')
  // A failed count doesn't block the results as long as there is a condition.
  await isLit(true)
  const capital = block(page, '注册资本')
  await capital.getByPlaceholder('最低金额').fill('500')
  await capital.getByPlaceholder('最高金额').fill('300')
  await isLit(false)
  // An empty upper limit leaves the range open, so 500 alone is valid.
  await capital.getByPlaceholder('最高金额').fill('')
  await isLit(true)
  await tap(page, '查看结果')
  await rows(page).first().waitFor()
  expect(JSON.parse(lists[0].filter)).toMatchObject({ regList: [{ start: '500', end: '' }] })
  await page.goBack()
  await tap(page, '重置')
  await isLit(false)
})

test('a saved advanced search runs again with the same keyword, match mode and scope, and can be deleted', async () => {
  const { page, lists } = await openConditions('sample 13900001803')
  // `&` and `#` have a meaning in URLs, so a keyword that isn't encoded on the way would be cut
  // off.
  await keywordField(page).fill('A&B#1')
  await block(page, '关键词').getByRole('radio', { name: '精准' }).click()
  await tap(page, /^选择搜索范围/)
  await tick(sheet(page), '企业名')
  await tapIn(sheet(page), '确定')
  await counted(page)
  await resultButton(page).click()
  // Saves the search twice, so that there are two rows to tick and delete below.
  for (const name of ['保存条件', '我知道了', '保存条件', '我知道了']) await tap(page, name)
  await page.goBack()
  await tap(page, '订阅')
  await rows(page).getByText('关键字(精准):A&B#1').first().click()
  await rows(page).getByText('设计100%').first().waitFor()
  expect(lists[0]).toMatchObject({ keyword: 'A&B#1', accuracy: '2', searchKeys: ['entName'] })
  // The saved search sends the same body, except that the match mode is now the number 2.
  expect(lists.at(-1)).toEqual({ ...lists[0], accuracy: 2 })

  await page.goBack()
  await tap(page, '删除')
  for (const index of [0, 1]) await rows(page).getByRole('checkbox').nth(index).click()
  await inFront(page).getByRole('checkbox', { name: '取消全选', checked: true }).waitFor()
  await tap(page, '删除')
  await inFront(page).getByText('暂无相关信息～').waitFor()
})

test('if the code of the region picker fails to load, its retry button loads and opens it', async () => {
  // The static file gives the page the app's origin without running the app, so the route below is
  // set before any code is requested.
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample' })
  await page.route('**/TreePicker-*.js', route => route.abort())
  await page.goto(new URL('/pagesFilter/filter/filter', page.url()).href)
  await tap(page, /^选择省份地区/)
  await button(page, '加载失败，点击重试').waitFor()
  // The block has to go before the retry, or the second attempt would fail as well.
  await page.unrouteAll()
  await tap(page, '加载失败，点击重试')
  await sheet(page).getByText('东城区').waitFor()
})

test('options that load late do not move the part of the page that the user has scrolled to', async () => {
  const page = await openOnNewPhone('/static/icon.svg', { token: 'sample' })
  const release = await holdBack(page, '**/user/condition/mechanismTypeList*')
  await page.goto(new URL('/pagesFilter/filter/filter', page.url()).href)
  // Browsers with scroll anchoring correct such shifts themselves, which would hide a page that
  // doesn't.
  await page.addStyleTag({ content: '* { overflow-anchor: none !important }' }) // as on an iPhone
  await tap(page, '工商信息')
  await tap(page, '联系方式')
  const top = async () => (await block(page, '手机号码').boundingBox())!.y
  // Waits until the scrolling has brought the block near the top; a position measured earlier
  // would be useless.
  await expect.poll(top).toBeLessThan(300)
  const { y: before } = await placeOf(block(page, '手机号码'))
  release()
  // 机构类型 has its options now, so the layout has changed and the position can be compared.
  await block(page, '机构类型').getByRole('button', { name: '有限合伙' }).waitFor()
  expect(Math.abs((await top()) - before)).toBeLessThan(2)
})
