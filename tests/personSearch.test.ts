import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { button, drawnText, inFront, openApp, openWidget, rows, tap, toast } from './browser'

/**
 * Each call makes a token of its own, so no two tests here share one, although some of them delete
 * stored entries.
 */
const open = (address: string) => openApp(`/pagesQuery/${address}`, { token: `sample copy ${crypto.randomUUID()}` })
/**
 * Playwright ignores `exact` for a regular expression, so it matters only for names given as text.
 */
const tick = (page: Page, name: string | RegExp) => inFront(page).getByRole('checkbox', { name, exact: true })
const confirm = (page: Page) => page.getByRole('alertdialog').getByRole('button', { name: '确定' }).click()

/** The request that some taps send to a service. */
async function sent(page: Page, service: string, act: () => Promise<unknown>) {
  // The wait is created first, so even a request sent at once is caught. The first one that
  // matches is returned.
  const [request] = await Promise.all([page.waitForRequest(asked => asked.url().includes(service)), act()])
  return request
}

/** The filter that is sent after taps on these buttons. */
async function filterAfter(page: Page, service: string, ...names: string[]) {
  // As `sent` returns the first match, only the last of the taps should cause a request to this
  // service.
  const request = await sent(page, service, async () => {
    for (const name of names) await button(page, name).last().click()
  })
  // The filter is JSON text inside a JSON body, so it has to be parsed a second time.
  return JSON.parse(request.postDataJSON().filter)
}

test("persons can be filtered by region and industry independently, and a partner in a row opens the partner's profile", async () => {
  const page = await open('queryList/queryList?active=6&keyword=欧阳')
  const choose = (...names: string[]) => filterAfter(page, '/personSearch', ...names)
  await rows(page).first().waitFor()
  expect(await choose('全国', '热门城市', '杭州市')).toEqual({ pc: ['3301'], inc: [] })
  await tap(page, '所属行业')
  await tap(page, '制造业')
  const whole = button(page, '全部').first()
  // Compares the text itself, so the order of the keys counts too. The region chosen before has to
  // stay.
  expect((await sent(page, '/personSearch', () => whole.click())).postDataJSON().filter).toBe(
    '{"pc":["3301"],"inc":["C"]}',
  )
  await tap(page, '制造业')
  expect(await whole.getAttribute('aria-pressed')).toBe('true')
  // Looks for the answer to the request whose industries are empty. The quotes are escaped because
  // the filter is a text inside the body.
  const answered = page.waitForResponse(answer => answer.request().postData()?.includes('\\"inc\\":[]') ?? false)
  expect(await choose('国标行业', '不限')).toEqual({ pc: ['3301'], inc: [] })
  const [{ partners }] = (await (await answered).json()).data.list
  await rows(page).first().getByRole('button', { name: /合作/ }).first().click()
  await page.waitForURL(`**/detail?personId=${partners[0].partnerPersonId}`)
})

test('the browse history deletes only the ticked rows, or the whole tab after "全选"', async () => {
  const page = await open('browseHistor/browseHistor?openchek=9')
  const ticks = tick(page, /^选择/)
  const remove = async () => {
    await tap(page, '删除')
    return new URL((await sent(page, '/deleteBrowse', () => confirm(page))).url()).searchParams
  }
  // Scrolling to the last row makes the list load more, and this repeats until the number of rows
  // is exact.
  const loadAll = (count: number) =>
    expect
      .poll(async () => {
        await rows(page).last().scrollIntoViewIfNeeded()
        return rows(page).count()
      })
      .toBe(count)

  await tap(page, '编辑')
  // The ticks are set before the rest is loaded, so they have to survive the arrival of further
  // rows.
  await ticks.nth(0).click()
  await ticks.nth(3).click()
  await loadAll(45)
  const days = await inFront(page).locator('article h2').allTextContents()
  // As many different days as headings means that no day got a second heading where two loaded
  // parts meet.
  expect([days[0], new Set(days).size]).toEqual(['今天', days.length])
  expect((await remove()).get('ids')).toMatch(/^\d+,\d+$/)
  await button(page, '编辑').waitFor()
  await loadAll(43)
  expect(
    await inFront(page)
      .getByText(/云屿科技集团|A&B/)
      .count(),
  ).toBe(0)

  await tap(page, '编辑')
  await tap(page, '人员')
  await button(page, /家企业/)
    .first()
    .waitFor()
  // Changing the tab has ended the editing, so it has to be started again.
  await tap(page, '编辑')
  await tick(page, '全选').click()
  // With "全选" the request names only the tab and has no `ids`, so rows that were not loaded are
  // covered too.
  expect(Object.fromEntries(await remove())).toEqual({ browseType: '2' })
  await inFront(page).getByText('暂无浏览记录～').waitFor()
})

test('a saved search with special characters in its keyword runs again, and deleting all saved searches asks first', async () => {
  const page = await open('subscribe/subscribe')
  const { keyword, filter } = (await sent(page, '/middle/search', () => tap(page, /^A&B/))).postDataJSON()
  // The characters &, # and % have a meaning in addresses, and would cut or change a keyword that
  // was not encoded.
  expect([keyword, JSON.parse(filter).pc]).toEqual(['A&B#1设计100%', ['31']])
  await page.goBack()
  await tap(page, '删除')
  await tick(page, '全选').click()
  // The first tap on this button showed the checkboxes, and this one deletes.
  await tap(page, '删除')
  await page.getByText('确定删除全部订阅条件？').waitFor()
  await confirm(page)
  await inFront(page).getByText('暂无相关信息～').waitFor()
  expect(await button(page, /^(删除|完成)$/).count()).toBe(0)
})

test('the copyright search drops a work type whose menu has gone, and opens a name with special characters correctly', async () => {
  const page = await open('copyright/copyrightSearch')
  const choose = (...names: string[]) => filterAfter(page, '/copyrightSearch', ...names)
  await button(page, '展开').waitFor()
  const chips = inFront(page).locator('ul > li')
  // Chips on one line share their upper edge, so the number of different edges is the number of
  // lines.
  expect(await chips.evaluateAll(all => new Set(all.map(chip => chip.getBoundingClientRect().top)).size)).toBe(5)

  const blank = { type: '', workerType: [], regDateList: [], finishDateList: [] }
  expect(await choose('云屿')).toEqual(blank)
  await choose('著作权类型', '作品著作权')
  // A chosen work type is sent as a text, while no choice is an empty array.
  expect(await choose('作品类型', '美术作品')).toEqual({ ...blank, type: '2', workerType: '美术作品' })
  // The menu is now named after its choice. Software has no work type, so `workerType` has to be
  // empty again.
  expect(await choose('作品著作权', '软件著作权')).toEqual({ ...blank, type: '1' })
  // Here "不限" is sent as one period with open ends, which differs from the empty array of an
  // untouched menu.
  expect((await choose('完成年限', '不限')).finishDateList).toEqual([{ start: '', end: '' }])
  expect(await choose('重置')).toEqual({ ...blank, type: '1' })
  await tap(page, '确定')

  const name = 'R&D 100% C#与C++代码检查软件'
  await inFront(page).getByRole('searchbox').fill('代码检查')
  await expect.poll(() => rows(page).count()).toBe(1)
  expect(await drawnText(rows(page).locator('em').first())).toBe('代码检查')
  await rows(page).getByText(name).click()
  await page.waitForURL('**/copyright/rjCopyright?*')
  await inFront(page).getByRole('definition').getByText(name).waitFor()
})

test('the region picker sends a completely ticked province as one code, and refuses to confirm an empty choice', async () => {
  // This `tap` belongs to the widget and hides the imported one, so it takes no page.
  const { page, section, tap } = await openWidget('tree')
  await tap('确定')
  await toast(page, '请选择地区')
  await section.getByRole('checkbox', { name: '浙江省' }).click()
  await tap('确定')
  // The province gives its own code 33 instead of a list of codes for its cities.
  expect(await section.getByRole('status').innerText()).toBe('33')
})
