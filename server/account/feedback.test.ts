/*
 * Follows feedback from filing through the delayed reply to an addition, and checks that users are
 * kept apart. `serviceOf` ties the requests to one token, so that a test can act as several users.
 * The tests read a record's id from the list, because filing doesn't return it.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ask } from '../testing.ts'

afterEach(() => vi.useRealTimers())

function serviceOf(token: string) {
  const post = (name: string, fields: object) => ask('POST', `/operation/api/custFeedback/${name}`, fields, { token })
  const get = (name: string, fields = {}) => ask('GET', `/operation/api/custFeedback/${name}`, fields, { token })
  const list = async (pageCurrent = 1) =>
    (await post('getMyFeedbackList', { pageCurrent, pageSize: 10, feedbackType: '' })).data.list
  return { post, get, list }
}

test('a report of wrong data gets a reply after ten seconds, and an addition joins the same thread', async () => {
  // Only the date is faked. Real timers keep running, so the awaited requests can't get stuck on
  // them.
  vi.useFakeTimers({ toFake: ['Date'] })
  const { post, get, list } = serviceOf('sample 13731000001')
  const [module] = (await get('getRedressModuleList')).data[1].redressModuleList
  await post('addInformationError', { objectionModule: module.id, feedbackCompanyName: '甲', feedbackContent: '有误' })
  const [{ id, status }] = await list()
  const details = async () => (await get('getMyFeedbackDetails', { id })).data
  expect(status).toBe(0)

  // Exactly ten seconds are enough, since a reply counts from the very millisecond of
  // `answeredAt`.
  vi.advanceTimersByTime(10_000)
  expect(await details()).toMatchObject({ status: 1, feedbackType: 1, questionTypeName: module.categoryName })
  await post('superadCustFeedback', { id, feedbackContent: '补充' })
  expect(await list()).toHaveLength(1)
  // The newest text decides the record's status, so it falls back to 0 while the first text keeps
  // its reply.
  expect(await details()).toMatchObject({
    status: 0,
    cliFeedbackBOList: [
      { feedbackContent: '有误', status: 1, replyContent: expect.any(String) },
      { feedbackContent: '补充', status: 0, replyContent: null },
    ],
  })
})

test('the sample account has two pages of feedback, which nobody else can read or add to', async () => {
  const { list } = serviceOf('sample')
  const [{ id }] = await list()
  expect(await list(2)).toHaveLength(3)
  const other = serviceOf('sample 13731000002')
  expect((await other.get('getMyFeedbackDetails', { id })).success).toBe(false)
  // An unknown id must not start a new record either, which the empty list below confirms.
  expect((await other.post('addCustFeedback', { id, feedbackContent: '别人的' })).success).toBe(false)
  expect(await other.list()).toEqual([])
})
