/*
 * Drives the feedback form, the data correction form and the list of own feedback in a real
 * browser, and checks what the user sees as well as the JSON that the app posts. Most tests fill
 * in a form, then call `send`, which waits for the phone number, taps the submit button and hands
 * back the request body for comparison. Pictures reach the upload through `choose`, built from one
 * PNG that is read once. Tokens come from `signedIn`, which makes a different one on each call, so
 * no two tests here sign in with the same token.
 */
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { notable } from '../server/data/enterprises.ts'
import { isAlone } from './alone'
import { button, holdBack, inFront, openApp, rows, tap, toast } from './browser'
import { type } from './signIn'

const form = '/pagesUser/feedback/submitFree'
const signedIn = () => ({ token: `sample copy ${crypto.randomUUID()}` })
const opinion = '请填写10个字以上的问题描述'
const text = '希望可以把监控动态导出成表格。'

const png = [...readFileSync('public/static/imgs/default.png')]
/**
 * The bytes are those of the same PNG whatever `name` and `type` say, so `a.gif` differs only in
 * what it claims to be. `padding` appends that many zero bytes: 6_000_000 takes a picture over the
 * 5M limit.
 */
const file = (name: string, type = 'image/png', padding = 0) => ({ name, type, png, padding })
/** Chooses files for the upload. They are created in the page, because passing megabytes to it takes long. */
const choose = (page: Page, ...files: ReturnType<typeof file>[]) =>
  inFront(page)
    .locator('input[type=file]')
    .evaluate((input: HTMLInputElement, chosen) => {
      // `input.files` accepts only a FileList, which has no constructor of its own. A DataTransfer
      // supplies one.
      const transfer = new DataTransfer()
      for (const { name, type, png, padding } of chosen)
        transfer.items.add(new File([new Uint8Array(png), new Uint8Array(padding)], name, { type }))
      input.files = transfer.files
      // Setting `files` from a script fires no event, so without this line the app wouldn't notice
      // the choice.
      input.dispatchEvent(new Event('change'))
    }, files)
const pictures = (page: Page) => inFront(page).locator('.van-uploader__preview')

/** The form can't be sent without a phone number. The user's own number is filled in once it has loaded. */
const phoneNumberLoads = (page: Page) =>
  expect.poll(() => inFront(page).locator('[type=tel]').inputValue()).not.toBe('')

async function send(page: Page, path: string) {
  await phoneNumberLoads(page)
  // The wait has to start before the tap, or a quick request could be gone before anyone listens
  // for it.
  const request = page.waitForRequest(`**/${path}`)
  await tap(page, '提交反馈')
  return (await request).postDataJSON()
}

test('the feedback form keeps text and pictures over a change of tab and a lost network, and waits for a slow upload', async ({
  skip,
}) => {
  skip(isAlone, 'There is no network to lose.')
  const page = await openApp(form, signedIn())
  await type(page, opinion, text)
  await tap(page, '搜索问题')
  await choose(page, file('a.png'))
  await inFront(page).locator('.van-uploader__preview-delete').waitFor()
  await tap(page, '数据纠错')
  await tap(page, '意见反馈')
  // The network has to be back before the retry is tapped. The last wait of this part also fails
  // if more than one picture is restored, because a locator accepts just one match there.
  await page.context().setOffline(true)
  await inFront(page).getByText('网络错误').waitFor()
  await page.context().setOffline(false)
  await tap(page, '重新尝试')
  await pictures(page).waitFor()

  const release = await holdBack(page, '**/uploadAnnex')
  await choose(page, file('b.png'))
  // Not awaited yet: the request is expected only once the upload is released, so awaiting it here
  // would block the test before it reaches `release()`.
  const sent = send(page, 'addCustFeedback')
  await inFront(page).locator('[aria-busy]').waitFor()
  release()
  // Other fields may be present, but `annexList` must have exactly these two entries in this
  // order.
  expect(await sent).toMatchObject({
    questionType: '2',
    feedbackContent: text,
    contactWay: '13800000001',
    annexList: [{ name: 'a.png' }, { name: 'b.png' }],
  })
  await tap(page, '完成')
  await page.waitForURL('**/pages/mine/mine')
})

test('refused pictures show the reason, and feedback with a failed upload can be sent only once that picture is removed', async () => {
  const page = await openApp(form, signedIn())
  await type(page, opinion, text)
  await phoneNumberLoads(page)
  // The first two rounds leave no picture behind. The third offers five files, of which four are
  // kept: `fail`, `b`, `c` and `d`. With `fail` deleted, three remain for the final check.
  for (const [files, message] of [
    [[file('big.png', 'image/png', 6_000_000)], '每张图片不可超过5M'],
    [[file('a.gif', 'image/gif')], '仅支持jpg、jpeg、png格式'],
    [['fail', 'b', 'c', 'd', 'e'].map(name => file(`${name}.png`)), '最多可上传四张'],
  ] as const) {
    const release = await holdBack(page, '**/uploadAnnex')
    await choose(page, ...files)
    await toast(page, message)
    release()
  }
  await tap(page, '提交反馈')
  await toast(page, '图片上传失败，请删除后重试')
  await pictures(page).first().locator('.van-uploader__preview-delete').click()
  expect((await send(page, 'addCustFeedback')).annexList).toHaveLength(3)
})

test('a data correction opened from a profile has a fixed enterprise name, and comes first in the list of own feedback', async () => {
  const { pid, name } = notable().signs
  const page = await openApp(`/pagesFilter/detail/detail?pid=${pid}`, signedIn())
  await inFront(page).getByText(name).first().waitFor()
  await tap(page, /工具/)
  await tap(page, '数据纠错')
  expect(await inFront(page).getByPlaceholder('请输入企业名称').isEditable()).toBe(false)
  await type(page, '请描述您的问题', '这起案件已经撤诉')
  expect(await button(page, '提交反馈').isDisabled()).toBe(true)
  await tap(page, '更多数据纠错模块')
  await tap(page, '司法案件')
  expect(await send(page, 'addInformationError')).toMatchObject({ feedbackCompanyName: name, annexList: [], id: '' })
  await tap(page, '查看我的反馈')
  await rows(page).first().getByText('这起案件已经撤诉').click()
  await inFront(page).getByText('司法案件').waitFor()
  await tap(page, '追加反馈')
  await toast(page, '请等待客服回复后再次反馈')
})

test('a typed enterprise name is cleared only after the server has found no such enterprise', async () => {
  const page = await openApp(`${form}?selectIndex=1`, signedIn())
  const field = inFront(page).getByPlaceholder('请输入企业名称')
  await field.fill('慢慢')
  await field.blur()
  // Read once, directly after the blur and without polling, because the name must still be there
  // while the answer is pending.
  expect(await field.inputValue()).toBe('慢慢')
  await field.fill('没有这样的企业')
  await expect
    .poll(async () => {
      // Each round leaves the field anew and reads it at once, so the cleared value may show up
      // only in a later round.
      await field.focus()
      await field.blur()
      return field.inputValue()
    })
    .toBe('')
})

test('the list of own feedback loads more on scrolling, and an addition shows after going back', async () => {
  const page = await openApp('/pagesUser/feedback/myFeedback', signedIn())
  await rows(page).nth(9).scrollIntoViewIfNeeded()
  await rows(page).nth(12).click()
  await tap(page, '追加反馈')
  await type(page, opinion, text)
  expect(await inFront(page).getByText('佐证材料').count()).toBe(0)
  await expect.poll(() => inFront(page).getByPlaceholder('请填写联系电话').inputValue()).toBe('13800000001')
  // `toEqual` allows no further fields: the phone number is shown in this form but isn't sent with
  // an addition. The `id` is filled here, while a first correction sends an empty one.
  expect(await send(page, 'superadCustFeedback')).toEqual({ feedbackContent: text, id: expect.any(String) })
  await inFront(page).getByText('操作成功').waitFor()
  await tap(page, '返回')
  await inFront(page).getByText('第2次反馈').waitFor()
})

test('after sending feedback about a profile that failed to load, the user returns to the search results', async () => {
  const page = await openApp('/pagesQuery/queryList/queryList?keyword=断页', signedIn())
  await inFront(page).getByText('贸易有限公司').first().click()
  await tap(page, '提交反馈')
  await type(page, opinion, text)
  await type(page, '请填写联系电话', '13900000000')
  // The same words were tapped above to open the form. `send` now taps them on the form in front,
  // where they submit it.
  await send(page, 'addCustFeedback')
  await tap(page, '完成')
  await page.waitForURL('**/queryList?*')
})
