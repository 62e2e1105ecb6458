import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { useProfile } from './useProfile'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

type Reply = { code?: string; data?: object | string }
const noAnswer: Reply = {}
/** The replies by path; each is used once, the last one for good. */
let replies: Record<string, (Reply | Promise<Reply>)[]>

beforeEach(() => {
  replies = {
    quota: [{ code: '0000' }],
    details: [{ code: '0000', data: { name: '云屿' } }],
    list: [{ code: '0000', data: 'rows' }],
  }
  vi.mocked(ask).mockImplementation(async path => {
    const { code, data } = await (replies[path].length > 1 ? replies[path].shift()! : replies[path][0])
    const body = code ? { code, msg: '', data, success: code === '0000' } : undefined
    return code === '0000' ? { ok: true, data, body: body! } : { ok: false, code: code ?? '', body }
  })
})

function open() {
  const shown = { rows: '' }
  const profile = useProfile<{ name: string }>({ pid: 'a' }, { quota: 'quota', details: 'details' }, fill =>
    fill(
      ask<string>('list').then(answer => (answer.ok ? answer.data : undefined)),
      rows => {
        shown.rows = rows
      },
    ),
  )
  return { profile, shown }
}

const look = ({ details, loading, quotaUsedUp }: ReturnType<typeof open>['profile']) =>
  `${details ? 'content' : loading ? 'skeleton' : 'failure'}${quotaUsedUp ? ' notice' : ''}`

test.each([
  ['every answer', {}, 'content', 'content'],
  ["the day's number used up", { quota: [{ code: '1300' }] }, 'skeleton notice', 'content notice'],
  ['an unknown subject', { quota: [{ code: '4040' }] }, 'failure', 'failure'],
  ['another code of the quota check', { quota: [{ code: '5000' }] }, 'failure', 'content'],
  ['no answer to the quota check', { quota: [noAnswer] }, 'failure', 'content'],
  ['refused details', { details: [{ code: '1001' }] }, 'failure', 'failure'],
  ['no answer for the details', { details: [noAnswer] }, 'failure', 'content'],
])('with %s', async (_, changed, first, later) => {
  const good = replies
  replies = { ...good, ...changed }
  const fresh = open().profile
  await fresh.loadWithinQuota()
  expect(look(fresh)).toBe(first)

  replies = good
  const { profile } = open()
  await profile.loadWithinQuota()
  replies = { ...good, ...changed }
  await profile.loadWithinQuota()
  expect(look(profile)).toBe(later)
})

test('answers of an earlier load change nothing once a newer one has begun', async () => {
  let answerLate!: (reply: Reply) => void
  replies.list = [
    new Promise(resolve => {
      answerLate = resolve
    }),
    { code: '0000', data: 'new rows' },
  ]
  const { profile, shown } = open()
  await profile.loadWithinQuota()
  await profile.loadWithinQuota()
  await vi.waitFor(() => expect(shown.rows).toBe('new rows'))
  answerLate({ code: '0000', data: 'old rows' })
  await new Promise(resolve => setTimeout(resolve))
  expect(shown.rows).toBe('new rows')
})
