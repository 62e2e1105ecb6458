/*
 * Checks how `useAnswer` turns a reply into a state and a value, and which replies it ignores.
 * `ask` is a mock, so a test queues its reply before the request goes out. With `lazy`, a test
 * calls `load` or `restart` itself and can await the result. Otherwise the request starts inside
 * `useAnswer`, and the test has to poll.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from './useAnswer'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))
const asked = vi.mocked(ask)
const success = (data: unknown) => ({ ok: true as const, data, body: {} as never })
const failure = { ok: false as const, code: '' }
const question = { path: '/record' }

beforeEach(() => {
  asked.mockReset()
})

// Zero is a value, but an object whose fields are all empty isn't. Gaps such as the null in `tags`
// are gone before the value is held.
test.each([
  [success({ name: '甲', tags: [null, '乙'] }), 'ready', { name: '甲', tags: ['乙'] }],
  [success(0), 'ready', 0],
  [success(null), 'empty', undefined],
  [success([null]), 'empty', undefined],
  [success({ name: null, tags: [] }), 'empty', undefined],
  [failure, 'failed', undefined],
])('after the response %j the state is "%s"', async (reply, state, value) => {
  asked.mockResolvedValueOnce(reply)
  const answer = useAnswer(question)
  expect(answer.state).toBe('loading')
  await vi.waitFor(() => expect([answer.state, answer.value]).toEqual([state, value]))
})

test('if there is nothing to request, no request is sent, and the state is "empty"', () => {
  expect(useAnswer('').state).toBe('empty')
  expect(asked).not.toHaveBeenCalled()
})

test('only the response to the latest request is used', async () => {
  let answerFirst!: (reply: ReturnType<typeof success>) => void
  asked.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve))).mockResolvedValueOnce(success('新'))
  const answer = useAnswer(question, { lazy: true })
  const first = answer.load()
  await answer.load()
  // By now `latest` is 2, while this reply belongs to turn 1, so `load` drops it.
  answerFirst(success('旧'))
  await first
  expect(answer.value).toBe('新')
})

// `fail` only turns "loading" into "failed". `load` leaves "ready" alone, whereas `restart` sets
// "loading" first.
test('a value stays if `load` fails, but not if `restart` fails', async () => {
  asked.mockResolvedValue(failure)
  const answer = useAnswer(question, { lazy: true, known: '旧' })
  await answer.load()
  expect(answer).toMatchObject({ state: 'ready', value: '旧' })
  await answer.restart()
  expect(answer).toMatchObject({ state: 'failed', value: undefined })
})

test("a response that `pick` can't read counts as a failure, and doesn't leave the page loading", async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  asked.mockResolvedValueOnce(success({}))
  const answer = useAnswer(question, { lazy: true, pick: (data: any) => data.page.list })
  await answer.load()
  expect(answer.state).toBe('failed')
})

test('a response that comes after the user has left the page is ignored', async () => {
  asked.mockResolvedValue(success('迟'))
  const onAnswer = vi.fn()
  const page = effectScope()
  const { load } = page.run(() => useAnswer(question, { lazy: true, onAnswer }))!
  const loading = load()
  // This raises `latest`, so the waiting `load` returns before it calls `onAnswer`.
  page.stop()
  await loading
  expect(onAnswer).not.toHaveBeenCalled()
})
