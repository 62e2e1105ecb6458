/*
 * Checks the services behind the home page: popular searches, banners, and policies with their
 * details, collecting and attachments. Most requests go through `ask`, while files are fetched
 * from `api` directly. The tests find policies by their place in the list, so they depend on its
 * order. Collecting changes the user's state, which is why that test removes what it added.
 */
import { expect, test } from 'vitest'
import { api } from '../api.ts'
import { enterpriseOf } from '../data/enterprises.ts'
import { refusedPolicy } from '../data/business/policies.ts'
import { ask } from '../testing.ts'

/**
 * By default the page is large enough for all 45 policies. An empty `token` stands for a
 * signed-out user, and without one `ask` decides.
 */
const latest = async (fields: object = { pageCurrent: 1, pageSize: 100 }, token?: string) =>
  await ask('POST', '/vqr/policy/selectLatestPolicyList', fields, { token })
const detail = async (applyId: string) => await ask('GET', '/vqr/policy/selectDetailById', { applyId })

test("a signed-out user gets popular searches, banners and policies, which don't tell whether they are collected", async () => {
  const hot = await ask('GET', '/user/api/v1/user/hotSearchRankingsHour', {}, { token: '' })
  expect(hot.data).toHaveLength(10)
  for (const { name, pid } of hot.data) expect(enterpriseOf(pid)?.name).toBe(name)

  const {
    data: [first],
  } = await ask('GET', '/operation/api/operaBanner/getClientOperaBannerList', {}, { token: '' })
  // Follows the banner's link: the text after `id=` must be the id of an existing policy.
  expect(await detail(first.linkAddress.split('id=')[1])).toMatchObject({ success: true })
  expect((await api.request(first.androidAnnex.storagePath)).headers.get('Content-Type')).toBe('image/svg+xml')

  // The field has to be absent. A value of 2 would claim that the policy isn't collected.
  expect((await latest({}, '')).data.list[0]).not.toHaveProperty('collectStatus')
  // A token that is no longer valid is refused, unlike an empty one.
  expect(await latest({}, 'expired')).toMatchObject({ code: '4035' })
})

test('policies come page by page, newest first, in all states', async () => {
  // Five pages of 10 are fetched at once and joined. Compared with the single long page, they show
  // that no policy is lost or repeated between pages.
  const pages = [1, 2, 3, 4, 5].map(pageCurrent => latest({ pageCurrent, pageSize: 10 }))
  const rows = (await Promise.all(pages)).flatMap(({ data }) => data.list)
  expect((await latest()).data.list).toEqual(rows)
  // 45 policies fill four pages and half of the fifth.
  expect((await latest({ pageCurrent: 5, pageSize: 10 })).data).toMatchObject({ totalCount: 45, totalPage: 5 })
  const dates = rows.map(({ releaseDate }) => releaseDate)
  // The copy is needed because `sort` changes an array in place, and `dates` would then be
  // compared with itself.
  expect(dates).toEqual([...dates].sort().reverse())
  expect(new Set(rows.map(({ applyStatus }) => applyStatus))).toEqual(new Set([0, 1, 2]))
})

test('collecting a policy changes its state and the number of collected items, unless the server refuses', async () => {
  // The number is compared with its value from before, so the test doesn't depend on how many
  // items the user starts with.
  const collected = async () => (await ask('GET', '/user/api/v1/collect/searchPersonalCenter')).data.collectNum
  const change = (how: string, refId: string) => ask('POST', `/user/policyCollect/${how}`, { refId, collectType: 1 })
  const before = await collected()
  const { applyId } = (await latest()).data.list[10]

  expect(await change('insert', applyId)).toMatchObject({ success: true })
  // The list, the details and the user's total must all show the change.
  expect([
    (await latest()).data.list[10].collectStatus,
    (await detail(applyId)).data.collectStatus,
    await collected(),
  ]).toEqual([1, 1, before + 1])
  await change('deleteByRefId', applyId)
  expect([(await detail(applyId)).data.collectStatus, await collected()]).toEqual([2, before])

  expect(await change('insert', refusedPolicy)).toMatchObject({ success: false, msg: '该政策暂不支持收藏' })
  // A refusal must leave the state as it was.
  expect((await detail(refusedPolicy)).data.collectStatus).toBe(2)
})

test('attachments can be fetched, except one that was withdrawn', async () => {
  // The third policy is one with two attachments, the second of them withdrawn.
  const { applyId } = (await latest()).data.list[2]
  const [form, withdrawn] = (await detail(applyId)).data.attachments
  expect(await (await api.request(form.attachmentUrl)).text()).toMatch(/^%PDF/)
  expect((await api.request(withdrawn.attachmentUrl)).status).toBe(404)
  expect(await detail('0')).toMatchObject({ success: false, msg: '该政策不存在或已下架' })
})
