/*
 * Checks `usePagedList` by the requests it sends and by the rows, total and status it then shows.
 * The mocked `ask` is answered in one of three ways: by hand through `answers`, which fixes the
 * order of the replies; from a queue of prepared replies; or by an imitation of a server that cuts
 * pages out of rows a test can change. The last way shows what happens when rows move between
 * pages, where records could be doubled or lost.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ask } from '@/common/api/request'
import { usePagedList, type Batch } from './usePagedList'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))
const asked = vi.mocked(ask)
type Reply = Awaited<ReturnType<typeof ask>>

/** Each request waits until the test answers it. */
let answers: ((reply: Reply) => void)[]
// A request is answered by its index in `answers`. Replies queued with `mockResolvedValueOnce` are
// used up first and add nothing here, so after one queued reply `answers[0]` belongs to the second
// request. The reset also drops the previous test's calls and unused replies.
beforeEach(() => {
  answers = []
  asked.mockReset().mockImplementation(
    () =>
      new Promise(resolve => {
        answers.push(resolve)
      }),
  )
})

const page = (list: unknown, totalCount = 0): Reply => ({ ok: true, data: { list, totalCount }, body: {} as never })
const failure: Reply = { ok: false, code: '' }
const settle = () => new Promise(resolve => setTimeout(resolve))
const askedPages = () => asked.mock.calls.map(([, data]) => (data as { pageCurrent: number }).pageCurrent)

test('pages are loaded one after another, and a page that failed is requested again', async () => {
  const list = usePagedList<number>(() => ({ path: '/list', data: {} }))
  void list.restart()
  // Page 1 is still loading, so this call must not send a request. Otherwise `answers[1]` would
  // belong to it.
  void list.more()
  answers[0](page([1, 2], 4))
  await settle()
  void list.more()
  answers[1](failure)
  await settle()
  expect(list).toMatchObject({ rows: [1, 2], status: 'loadmore' })
  void list.more()
  answers[2](page([3, 4], 4))
  await settle()
  expect(list).toMatchObject({ rows: [1, 2, 3, 4], total: 4, status: 'nomore' })
  expect(askedPages()).toEqual([1, 2, 2])
})

test('a response to a request from before a restart is ignored', async () => {
  const seen: unknown[] = []
  let word = '甲'
  const list = usePagedList<string>(() => ({ path: '/list', data: { word } }), {
    onPage: data => seen.push(data?.list),
  })
  void list.restart()
  word = '乙'
  void list.restart()
  answers[1](page(['乙'], 1))
  answers[0](page(['甲'], 9))
  await settle()
  expect(list).toMatchObject({ rows: ['乙'], total: 1, status: 'nomore' })
  expect(seen).toEqual([['乙']])
})

test('changed filters apply only after a refresh, which keeps the old rows until its response comes', async () => {
  const filters = { word: '甲' }
  const list = usePagedList<number>(() => ({ path: '/list', data: filters }))
  void list.restart()
  answers[0](page([1], 3))
  await settle()
  // The object is changed in place, so the next page can carry 甲 only if the list has kept its own
  // copy of the fields.
  filters.word = '乙'
  void list.more()
  expect(asked.mock.calls[1][1]).toMatchObject({ word: '甲', pageCurrent: 2 })
  answers[1](page([2], 3))
  await settle()
  void list.refresh()
  expect(asked.mock.calls[2][1]).toMatchObject({ word: '乙', pageCurrent: 1 })
  expect(list.rows).toEqual([1, 2])
  answers[2](page([7], 1))
  await settle()
  expect(list.rows).toEqual([7])
})

/** Answers with pages of two rows each. `held` has the rows of the server, which a test can change. */
function serve(held: { rows: string }) {
  // The rows are read when a request is sent, so a change to `held` shows in later pages. For page
  // 2 of abcdefg, `last` is 4 and the page is cd. Page 4 has only g, and page 5 is empty.
  asked.mockImplementation(async (_, fields) => {
    const last = (fields as { pageCurrent: number }).pageCurrent * 2
    return page(held.rows.slice(last - 2, last).split(''), held.rows.length)
  })
}

// prettier-ignore
test.each([
  ['nothing new', 'abcdefg', {}, 'ab|cd', [1]],
  ['a new record above the others', 'xabcdefg', {}, 'xab|cd', [1]],
  ['more new records than a page holds', 'xyzabcdefg', {}, 'xyzab|cde', [1, 2, 3, 4]],
  ['a record gone from the first page', 'bcdefg', {}, 'b|cde', [1, 2]],
  ['another order', 'dabcefg', {}, 'dab|c', [1, 2]],
  ['a record of the second page changed by the user', 'abcdefg', { hasChanged: true }, 'ab|cd', [1, 2]],
  ['the rows of another keyword', 'abcdefg', { word: '乙' }, 'ab', [1]],
])('a refresh of two pages finds %s, and every record shows only once', async (_, later, { hasChanged, word = '甲' }: { hasChanged?: boolean; word?: string }, shown, pages) => {
  // What page 1 brings decides how far a refresh goes. If it joins up with the old rows, as xa
  // does with ab, one request is enough. For xyzabcdefg page 1 is xy, so the refresh goes on to
  // page 4 and has xyzabcde. For bcdefg page 1 is bc, without a, so page 2 follows and adds de.
  // Another keyword makes a new list, which starts with page 1 alone.
  const held = { rows: 'abcdefg' }
  serve(held)
  const data = { word: '甲' }
  const list = usePagedList<string>(() => ({ path: '/list', data }), { size: 2, idOf: row => row })
  await list.restart()
  await list.more()
  held.rows = later
  data.word = word
  await list.refresh(hasChanged)
  // The requests of `restart` and `more` are cut off. The bar shows where a page of the list ends:
  // a new row at the top joins the old first page, as in xab|cd.
  expect([list.pages.map(rows => rows.join('')).join('|'), askedPages().slice(2)]).toEqual([shown, pages])
  while (list.status === 'loadmore') await list.more()
  expect(list).toMatchObject({ rows: [...later], total: later.length })
})

test('a refresh that replaces an unfinished refresh of all pages also loads all pages', async () => {
  serve({ rows: 'abcdef' })
  const list = usePagedList<string>(() => ({ path: '/list' }), { size: 2 })
  await list.restart()
  await list.more()
  // The second refresh replaces the first, but takes over its duty to load all pages: both ask for
  // page 1, then page 2 follows. The rows are unchanged, so without that duty page 1 is enough, as
  // the last refresh shows.
  await Promise.all([list.refresh(true), list.refresh()])
  await list.refresh()
  expect(askedPages().slice(2)).toEqual([1, 1, 2, 1])
})

test('a refresh of many pages sends at most four requests at once', async () => {
  const held = { rows: 'abcdefghijklmnopqrstuvwx' }
  serve(held)
  const list = usePagedList<string>(() => ({ path: '/list' }), { size: 2 })
  await list.restart()
  while (list.status === 'loadmore') await list.more()
  held.rows = held.rows.slice(1)
  const answer = asked.getMockImplementation()!
  let [out, most] = [0, 0]
  asked.mockImplementation(async (...question) => {
    // `out` counts the requests that have no reply yet, and `most` is its highest value. The pause
    // keeps requests open long enough to overlap.
    most = Math.max(most, ++out)
    await settle()
    out--
    return answer(...question)
  })
  await list.refresh()
  expect([list.rows.join(''), most]).toEqual([held.rows, 4])
})

test('a refresh of a list that has become shorter ignores the pages after its end', async () => {
  const list = usePagedList<string>(() => ({ path: '/list' }), { size: 1 })
  for (const row of 'abc') asked.mockResolvedValueOnce(page([row], 3))
  await list.restart()
  await list.more()
  await list.more()
  // The list had three pages and now has two. The third reply has the total 0, which must not
  // replace the 2 from the pages with rows.
  for (const reply of [page(['b'], 2), page(['c'], 2), page(null, 0)]) asked.mockResolvedValueOnce(reply)
  await list.refresh()
  expect(list).toMatchObject({ rows: ['b', 'c'], total: 2, data: { totalCount: 2 }, status: 'nomore' })
})

test('a refresh that fails on a later page leaves the list unchanged', async () => {
  const held = { rows: 'abcdef' }
  serve(held)
  const list = usePagedList<string>(() => ({ path: '/list' }), { size: 2, idOf: row => row })
  await list.restart()
  await list.more()
  held.rows = 'bcdef'
  // Page 1 succeeds with the new total 5, then page 2 fails. The old rows and total must stay, so
  // replies may be applied only when all have come.
  asked.mockResolvedValueOnce(page(['b', 'c'], 5)).mockResolvedValueOnce(failure)
  await list.refresh()
  expect(list).toMatchObject({ rows: ['a', 'b', 'c', 'd'], total: 6, status: 'loadmore', failed: false })
})

// prettier-ignore
test.each([
  ['that has grown shows no record twice', { end: 'full', idOf: (row: string) => row }, 'abcdef', 'xyabcdef', 'abcdef'],
  ['that has grown shows no record twice, even without ids', {}, 'abcdef', 'xabcdef', 'abcdef'],
  ["that hasn't changed shows both of two equal records", {}, 'abbcde', 'abbcde', 'abbcde'],
] as const)('a list %s', async (_, options, first, later, shown) => {
  // Without ids, page 1 is ab and page 2 is bc in both cases, so the rows can't tell a repeated b
  // from a second equal one. The total can: in one case it grows from 6 to 7, because b has moved
  // down, and in the other it stays 6.
  const held: { rows: string } = { rows: first }
  serve(held)
  const list = usePagedList<string>(() => ({ path: '/list' }), { size: 2, ...options })
  await list.restart()
  held.rows = later
  while (list.status === 'loadmore') await list.more()
  expect(list.rows.join('')).toBe(shown)
})

test.each([[null], [undefined], [[]]])('a first page with the list %j ends the list', async list => {
  const paged = usePagedList(() => ({ path: '/list', data: {} }))
  void paged.restart()
  answers[0](page(list, 5))
  await settle()
  expect(paged).toMatchObject({ rows: [], status: 'nomore' })
})

test('rows kept from an earlier response show until the first page has loaded', async () => {
  const list = usePagedList<number>(() => ({ path: '/list' }), { known: [7, 8] })
  void list.refresh()
  // Known rows are shown but don't count as a loaded page, so the reply replaces them instead of
  // adding to them.
  expect(list).toMatchObject({ rows: [7, 8], status: 'loading' })
  answers[0](page([1], 1))
  await settle()
  expect(list.rows).toEqual([1])
})

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index)

// prettier-ignore
test.each([
  ['a page with more rows than requested counts as full', 'full', { list: numbers(11) }, { status: 'loadmore', total: undefined }],
  ['a null row counts towards the size of its page', 'full', { list: [null, ...numbers(9)] }, { status: 'loadmore', rows: numbers(9) }],
  ['a null row counts towards the total', 'total', { list: [1, null], totalCount: 2 }, { status: 'nomore', rows: [1] }],
  ['a page of null rows ends a list without a total', 'total', { list: Array(10).fill(null) }, { status: 'nomore' }],
  ['a total that the server sends as a text becomes a number', 'total', { list: [], totalCount: '0' }, { status: 'nomore', total: 0 }],
  ['a list without a total goes on after a full page', 'total', { list: numbers(10), totalCount: null }, { status: 'loadmore', total: undefined }],
  ['a list without a total gets its total from the last page', 'total', { list: numbers(3) }, { status: 'nomore', total: 3 }],
  ['a list without a number of pages goes on after a full page', 'pages', { list: numbers(10), totalPage: null }, { status: 'loadmore' }],
] as const)('%s', async (_, end, data, expected) => {
  asked.mockResolvedValueOnce({ ok: true, data, body: {} as never })
  // No `size` is given, and ten rows fill a page. Nulls are counted before they are left out, so
  // one null and nine rows still make a full page, and the list goes on. Three rows don't, so the
  // list ends with the total 3.
  const list = usePagedList(() => ({ path: '/list' }), { end })
  await list.restart()
  expect(list).toMatchObject(expected)
})

test("a record that is null or can't be displayed is left out, and the others show", async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  // The null beside 甲 is removed before `shape` runs, or `trim` would throw. The second record has
  // no array to map, so `shape` throws and the error is logged. The empty array gives an empty
  // text, which becomes null. All five records count towards `size`, so the page is full.
  const records = [{ parties: ['甲', null] }, { parties: null }, null, { parties: [] }, { parties: ['乙'] }]
  asked.mockResolvedValueOnce({ ok: true, data: { found: { list: records, totalCount: 9 } }, body: {} as never })
  const list = usePagedList<string, { found: Batch<object> }>(() => ({ path: '/list' }), {
    pick: data => data.found,
    shape: ({ parties }: { parties: string[] }) => parties.map(party => party.trim()).join() || null,
    size: 5,
  })
  await list.restart()
  expect(list).toMatchObject({ rows: ['甲', '乙'], total: 9, status: 'loadmore' })
})

test('as long as the list has no row to display, the next page is loaded at once', async () => {
  const list = usePagedList<number>(() => ({ path: '/list' }), { size: 2, shape: kind => (kind < 9 ? kind : null) })
  for (const kinds of [
    [9, 9],
    [null, 9],
    [1, 9],
  ])
    asked.mockResolvedValueOnce(page(kinds, 8))
  // Pages 1 and 2 yield no row, so this one call goes on until page 3 brings the 1.
  await list.restart()
  expect(list).toMatchObject({ rows: [1], status: 'loadmore' })
  void list.more()
  expect(askedPages()).toEqual([1, 2, 3, 4])
})

// prettier-ignore
test.each([
  ['the total', 'total', { totalCount: 7 }, { totalCount: 7 }],
  ['a total that empty pages lack', 'total', { totalCount: 7 }, null],
  ['a total that is null on empty pages', 'total', { totalCount: 7 }, { totalCount: null }],
  ['the number of pages', 'pages', { totalPage: 4 }, { totalPage: 4 }],
  ['a number of pages that empty pages lack', 'pages', { totalPage: 4 }, null],
] as const)("after an empty page a list loads more only at the user's request, up to the end that it knows from %s", async (_, end, figures, ofEmpty) => {
  const list = usePagedList<string>(() => ({ path: '/list' }), { size: 2, end })
  const answer = (rows: string) => ({ ok: true, data: rows ? { list: [...rows], ...figures } : ofEmpty, body: {} }) as Reply
  // Seven rows at two a page make four pages, the same end as `totalPage`. Page 2 is empty, so the
  // list pauses instead of ending. The refresh asks for page 1 only and stays paused. The next
  // `more` gets e from page 3. Page 4 is empty too, but it is the last, so the list ends.
  for (const rows of ['ab', '', 'ab', 'e', '']) asked.mockResolvedValueOnce(answer(rows))
  await list.restart()
  await list.more()
  expect(list).toMatchObject({ status: 'loadmore', paused: true, data: figures })
  await list.refresh()
  expect(list).toMatchObject({ status: 'loadmore', paused: true })
  await list.more()
  expect(list).toMatchObject({ rows: ['a', 'b', 'e'], status: 'loadmore', paused: false })
  await list.more()
  expect([list.status, askedPages()]).toEqual(['nomore', [1, 2, 1, 3, 4]])
})

test("a restart clears the total and the last response at once, and a failure doesn't bring them back", async () => {
  const list = usePagedList(() => ({ path: '/list' }))
  asked.mockResolvedValueOnce(page([1], 65))
  await list.restart()
  expect(list).toMatchObject({ total: 65, data: { totalCount: 65 } })
  void list.restart()
  expect(list).toMatchObject({ total: undefined, data: undefined })
  answers[0](failure)
  await settle()
  expect(list).toMatchObject({ total: undefined, data: undefined, failed: true })
})

test('after a failed refresh the list goes on with the next page and the old filters', async () => {
  let word = '甲'
  const list = usePagedList(() => ({ path: '/list', data: { word } }))
  for (const reply of [page([1], 4), page([2], 4), failure, page([3], 4)]) asked.mockResolvedValueOnce(reply)
  await list.restart()
  await list.more()
  word = '乙'
  // This request carries 乙, but its fields are dropped when it fails. The rows on display belong
  // to 甲, so page 3 must too.
  await list.refresh()
  await list.more()
  expect(asked.mock.lastCall![1]).toMatchObject({ word: '甲', pageCurrent: 3 })
  expect(list).toMatchObject({ rows: [1, 2, 3], total: 4 })
})

test('while the user types, the rows stay until the latest response has come, and a failure removes them', async () => {
  const list = usePagedList(() => ({ path: '/list', data: {} }))
  void list.restart()
  answers[0](page(['all'], 1))
  await settle()
  // These requests get `answers[1]` to `answers[3]`. The first one's failure is ignored because
  // newer requests are running, and the reply ab comes too late to replace abc. Only a failure of
  // the latest request empties the list.
  for (let letter = 0; letter < 3; letter++) void list.replace()
  answers[1](failure)
  await settle()
  expect(list).toMatchObject({ rows: ['all'], failed: false })
  answers[3](page(['abc'], 1))
  answers[2](page(['ab'], 1))
  await settle()
  expect(list.rows).toEqual(['abc'])
  void list.replace()
  answers[4](failure)
  await settle()
  expect(list).toMatchObject({ rows: [], total: undefined, failed: true })
})

// prettier-ignore
test.each<[string, 'total' | 'pages' | 'full', number[], number[]]>([
  ['two rows of the first page', 'total', [3, 7], [1, 1, 2, 3]],
  ['all rows of the first page', 'pages', numbers(10), [1, 1, 2]],
  ['one row of a list without a total', 'full', [9], [1, 1, 2, 3]],
])('after the removal of %s every other row still shows once', async (_, end, removed, pages) => {
  let held = numbers(25)
  asked.mockImplementation(async (_, fields) => {
    const last = (fields as { pageCurrent: number }).pageCurrent * 10
    const data = { list: held.slice(last - 10, last), totalCount: held.length, totalPage: Math.ceil(held.length / 10) }
    return { ok: true, data, body: {} as never }
  })
  const list = usePagedList<number>(() => ({ path: '/list' }), { end })
  await list.restart()
  held = held.filter(row => !removed.includes(row))
  // The rows after the removed ones move up on the server. Without 3 and 7, page 1 ends with 11
  // and page 2 starts with 12, so going on with page 2 would skip 10 and 11. Therefore page 1 is
  // requested again.
  list.remove(...removed)
  expect(list.total).toBe(held.length)
  await settle()
  while (list.status === 'loadmore') await list.more()
  expect([list.rows, askedPages()]).toEqual([held, pages])
})

test('a page that is loading during a removal is requested again', async () => {
  const list = usePagedList<number>(() => ({ path: '/list' }), { size: 2 })
  asked.mockResolvedValueOnce(page([1, 2], 5))
  await list.restart()
  void list.more()
  list.remove(1, 2)
  // This page was cut while 1 and 2 still existed. The server's first page is now 3 and 4, so
  // using this reply would lose 3.
  answers[0](page([4, 5], 3))
  answers[1](page([3, 4], 3))
  await settle()
  expect(list).toMatchObject({ rows: [3, 4], total: 3, status: 'loadmore' })
  expect(askedPages()).toEqual([1, 2, 1])
})

test("a row that is removed during a refresh doesn't come back with the response", async () => {
  const list = usePagedList<number>(() => ({ path: '/list' }))
  asked.mockResolvedValueOnce(page([1, 2], 2))
  await list.restart()
  void list.refresh()
  list.remove(1)
  answers[0](page([1, 2], 2))
  answers[1](page([2], 1))
  await settle()
  expect(list).toMatchObject({ rows: [2], total: 1, status: 'nomore' })
})

test('records without an id all show', async () => {
  // An empty id doesn't identify a record. If it did, 乙 would pass for a repeat of 甲 and be left
  // out.
  const list = usePagedList<{ id: string; name: string }>(() => ({ path: '/list' }), { size: 1, idOf: ({ id }) => id })
  void list.restart()
  answers[0](page([{ id: '', name: '甲' }], 2))
  await settle()
  void list.more()
  answers[1](page([{ id: '', name: '乙' }], 2))
  await settle()
  expect(list.rows.map(({ name }) => name)).toEqual(['甲', '乙'])
})

test('a deleted row is found by its id if the list was reloaded in the meantime', async () => {
  const list = usePagedList<{ id: number; read?: boolean }>(() => ({ path: '/list' }), { idOf: ({ id }) => id })
  asked.mockResolvedValueOnce(page([{ id: 1 }, { id: 2 }], 2))
  await list.restart()
  // This object comes from the first reply, and the refresh brings another one for the same
  // record, so `remove` has to match them by `idOf`.
  const [deleted] = list.rows
  asked.mockResolvedValueOnce(page([{ id: 1, read: true }, { id: 2 }], 2))
  await list.refresh()
  list.remove(deleted)
  expect(list).toMatchObject({ rows: [{ id: 2 }], total: 1 })
})

test('a list ends when all its rows have been removed', async () => {
  const list = usePagedList<number>(() => ({ path: '/list' }), { size: 1, end: 'full', idOf: row => row })
  for (const reply of [page([1], 2), page([2], 2), page([], 0)]) asked.mockResolvedValueOnce(reply)
  await list.restart()
  await list.more()
  // No `await` stands between the removals, so both happen before a new page can arrive. The empty
  // page then ends the list.
  list.remove(1)
  list.remove(2)
  await settle()
  expect(list).toMatchObject({ rows: [], total: 0, status: 'nomore' })
})

test('a response that comes after the user has left the page is ignored', async () => {
  const onPage = vi.fn()
  const left = effectScope()
  void left.run(() => usePagedList(() => ({ path: '/list' }), { onPage }))!.restart()
  left.stop()
  answers[0](page([1], 1))
  await settle()
  expect(onPage).not.toHaveBeenCalled()
})
