/*
 * Checks how users invite others by poster, link or code, how they join an organisation, and how
 * invitation records, members, business cards and contacts are listed. Several tests depend on the
 * clipboard, which they prepare before the app opens and which outlives a change of user or page.
 * Tests that alter an account sign in with a phone number of their own, while others share one
 * sample sign-in. Waits for requests and downloads are set up before the tap that causes them.
 */
import jsQR from 'jsqr'
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { inviteCodeOf } from '../server/data/account/organisations'
import { daysAgo } from '../server/data/dates'
import {
  blankPage,
  button,
  giveClipboard,
  holdBack,
  inFront,
  openApp,
  placeOf,
  rows,
  swipeLeft,
  tap,
  toast,
} from './browser'
import { askForCode, atHome, phonePage, type } from './signIn'

const invitePage = '/pagesUser/publicize/publicize'
const codePage = '/pagesUser/publicize/invitationCode?promotionSource=0&dateLimitStatus=0'
const sample = { token: 'sample copy invitations' }

/**
 * Permission and content of the clipboard are set before the app starts, so the app finds the text
 * there as one copied before it was opened. The text is written even if none is given, which
 * replaces whatever was there.
 */
async function openWithClipboard(address: string, storage: Record<string, unknown>, text = '') {
  const page = await blankPage()
  await giveClipboard(page)
  await copy(page, text)
  return openApp(address, storage)
}
const copy = (page: Page, text: string) => page.evaluate(copied => navigator.clipboard.writeText(copied), text)
const clipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText())
const field = (page: Page) => inFront(page).getByRole('textbox')
const shows = (page: Page, text: string) => inFront(page).getByText(text).first().waitFor()

/** Comes back from another window, and waits until the page has read the clipboard. */
const comeBack = (page: Page) =>
  page.evaluate(async () => {
    document.dispatchEvent(new Event('visibilitychange'))
    await navigator.clipboard.readText()
  })

/** Saves the poster. Returns the text of its QR code and the width of the picture in px. */
async function savePoster(page: Page) {
  const download = page.waitForEvent('download')
  await tap(page, '保存海报')
  const chunks = await (await (await download).createReadStream()).toArray()
  // The file is handed to the page as a plain array of numbers, where the browser itself decodes
  // the picture.
  const bytes = Array.from(Buffer.concat(chunks))
  const { pixels, width, height } = await page.evaluate(async png => {
    const picture = await createImageBitmap(new Blob([new Uint8Array(png)]))
    const { width, height } = picture
    const pen = new OffscreenCanvas(width, height).getContext('2d')!
    pen.drawImage(picture, 0, 0)
    return { pixels: pen.getImageData(0, 0, width, height).data, width, height }
  }, bytes)
  // jsQR needs the raw pixels, four bytes each, together with the size. It returns null when it
  // finds no code, and the address is then undefined.
  return { width, address: jsQR(pixels, width, height)?.data }
}

test("a copied invitation fills in the friend's code for a new user, who then counts as invited by the friend", async () => {
  const friend = { token: 'sample 13730000001' }
  // Worked out with the server's own function, so the poster, the clipboard and the field are
  // compared with the same code.
  const code = inviteCodeOf('13730000001')
  const page = await openWithClipboard(invitePage, friend)
  await tap(page, '邀请好友立得 专属福利')
  expect(await savePoster(page)).toEqual({ width: 540, address: `${inject('app')}/web/download?inviteCode=${code}` })
  await tap(page, '复制链接')
  await toast(page, '复制邀请链接成功')
  expect((await clipboard(page)).split(/\r?\n/)).toHaveLength(9)

  // Clearing the storage signs the friend out and makes this a new user's browser. The copied
  // invitation stays on the clipboard, and that is where the code comes from after the sign-in.
  await page.evaluate(() => localStorage.clear())
  await page.goto(inject('app') + phonePage)
  await askForCode(page, '13730000002')
  await page.keyboard.type('1234')
  await page.waitForURL('**/invitationCode?*')
  await expect.poll(() => field(page).inputValue()).toBe(code)
  await tap(page, '确认绑定')
  await page.getByRole('button', { name: '我知道了' }).click()
  await atHome(page)

  await openApp(invitePage, friend)
  await shows(page, '137****0002')
  // The full phone number may not occur anywhere in the page, not even hidden in its markup.
  expect(await page.content()).not.toContain('13730000002')
  await button(page, '今日邀请 1').waitFor()
})

test('an invitation code on the clipboard replaces the one in the field only if it was copied after the page had opened', async () => {
  // Makes four codes of 16 equal letters, such as "GGGGGGGGGGGGGGGG", so a failure shows at once
  // which source won.
  const [given, old, typed, newer] = [...'GOTN'].map(letter => letter.repeat(16))
  const page = await openWithClipboard(
    `${codePage}&inviteCode=${given}`,
    { token: 'sample 13730000003' },
    `邀请码${old}`,
  )
  await field(page).waitFor()
  await comeBack(page)
  expect(await field(page).inputValue()).toBe(given)

  // With its first letter cut off the code has 15 characters, which is too short to be confirmed.
  await field(page).fill(typed.slice(1))
  expect(await button(page, '确认绑定').isDisabled()).toBe(true)
  await field(page).fill(typed)
  await tap(page, '确认绑定')
  await toast(page, '邀请码不存在')
  await comeBack(page)
  // The clipboard still holds the text from before the page was opened, so coming back must not
  // overwrite what was typed.
  expect(await field(page).inputValue()).toBe(typed)

  await copy(page, `邀请码${newer}`)
  await comeBack(page)
  await expect.poll(() => field(page).inputValue()).toBe(newer)
})

test.each<[string, (page: Page) => Promise<unknown>]>([
  ['"跳过"', page => tap(page, '跳过')],
  ['the back arrow', page => tap(page, '返回')],
  ["the phone's back button", page => page.goBack()],
])('on the page for an invitation code after a sign-in, %s leads to the home page', async (_, leave) => {
  const page = await openApp(phonePage)
  await askForCode(page, '13730000004')
  await page.keyboard.type('1234')
  await shows(page, '请输入您的邀请码')
  await leave(page)
  await atHome(page)
})

test("if the invitation data fail to load, the poster can't be saved or shared until a retry succeeds", async () => {
  const page = await blankPage()
  // Only the first request fails, so the tap on retry gets the real data.
  await page.route('**/getInviteListByUserId', route => route.fulfill({ status: 502 }), { times: 1 })
  await openApp(invitePage, sample)
  await tap(page, '邀请好友立得 专属福利')
  const sheet = inFront(page).getByRole('dialog')
  await sheet.getByText('点击重试').waitFor()
  expect(await sheet.getByRole('button', { disabled: true }).count()).toBe(3)
  await sheet.getByText('点击重试').click()
  // This tap can only succeed on an enabled button, and its toast shows that it took effect.
  await tap(page, '更多')
  await toast(page, '分享失败')
})

test('the invitation records are filtered by a period only after "确定"', async () => {
  const page = await openApp(invitePage, sample)
  const asked = page.waitForRequest('**/getInviteListByGroupId')
  await tap(page, '今日邀请 3')
  const today = { starCreateDate: daysAgo(0), endCreateDate: daysAgo(0) }
  // Compares the whole body, so a further field would fail the test too. Today's period has the
  // same day as its start and end.
  expect((await asked).postDataJSON()).toEqual({ groupId: '', type: '1', ...today, pageCurrent: 1, pageSize: 7 })
  await shows(page, '共3条记录')

  await tap(page, '邀请时间 已筛选')
  await tap(page, '近7天')
  await tap(page, '结束时间')
  await inFront(page).getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await tap(page, '确定')
  await shows(page, '共5条记录')

  await tap(page, '邀请时间 已筛选')
  await tap(page, '重置')
  // Bringing the last row into view makes the list load its next page. With 7 records per page the
  // count goes from 7 to 14 and then to 20.
  await expect
    .poll(async () => {
      await rows(page).last().scrollIntoViewIfNeeded()
      return rows(page).count()
    })
    .toBe(20)
})

test('only the organisation whose code is in the field can be joined, even if the response for an earlier code comes late', async () => {
  const page = await openWithClipboard('/pagesUser/publicize/organizationManage', sample)
  await rows(page).filter({ hasText: '新人营' }).getByRole('button', { name: '复制企业码' }).click()
  await toast(page, '复制成功')
  // The button lies inside a row, and copying the code must not open that row's page.
  expect(page.url()).toContain('organizationManage')

  await openApp(invitePage, { token: 'sample 13730000005' })
  await tap(page, '立即加入')
  // A trial click waits until the button can be clicked but does not click it. By then the copied
  // code has been filled in and its organisation found.
  await button(page, '确认绑定').click({ trial: true })
  expect(await field(page).inputValue()).toBe('XR3T7')

  const release = await holdBack(page, '**/getGroupInfoByBusinessCode?businessCode=HX6M9')
  await field(page).fill('HX6M9')
  expect(await button(page, '确认绑定').isDisabled()).toBe(true)
  await field(page).fill('NOONE')
  await toast(page, '企业码不存在')
  // Waiting for the held response to finish makes sure that it has come after the answer for the
  // later code. The button must stay disabled, and Enter must not get round that.
  const late = page.waitForEvent('requestfinished', request => request.url().endsWith('HX6M9'))
  release()
  await late
  await field(page).press('Enter')
  expect(await button(page, '确认绑定').isDisabled()).toBe(true)

  await field(page).fill('XR3T7')
  await tap(page, '确认绑定')
  await tap(page, '确定')
  await toast(page, '加入组织成功')
  await shows(page, '(我)')
  await tap(page, '返回')
  await button(page, '知远新人营').waitFor()
})

test('the members of an organisation can be sorted and searched, and a swipe leads to the log of invitations', async () => {
  const page = await openApp(invitePage, sample)
  await tap(page, '杭州知远商贸华东...中心')
  await shows(page, '共30位成员')
  const asked: object[] = []
  // Collects the bodies of the requests for members, so that the test can prove below that a
  // search was not sent.
  page.on('request', request => request.url().endsWith('MemberPageList') && asked.push(request.postDataJSON()))
  await tap(page, '排序')
  await tap(page, '推广人数从高到低')
  await rows(page).first().getByText('(我)').waitFor()

  const search = inFront(page).getByPlaceholder('请输入成员昵称或手机号')
  await search.fill('林')
  await search.press('Enter')
  await toast(page, '请至少输入2个字')
  await search.fill('林知')
  await shows(page, '共1位成员')
  // Checked after the two-character search has shown its result, so a request for the single
  // character would have been recorded by now.
  expect(asked).not.toContainEqual(expect.objectContaining({ keyWord: '林' }))

  await swipeLeft(rows(page).first())
  await inFront(page).locator('[aria-current=true]', { hasText: '推广日志' }).waitFor()
  await type(page, '请输入推广人账号', '1380000')
  await shows(page, '共20条记录')
  await tap(page, '邀请时间')
  const [menu, chip] = [await placeOf(button(page, '邀请时间')), await placeOf(button(page, '今天'))]
  // The distance from the lower edge of the menu title to the first choice, which shows that the
  // panel opens right below the title.
  expect(chip.y - menu.y - menu.height).toBeLessThan(20)
  await tap(page, '今天')
  await tap(page, '确定')
  await shows(page, '共3条记录')
})

test('business cards can be sorted and deleted, and after saving one the user can add another or go back', async () => {
  const page = await openApp('/pagesUser/cardHolder/cardHolder', sample)
  await tap(page, '添加名片')
  await type(page, '请填写真实姓名', '王')
  await tap(page, '保存至名片夹')
  await tap(page, '继续添加')
  expect(await inFront(page).getByPlaceholder('请填写真实姓名').inputValue()).toBe('')
  await tap(page, '保存至名片夹')
  await tap(page, '完成')

  await tap(page, '按添加日期')
  await tap(page, '按姓名')
  // Sorting by name follows the pronunciation: Chen, Liang, Zhou.
  await expect.poll(() => rows(page).getByRole('heading').allInnerTexts()).toEqual(['陈立远', '梁思涵', '周雨桐'])
  // Deletes the second card, then the one that has moved into its place, then the last. entries()
  // supplies the number of the round, so the title must show 2, 1 and 0 cards left.
  for (const [gone, index] of [1, 1, 0].entries()) {
    await swipeLeft(rows(page).nth(index))
    await button(page, '删除').nth(index).click()
    await shows(page, `名片（${2 - gone}）`)
  }
  await toast(page, '删除了第0个cell')
  await shows(page, '暂无名片信息')
})

test('the address book scrolls to a tapped initial, and as a preview deletes no contact', async () => {
  const page = await openApp('/pagesUser/connections/connections', sample)
  await tap(page, '编辑')
  await inFront(page).getByRole('checkbox', { name: '全选' }).click()
  await inFront(page).getByRole('checkbox', { name: '全选', exact: true, checked: true }).waitFor()
  await inFront(page).getByRole('checkbox', { name: '安晓雯' }).click()
  // Deselecting one contact must also clear the box for selecting all.
  await inFront(page).getByRole('checkbox', { name: '全选', checked: false }).waitFor()
  await tap(page, '删除')
  await page.getByRole('button', { name: '确定' }).click()
  // The 14 contacts that were selected are still there and still selected after the deletion was
  // confirmed.
  expect(await rows(page).getByRole('checkbox', { checked: true }).count()).toBe(14)

  await inFront(page).locator('[data-index=F]').click()
  // Polled because the page may still be scrolling. The contact must end up near the top, less
  // than 300 px down.
  await expect.poll(async () => (await button(page, '方海波').boundingBox())!.y).toBeLessThan(300)
  await tap(page, '方海波')
  await tap(page, '编辑联系人')
  await shows(page, '相关企业（左划删除）')
})
