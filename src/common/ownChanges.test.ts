/*
 * Tests the rules by which `ownChanges` picks between a server's answer and the user's own change:
 * the time a request was sent, changes under way, the settling time and a switch of users. Replies
 * are held back by hand where the order of events matters.
 */
import { expect, test, vi } from 'vitest'
import { endSession, startSession } from './account/session'
import { ownChanges } from './ownChanges'

const now = () => performance.now()

test('a record has its latest state, whether that comes from a response or from a change by the user', () => {
  const { stateOf, learn, note } = ownChanges<boolean>()
  const before = now()
  learn('a', true, before)
  expect([stateOf('a'), stateOf('b')]).toEqual([true, undefined])
  note('a', false)
  // The request is older than the user's change, so its answer is ignored.
  learn('a', true, before)
  expect(stateOf('a')).toBe(false)
  // An answer without a state leaves the stored one alone.
  learn('a', undefined, now())
  expect(stateOf('a')).toBe(false)
  learn('a', true, now())
  expect(stateOf('a')).toBe(true)
})

test("while a record is being changed, only that record can't be changed again", async () => {
  const { change, learn, stateOf, isUnderway } = ownChanges<string>()
  const ends: Record<string, (reply: { ok: boolean }) => void> = {}
  const request = vi.fn((ids: unknown[]) => new Promise<{ ok: boolean }>(resolve => (ends[ids.join()] = resolve)))
  // All three start before any reply. The second finds no free record, sends nothing and gives
  // undefined; the third leaves out 1 and sends only [2].
  const [first, again, batch] = [change([1], 'on', request), change([1], 'off', request), change([1, 2], 'on', request)]
  expect(request.mock.calls).toEqual([[[1]], [[2]]])
  expect([isUnderway('1'), await again]).toEqual([true, undefined])

  learn(1, 'off', now()) // sent while the change is under way, so the answer may have the old state
  ends['1']({ ok: true })
  // Without `atOnce` nothing was stored in advance, so a refusal leaves record 2 without a state.
  ends['2']({ ok: false })
  await Promise.all([first, batch])
  expect([stateOf(1), stateOf(2), isUnderway(1)]).toEqual(['on', undefined, false])
})

test("if the server is slow to apply a change, responses to requests sent soon after the change don't undo it", async () => {
  const { change, learn, stateOf } = ownChanges<boolean>(1000)
  learn('a', true, now())
  await change(['a'], false, async () => ({ ok: true }))
  // The change counts as heard 1000 ms after its reply, so a request sent 900 ms later is still
  // too early. This holds as long as less than 100 ms pass between the two lines.
  learn('a', true, now() + 900)
  expect(stateOf('a')).toBe(false)
  learn('a', true, now() + 1000)
  expect(stateOf('a')).toBe(true)
})

test("the next user doesn't get the states from changes and requests that the last user began", async () => {
  startSession('first')
  const { change, learn, stateOf } = ownChanges<boolean>()
  // Taken before the second user's book exists, so it lies before that book's `since` and the
  // answer for "b" is dropped.
  const askedAt = now()
  let end!: (reply: { ok: boolean }) => void
  const request = () => new Promise<{ ok: boolean }>(resolve => (end = resolve))
  const changing = change(['a'], true, request)
  endSession()
  startSession('second')
  // The reply is written to the book that `change` took at its start, which belongs to the first
  // user.
  end({ ok: true })
  await changing
  learn('b', true, askedAt)
  expect([stateOf('a'), stateOf('b')]).toEqual([undefined, undefined])
})
