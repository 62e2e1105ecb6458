/*
 * Runs the same deletion test on both histories, with `ask` mocked so that the answers can succeed
 * or fail in a set order. `words` and `records` give the two histories the same three functions:
 * `load`, `remove` and `shown`.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { useInPage } from '@/kit/testing'
import { useRecentSearches } from './useRecentSearches'
import { useVisited } from './useVisited'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))
vi.mock('@/kit/dialogs')

const words = () => {
  const recent = useInPage(() => useRecentSearches('/words', 1, { pick: data => data.list })).used
  return {
    ...recent,
    // Reads through `recent`, because the spread above has copied the `list` of that moment.
    shown: () => recent.list.map(({ id }) => id),
    remove: (id?: string) => recent.remove(id ? [id] : []),
  }
}
const records = () => {
  const visited = useInPage(() => useVisited(1)).used
  return {
    ...visited,
    shown: () => visited.list.rows.map(({ id }) => id),
    // Without an id, `find` returns undefined, and `remove` then deletes all records.
    remove: (id?: string) => visited.remove(visited.list.rows.find(record => record.id === id)),
  }
}

test.each([
  ['a searched word', words],
  ['a visited record', records],
])("%s disappears after its deletion, even if the list can't be reloaded", async (_, open) => {
  const { load, remove, shown } = open()
  const list = ['a', 'b', 'c'].map(id => ({ id }))
  const success = (data: object) => ({ ok: true as const, data, body: {} as never })
  vi.mocked(ask).mockResolvedValueOnce(success({ list, totalCount: 3 }))
  await load()
  for (const [id, left] of [
    ['b', ['a', 'c']],
    [undefined, []],
  ] as const) {
    // The first answer is for the deletion, the second for the reload after it, which fails.
    vi.mocked(ask).mockResolvedValueOnce(success({})).mockResolvedValueOnce({ ok: false, code: '' })
    await remove(id)
    expect(shown()).toEqual(left)
  }
  // The deleted id `a` comes back in a new answer and must be shown, so deleted ids may not stay
  // hidden for good.
  vi.mocked(ask).mockResolvedValueOnce(success({ list: [{ id: 'a' }], totalCount: 1 }))
  await load()
  expect(shown()).toEqual(['a'])
})

test("a visited record without an id can't be deleted, since the request would delete all records", async () => {
  // The mock still counts the calls of the tests above.
  vi.mocked(ask).mockClear()
  await useInPage(() => useVisited(1)).used.remove({ id: null } as never)
  expect(ask).not.toHaveBeenCalled()
})
