/*
 * Follows a group from its main page to its members, people, news and clues. A recurring question
 * is whose records are asked for, so the tests compare `pid` and `groupId` in the requests caught
 * by `sentBy`. Others check that a filter panel takes effect only when confirmed, and that
 * responses arriving late or out of order don't disturb the page. `holdBack` creates those delays
 * and returns the function that ends them.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { daysAgo } from '../server/data/dates'
import { notable } from '../server/data/enterprises'
import { blankPage, button, drawnText, holdBack, inFront, openApp, rows, sentBy, tap, toast } from './browser'

const { full, signs } = notable()

const open = (page: string, pid = full.pid) =>
  openApp(`/enterpriseGroup/${page}?pid=${pid}&groupId=${pid}`, { token: 'sample' })
/**
 * With no argument, `undefined` is passed on and `open` falls back to `full.pid`.
 */
const openHub = (pid?: string) => open('enterpriseGroup/groupInfo', pid)
const text = (page: Page, words: string | RegExp) => inFront(page).getByText(words)
/**
 * The match is exact because names contain each other: `裁判文书` is also part of `历史裁判文书`.
 */
const cell = (page: Page, name: string) => inFront(page).getByText(name, { exact: true }).click()
const arrivesAt = (page: Page, path: string) => page.waitForURL(url => url.pathname.endsWith(path))

test('a member of a group opens its own records, and the menu there opens further records of this member', async () => {
  const page = await openHub()
  await cell(page, '裁判文书')
  await tap(page, '历史裁判文书')
  await text(page, /^集团内成员企业\d+家/).waitFor()
  const member = rows(page).nth(1)
  // Relies on the row's line order: the company's name has to come before the line that names the
  // records.
  const [name, chip] = (await drawnText(member)).split('\n').filter(line => /公司|裁判文书/.test(line))
  await member.getByRole('button', { name: '查看详情' }).click()
  await arrivesAt(page, 'lawIndex')
  await text(page, name).first().waitFor()
  await expect.poll(() => inFront(page).locator('nav [aria-current=true]').innerText()).toBe(`历史${chip}`)

  await tap(page, '裁判文书')
  expect(await inFront(page).locator('section [aria-current=true]').first().innerText()).toBe('裁判文书')
  const asked = await sentBy(page, 'getSoNewsInfo', () => tap(page, '新闻舆情'))
  // An empty `groupId` and another `pid` show that the news are those of the member. On the
  // group's own page, the next test expects `groupId` to be filled.
  expect(asked.groupId).toBe('')
  expect(asked.pid).not.toBe(full.pid)
  await button(page, '新闻舆情').waitFor()
})

test('the news on the page of a group are those of the whole group, and an entry without records says so', async () => {
  const page = await openHub(signs.pid)
  await cell(page, '终本案件')
  await toast(page, '暂无相关信息')
  expect(await sentBy(page, 'getSoNewsInfo', () => cell(page, '新闻舆情'))).toMatchObject({ groupId: signs.pid })
})

test.each(['getRiskNumInfo', 'selectClueGroupStatDataList'])(
  'the content below an optional section of the group page waits for the response of that section: %s',
  async service => {
    // The hold has to be in place before the app sends its first requests, so the page exists
    // before `openHub` loads the app into it.
    const page = await blankPage()
    const release = await holdBack(page, `**/${service}?*`)
    await openHub()
    const graph = button(page, '成员企业图谱')
    await text(page, /^主公司/).waitFor()
    // `isVisible` answers at once. The wait above makes sure that the page has been drawn, so a
    // missing button means that it is being held back.
    expect(await graph.isVisible()).toBe(false)
    release()
    await graph.waitFor()
  },
)

test('the filter panel for group members applies only with "确定", and refuses a minimum above the maximum', async () => {
  const page = await open('baseInfo/memberEnterprise')
  const field = (name: string) => inFront(page).getByPlaceholder(name)
  const isLit = async () => (await button(page, /^更多筛选/).getAttribute('class'))!.includes('text-theme')

  // Closing the panel with "收起" drops the choice: the next search has an empty `entStatus`.
  await tap(page, '更多筛选')
  await tap(page, '注销')
  await tap(page, '收起')
  await field('请输入企业名称').fill('有限')
  expect(await sentBy(page, 'getMember', () => page.keyboard.press('Enter'))).toMatchObject({
    keyword: '有限',
    entStatus: '',
  })

  await tap(page, '更多筛选')
  await tap(page, '100万以下')
  await field('最高资本').fill('100')
  await field('最低资本').fill('500')
  // A minimum of 500 over a maximum of 100 is refused and the minimum is emptied. The second tap
  // therefore goes through, with `regCapFrom` empty and `regCapTo` at 100.
  await tap(page, '确定')
  await toast(page, '最低资本应小于最高资本')
  const asked = await sentBy(page, 'getMember', () => tap(page, '确定'))
  expect(asked).toMatchObject({ regCapFrom: '', regCapTo: '100', entStatus: '' })
  expect(await isLit()).toBe(true)

  // The button's name now includes `已筛选`. The reopened panel still holds the confirmed maximum,
  // and "重置" sends a request without needing "确定".
  await tap(page, '更多筛选 已筛选')
  expect(await field('最高资本').inputValue()).toBe('100')
  expect(await sentBy(page, 'getMember', () => tap(page, '重置'))).toMatchObject({ regCapTo: '' })
  expect(await isLit()).toBe(false)

  await tap(page, '排序')
  const sorted = await sentBy(page, 'getMember', () => tap(page, '按成立日期从早到晚排序'))
  expect(sorted).toMatchObject({ sortField: 'esDate', sort: 'ASC' })
})

test("the posts of a person in a group show only under this person's row, even if the response comes late", async () => {
  const page = await open('baseInfo/groupPerson')
  const bar = (index: number) =>
    rows(page)
      .nth(index)
      .getByRole('button', { name: /家成员企业任职/ })
  const offices = inFront(page).getByRole('listitem')
  await offices.first().waitFor()
  const first = await offices.allTextContents()

  // The second person's response is held while the first row is opened again. Arriving late, it
  // must not replace the first person's posts.
  const release = await holdBack(page, '**/getPersonOffice')
  await bar(1).click()
  await expect.poll(() => offices.count()).toBe(0)
  await bar(0).click()
  release()
  await expect.poll(() => offices.allTextContents()).toEqual(first)
  expect(await inFront(page).getByRole('button', { expanded: true }).count()).toBe(1)
})

test('the card "疑似流出" of a group opens these clues, and the filter panel there applies only with "确定"', async () => {
  const page = await openHub()
  const list = 'selectEstateClueContentList'
  const card = button(page, /^疑似流出/)
  // The leading comma skips the whole match and keeps the group: `线索价值：12.5万` gives 12.5, which
  // the list has to repeat as its estimate.
  const [, value] = /线索价值：([\d.]+)万/.exec(await card.innerText())!
  expect(await sentBy(page, list, () => card.click())).toMatchObject({ groupId: full.pid, estateFlowType: '11' })
  await text(page, `预估价值${value}万元`).waitFor()

  const chooseInPanel = async () => {
    await tap(page, '更多筛选')
    await inFront(page).getByRole('group', { name: '财产类型' }).getByRole('button').nth(1).click()
    await tap(page, '近30天')
  }
  // The panel's choices are left unconfirmed, so changing the object must send a request without
  // them. `estateFlowType` stays, because it came from the card.
  await chooseInPanel()
  await tap(page, '全部对象')
  const ofMembers = await sentBy(page, list, () => tap(page, '集团成员'))
  expect(ofMembers).toMatchObject({ relevanceObjectType: 3, estateFlowType: '11', estateType: '', startTime: '' })

  // The new list has to be there before the panel is opened a second time.
  await rows(page).first().waitFor()
  await chooseInPanel()
  const confirmed = await sentBy(page, list, () => tap(page, '确定'))
  expect(confirmed.startTime).toBe(daysAgo(30))
  expect(confirmed.estateType).not.toBe('')
})
