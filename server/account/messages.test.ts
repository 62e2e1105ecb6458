/*
 * Checks the message centre and the list of collected items through requests. Without a token of
 * its own, centreOf makes a random one, which gives the test a fresh copy of the sample account,
 * so reading or deleting messages can't disturb another test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { daysAgo } from '../data/dates.ts'
import { ask } from '../testing.ts'

// Runs after a failed test too, so a faked clock can't leak into the next one.
afterEach(() => vi.useRealTimers())

/**
 * The default is evaluated at every call, so two calls never share an account.
 */
function centreOf(token = `sample copy ${crypto.randomUUID()}`) {
  const call = (method: 'GET' | 'POST', name: string, fields = {}) =>
    ask(method, `/user/api/v1/setting/${name}`, fields, { token })
  return {
    token,
    call,
    list: async (fields = {}): Promise<any[]> =>
      (await call('POST', 'notificationMsgPage', { pageSize: 99, ...fields })).data.list,
    unread: async () => (await call('GET', 'getUnreadMsgNum')).data,
  }
}

test('messages come newest first, and are filtered by type and by time, both ends included', async () => {
  const { list } = centreOf()
  const all = await list()
  const times = all.map(({ createTime }) => createTime)
  // The page size of 99 is large enough to bring the 25 messages in one answer.
  expect(times).toHaveLength(25)
  expect(times).toEqual([...times].sort().reverse())
  expect([times[0] >= daysAgo(0), times[24] >= daysAgo(41)]).toEqual([true, true])

  const kinds = async (msgType: number) => new Set((await list({ msgType })).map(({ messageType }) => messageType))
  // Filter type 1 covers the message types 1 and 3, while type 2 covers just itself.
  expect([await kinds(1), await kinds(2)]).toEqual([new Set([1, 3]), new Set([2])])
  // The list runs from new to old, so index 5 is the start and index 2 the end. With both ends
  // included, that leaves the indexes 2 to 5.
  expect(await list({ startTime: times[5], endTime: times[2] })).toEqual(all.slice(2, 6))
})

test('the number of unread messages goes down when one is read or deleted', async () => {
  const { call, list, unread } = centreOf()
  const before = await unread()
  const [first, second, ...others] = await list()
  await call('GET', 'settingAllRead', { detailId: first.detailId })
  expect(await unread()).toBe(before - 1)
  await call('POST', 'settingMsgDelete', [first.detailId, second.detailId])
  // Two fewer, not three: the first message was already read when it was deleted, and only the
  // second was still unread.
  expect([await list(), await unread()]).toEqual([others, before - 2])
})

test('the message about a feedback arrives together with the reply, not before', async () => {
  // Fakes the date alone. Real timers keep running, so the requests can still finish.
  vi.useFakeTimers({ toFake: ['Date'] })
  const { token, list, unread } = centreOf('sample 13733000001')
  await ask('POST', '/operation/api/custFeedback/addCustFeedback', { feedbackContent: '建议' }, { token })
  expect([(await list()).length, await unread()]).toEqual([1, 1])
  // No timer has to fire: the message is already stored with a later time, and moving the clock
  // past it makes it visible.
  vi.advanceTimersByTime(10_000)
  expect([(await list())[0].messageType, await unread()]).toEqual([1, 2])
})

test('collected items are listed by kind, newest first, and their own pages show them as collected', async () => {
  const token = `sample copy ${crypto.randomUUID()}`
  const listed = async (collectType: number): Promise<any[]> =>
    (await ask('POST', '/user/api/v1/collect/searchCollectPage', { collectType, pageSize: 99 }, { token })).data.list
  const [news, all, notices, projects] = await Promise.all([1, 4, 5, 6].map(listed))
  // Kind 4 combines kinds 5 and 6, which is why 3 and 2 add up to 5.
  expect([news, all, notices, projects].map(({ length }) => length)).toEqual([12, 5, 3, 2])

  const article = await ask('GET', '/vqr/api/v1/development/getSoNewsDetails', { id: news[0].collectId }, { token })
  const policy = await ask('GET', '/vqr/policy/selectDetailById', { applyId: notices[0].refId }, { token })
  expect([article.data.collectType, policy.data.collectStatus]).toEqual([1, 1])

  await ask('POST', '/user/policyCollect/insert', { refId: '360001', collectType: '2' }, { token })
  // The new item comes first because it was collected last.
  expect((await listed(4))[0]).toMatchObject({ refId: '360001', collectType: '2' })
})
