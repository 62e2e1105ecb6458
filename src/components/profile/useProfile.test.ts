/*
 * Tests how a profile moves between its states, with a scripted `ask` in place of the server.
 * `replies` holds a queue for each path, `open` creates a profile with a single section, and
 * `look` condenses the profile's state into a short text. The good replies are restored before
 * each test, so a test changes only the path it is about.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { useProfile } from './useProfile'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

type Reply = { code?: string; data?: object | string }
/**
 * Without a code, the mocked `ask` returns no `body` either. That is how `useProfile` tells a lost
 * request ("failed") from a refusal by the server ("unavailable").
 */
const noAnswer: Reply = {}
/** The replies for each path, one after another. The last one is repeated. */
let replies: Record<string, (Reply | Promise<Reply>)[]>

beforeEach(() => {
  replies = {
    quota: [{ code: '0000' }],
    details: [{ code: '0000', data: { name: '云屿' } }],
    list: [{ code: '0000', data: 'rows' }],
  }
  vi.mocked(ask).mockImplementation(async path => {
    // The last reply stays in the queue, so a reload gets it again. A reply can also be a promise,
    // which keeps the request open until the test resolves it.
    const { code, data } = await (replies[path].length > 1 ? replies[path].shift()! : replies[path][0])
    const body = code ? { code, msg: '', data, success: code === '0000' } : undefined
    return code === '0000' ? { ok: true, data, body: body! } : { ok: false, code: code ?? '', body }
  })
})

const open = () =>
  effectScope().run(() => {
    const section = useAnswer<string>({ path: 'list' }, { lazy: true })
    const profile = useProfile<{ name: string }>({ pid: 'a' }, { quota: 'quota', details: 'details' }, section.load)
    return { profile, section }
  })!

const look = ({ details, lack, quotaUsedUp }: ReturnType<typeof open>['profile']) =>
  `${details ? 'content' : lack}${quotaUsedUp ? ' notice' : ''}`

// The last two columns are the state after a first load and after a reload of a profile that is
// already shown. Details on the screen outlast every problem but code 4040, which clears them.
// With code 1300 a first load stays at "loading" behind the notice.
test.each([
  ['all responses', {}, 'content', 'content'],
  ['the daily limit used up', { quota: [{ code: '1300' }] }, 'loading notice', 'content notice'],
  ['an unknown subject', { quota: [{ code: '4040' }] }, 'unavailable', 'unavailable'],
  ['another code of the quota check', { quota: [{ code: '5000' }] }, 'failed', 'content'],
  ['no response to the quota check', { quota: [noAnswer] }, 'failed', 'content'],
  ['refused details', { details: [{ code: '1001' }] }, 'unavailable', 'content'],
  ['a response without details', { details: [{ code: '0000' }] }, 'unavailable', 'content'],
  ['no response to the request for details', { details: [noAnswer] }, 'failed', 'content'],
])('a profile shows the right state on the first load and on a reload, with %s', async (_, changed, first, later) => {
  const good = replies
  replies = { ...good, ...changed }
  const fresh = open().profile
  await fresh.loadWithinQuota()
  expect(look(fresh)).toBe(first)

  replies = good
  // This second profile first loads well, so the changed replies meet one that already has
  // details.
  const { profile } = open()
  await profile.loadWithinQuota()
  replies = { ...good, ...changed }
  await profile.loadWithinQuota()
  expect(look(profile)).toBe(later)
})

test('after the notice about the daily limit is closed, the page offers a retry', async () => {
  replies.quota = [{ code: '1300' }]
  const { profile } = open()
  await profile.loadWithinQuota()
  profile.closeNotice()
  expect(look(profile)).toBe('failed')
})

test('responses to an earlier load are ignored after a newer load has begun', async () => {
  let answerLate!: (reply: Reply) => void
  replies.list = [
    new Promise(resolve => {
      // Keeps the first reply for the list open, so that it can arrive after the second.
      answerLate = resolve
    }),
    { code: '0000', data: 'new rows' },
  ]
  const { profile, section } = open()
  // This returns although the first reply for the list is still open, because `useProfile` doesn't
  // wait for the sections.
  await profile.loadWithinQuota()
  await profile.loadWithinQuota()
  await vi.waitFor(() => expect(section.value).toBe('new rows'))
  answerLate({ code: '0000', data: 'old rows' })
  // Leaves the late reply enough time to overwrite the new rows if it weren't ignored.
  await new Promise(resolve => setTimeout(resolve))
  expect(section.value).toBe('new rows')
})
