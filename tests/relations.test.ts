/*
 * Follows the links between records: combined filters, one job posting leading to another,
 * co-shareholders and the enterprises they share, monitoring, and owners shown in steps. Each test
 * opens a tab with openTab and acts on the page in front. Expected numbers are often read from the
 * page itself before a tap, then compared with what the tap brings up.
 */
import { expect, test } from 'vitest'
import { companies, notable } from '../server/data/enterprises'
import { inFront, openApp, rows } from './browser'

const { full } = notable()

/**
 * Without a second argument, the tab belongs to the sample enterprise full.
 */
const openTab = (sel: number, { pid, name } = full) =>
  openApp(`/pagesBasic/basicInfo/basicInfo?sel=${sel}`, {
    token: 'sample',
    lifeData: { vuex_pid: pid, vuex_entName: name },
  })

test('the filters of the job postings combine, and each menu keeps its choice', async () => {
  const page = await openTab(14)
  const total = inFront(page).getByText(/^共\d+条招聘职位信息$/)
  const options = inFront(page).locator('[aria-pressed]')
  const open = (title: string) => inFront(page).getByRole('button', { name: title, expanded: false }).click()
  await open('办公地点')
  await options.filter({ hasText: /^杭州市/ }).click()
  await open('经验要求')
  const experience = options.filter({ hasText: /^3-5年/ })
  // The number is read while the city filter is active, so it already counts both filters
  // together. An option "3-5年(7)" gives 7, and the total must then be 7.
  const count = (await experience.textContent())!.match(/\((\d+)\)/)![1]
  await experience.click()
  await expect.poll(() => total.textContent()).toBe(`共${count}条招聘职位信息`)
  // After a choice, the menu bears the name of the chosen option instead of its first title.
  await open('杭州市')
  await expect.poll(() => inFront(page).locator('[aria-pressed=true]').textContent()).toBe(`杭州市(${count})`)
})

test('a job posting leads to another one of the same enterprise, and going back shows the first one again', async () => {
  const page = await openTab(14)
  const name = (await rows(page).first().getByRole('button').textContent())!
  await rows(page).first().click()
  await inFront(page).getByRole('heading', { name, level: 2 }).waitFor()
  const other = inFront(page).getByRole('listitem').getByRole('button').nth(1)
  const otherName = (await other.locator('span').nth(1).textContent())!
  await other.click()
  await inFront(page).getByRole('heading', { name: otherName, level: 2 }).waitFor()
  await page.goBack()
  await inFront(page).getByRole('heading', { name, level: 2 }).waitFor()
})

test('the button in the row of a co-shareholder opens the enterprises that both hold, and a tap on the name does not', async () => {
  const page = await openTab(9)
  const row = rows(page).first()
  const count = Number((await row.locator('b').textContent())!)
  // The pattern excludes "共", so it finds the short name and not a text with the shared count. If
  // this tap opened a page, the row would no longer be in front for the next line.
  await row.getByText(/^[^共]{2,4}$/).click()
  await row.getByRole('button').click()
  await inFront(page).getByRole('heading', { name: '共同持股企业' }).waitFor()
  expect(await rows(page).count()).toBe(count)
  await page.goBack()
  await inFront(page)
    .getByText(/个协同股东$/)
    .waitFor()
})

test('the monitoring of an enterprise can be started from the list of its changes', async () => {
  const page = await openTab(4, companies()[300])
  await inFront(page).getByRole('button', { name: '+ 监控' }).click()
  await inFront(page).getByText('你已监控该企业').waitFor()
})

test('"查看更多" shows up to five more beneficial owners', async () => {
  const page = await openTab(7)
  const owners = inFront(page)
    .locator('section')
    .filter({ has: page.getByRole('heading', { name: /^受益所有人/ }) })
    .last()
  // Twelve owners appear as 5, 10 and 12. The last step adds only two, and then the button must be
  // gone.
  for (const count of [5, 10, 12]) {
    await expect.poll(() => owners.getByRole('article').count()).toBe(count)
    const more = owners.getByRole('button', { name: '查看更多' })
    if (count < 12) await more.click()
    else expect(await more.count()).toBe(0)
  }
})
