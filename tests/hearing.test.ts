/*
 * Checks what people who use a screen reader or a keyboard get: names of controls, the place of
 * the focus and announcements. `listen` installs an observer that collects announcements in
 * `window.said`, and `said` and `saysOnly` take them out again. It has to be called after the page
 * has opened and before the action under test. Changing pages inside the app keeps the record,
 * while loading a new document would lose both the list and the observer.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises'
import { button, hasFocus, inFront, openApp, placeOf, tap } from './browser'

declare global {
  interface Window {
    /** What a screen reader would have read aloud: the texts of live regions that have changed. */
    said: string[]
  }
}

const { full } = notable()
const judgments = '/pagesLaw/lawIndex/lawIndex?sel=7'
const open = (address: string) =>
  openApp(address, {
    token: 'sample copy hearing',
    lifeData: { vuex_pid: full.pid, vuex_entName: full.name, vuex_selName: '裁判文书' },
  })

/**
 * Records changes in live regions, as a screen reader reads them aloud. The content of a newly added region isn't read.
 */
const listen = (page: Page) =>
  page.evaluate(() => {
    window.said = []
    new MutationObserver(changes => {
      // A change of text is reported on the text node, which has no `closest`, so its parent is
      // used. For an added element the target is the parent it was added to, which is why a new
      // region isn't found here.
      const parts = changes.map(({ target }) => (target instanceof Element ? target : target.parentElement))
      // The set merges several changes to one region in the same batch, so they are recorded as
      // one announcement.
      for (const region of new Set(parts.map(part => part?.closest<HTMLElement>('[aria-live]'))))
        if (region?.checkVisibility() && !region.closest('[inert], [aria-hidden=true]') && region.innerText.trim())
          window.said.push(region.innerText.trim())
    }).observe(document, { subtree: true, childList: true, characterData: true })
  })
/**
 * Taking the texts out also empties the list, so each call returns only what was said since the
 * one before.
 */
const said = (page: Page) => page.evaluate(() => window.said.splice(0))
const saysOnly = async (page: Page, words: RegExp) => {
  const all: string[] = []
  // `push` returns the new length, so the poll ends with the first announcement. The check below
  // then fails if there was more than one or if the words differ.
  await expect.poll(async () => all.push(...(await said(page)))).toBeGreaterThan(0)
  expect(all).toEqual([expect.stringMatching(words)])
}

test('from a search to the records of an enterprise, screen readers get names, the right focus and announcements', async () => {
  const page = await open('/pagesQuery/queryList/queryList')
  await hasFocus(inFront(page).getByRole('searchbox', { name: '关键字' }))
  await listen(page)
  await page.keyboard.insertText('云屿科技')
  await page.keyboard.press('Enter')
  await saysOnly(page, /^搜索到\d+条企业信息$/)

  // Each step narrows the area. The menu then bears the name of the chosen city, and the focus has
  // to be on it.
  for (const name of ['全国', '浙江省', '杭州市', '全部']) await button(page, name).last().click()
  await hasFocus(button(page, '杭州市'))
  await saysOnly(page, /^搜索到\d+条企业信息$/)

  await tap(page, '保存条件')
  const question = page.getByRole('alertdialog', { name: /^提示.*搜索条件已保存成功/ })
  await hasFocus(question.getByRole('button', { name: '我知道了' }))
  // Enter works on whatever has the focus, so this closes the dialog only because its button was
  // focused.
  await page.keyboard.press('Enter')
  await question.waitFor({ state: 'detached' })

  await tap(page, full.name)
  await hasFocus(inFront(page).getByRole('heading', { name: '企业详情' }))
  await button(page, /裁判文书/)
    .first()
    .click()
  await hasFocus(inFront(page).getByRole('heading', { name: '裁判文书' }))
  // Covers everything since the last check, so the saved filter and the enterprise's page must not
  // have added announcements.
  await saysOnly(page, /^共\d+个裁判文书信息$/)
})

test('choosing a filter returns the focus to its menu and announces the new count once, and a tapped field keeps the focus', async () => {
  const page = await open(judgments)
  const records = inFront(page).getByRole('article')
  const word = inFront(page).getByRole('searchbox')
  await records.first().waitFor()
  await listen(page)
  await tap(page, '案由不限')
  const option = button(page, /^劳动争议/)
  // The option shows its own count, which the announcement has to repeat once the list is
  // filtered.
  const count = /\d+/.exec(await option.innerText())![0]
  await option.click()
  await hasFocus(button(page, '劳动争议'))
  await records.first().waitFor()
  expect(await said(page)).toEqual([`共${count}个裁判文书信息`])

  await tap(page, '劳动争议')
  // Closing a menu normally returns the focus to its button. Here the user tapped a field, so the
  // focus has to stay there.
  await word.click()
  await button(page, '收起').waitFor({ state: 'detached' })
  await hasFocus(word)
  await word.fill('没有这样的案号')
  await word.press('Enter')
  await expect.poll(() => said(page)).toContain('暂无数据～')
})

test('in a picker the focus starts on the options and reaches "确认" last, although the button stands above them', async () => {
  const page = await open('/pagesUser/userInfo/userInfo')
  // After a key press, a browser would draw a focus ring around the option. An iPhone would do so even after a tap. The
  // app hides this ring.
  await button(page, /^职务/).press('Enter')
  const picker = inFront(page).getByRole('dialog', { name: '职务' })
  const choice = picker.locator(':focus-visible')
  await choice.waitFor()
  expect(await choice.evaluate(element => getComputedStyle(element).outlineStyle)).toBe('none')
  // `last` goes by the order in the document, which the Tab key follows too. The comparison of `y`
  // below goes by what is drawn, where "确认" stands higher.
  const confirm = picker.getByRole('button').last()
  expect(await confirm.innerText()).toBe('确认')
  expect((await placeOf(confirm)).y).toBeLessThan((await placeOf(choice)).y)
})

test.each([
  ['the sort menu of a search', '/pagesQuery/queryList/queryList?keyword=科技', '排序', '注册资本从高到低'],
  ['the filter of a scan', '/pagesScan/scan/scan', '筛选', '确定'],
  ['the menu with all record lists', judgments, '裁判文书', '关闭'],
])(
  'closing %s returns the focus to its button, even on phones where a tap sets no focus',
  async (_, address, opener, choice) => {
    const page = await open(address)
    const title = (expanded: boolean) => inFront(page).getByRole('button', { name: opener, exact: true, expanded })
    await title(false).click()
    await title(true).waitFor()
    // Playwright's click would focus the button. `click()` in the page leaves the focus on the
    // scroller, as on a phone where a tap sets none, so the app can't rely on the tapped element
    // having had it.
    await button(page, choice).evaluate((tapped: HTMLElement) => {
      tapped.closest<HTMLElement>('.page-scroller')!.focus()
      tapped.click()
    })
    await hasFocus(title(false))
  },
)
