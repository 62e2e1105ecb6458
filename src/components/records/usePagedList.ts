import { computed, onScopeDispose, reactive, shallowRef, toValue, type MaybeRefOrGetter } from 'vue'
import { withoutGaps } from '@/common/api/gaps'
import { ask, type PageRequest, type PageResult } from '@/common/api/request'
import type { MaybeQuestion, Question } from './question'
import { onRetry } from './retry'

export interface Batch<Row> {
  list?: Row[] | null
  totalCount?: number | null
  totalPage?: number | null
}

export interface PagedListOptions<Row, Data> {
  /**
   * Where the list ends.
   * - "total": after `totalCount` records.
   * - "pages": after `totalPage` pages.
   * - "full": after the first page that isn't full, because it has fewer than `size` records. This rule also applies
   *   as long as no answer has had `totalCount` or `totalPage`.
   */
  end?: MaybeRefOrGetter<'total' | 'full' | 'pages'>
  /** The number of records on a page; 0 if one answer holds the whole list. */
  size?: number
  /** Returns the request's fields for a page number and size. By default, they are `pageCurrent` and `pageSize`. */
  paging?: (page: number, size: number) => object
  /** Rows kept from an earlier answer. These rows are shown until the first page has come. */
  known?: Row[]
  /** The first page, if the answer to another request has already brought it. The list then continues with page 2. */
  first?: Data
  /** Finds the records in the answer's data. The function has to work even if some records are null. */
  pick?: (data: Data) => Batch<any> | null | undefined
  /** Turns a record into a row. A record for which it returns nothing isn't drawn, but still counts as loaded. */
  shape?: (record: any) => Row | null | undefined
  /**
   * Returns a record's id. The server may send a record twice, because new records at the top of the list have moved it
   * to the next page. By its id, the list notices this and doesn't draw the record again.
   *
   * Without `idOf`, the list compares all fields. It can then mistake two different records with equal fields for the
   * same record.
   */
  idOf?: (row: Row) => unknown
  /**
   * Called after each page with the data of its answer. `askedAt` is when the request was sent, by `performance.now()`.
   * `asked` has the request's fields.
   *
   * The answer for a later page may lack the counts for a menu. The list's `data` keeps them, so read them there.
   */
  onPage?: (data: Data | undefined, askedAt: number, asked: any) => void
}

export interface PagedList<Row = unknown, Data = unknown> {
  readonly pages: Row[][]
  readonly rows: Row[]
  readonly size: number
  /** The number of records on all pages, including pages that aren't loaded yet. Undefined while unknown. */
  readonly total: number | undefined
  /**
   * All data of the latest answer, which may hold more than rows, such as a sum. If the answer for a later page lacks a
   * field, the field keeps its value from the pages before. That doesn't apply to the fields within a field, such as
   * those of `groupItems`. Removed together with the rows.
   */
  readonly data: Data | undefined
  readonly status: 'loadmore' | 'loading' | 'nomore'
  /** The request for the next page has failed. The request is repeated only when the user scrolls or taps. */
  readonly failed: boolean
  /**
   * The latest page was empty, but later pages may still have records. The next page is requested only when the user
   * scrolls or taps.
   */
  readonly paused: boolean
  /** Empties the list at once and requests the first page. Use it if the filters have changed. */
  restart(): Promise<void>
  /**
   * Loads the shown rows again. The old rows stay until all new rows have come. If a request fails, the old rows stay.
   * - If the filters have changed, only the first page is loaded. It replaces all rows.
   * - If the first page is unchanged, or has only got new records at its top, the other pages aren't loaded again.
   * - If the user has changed a record, pass `hasChanged`: then all shown pages are loaded again.
   */
  refresh(hasChanged?: boolean): Promise<void>
  /**
   * Like `restart`, but the old rows stay until the new first page has come or failed. For a list that is filtered
   * while the user types.
   */
  replace(): Promise<void>
  more(): Promise<void>
  /** Removes the rows of deleted records. The next request then starts earlier, so that no record is skipped. */
  remove(...rows: Row[]): void
  idOf(row: Row): unknown
}

/** The number of pages requested at once. Browsers may allow only six requests at a time: two are left for the user. */
const SIDE_BY_SIDE = 4

const usualPaging = (pageCurrent: number, pageSize: number): PageRequest => ({ pageCurrent, pageSize })

/**
 * A list that the server sends page by page. Later pages are requested with the same filters as the first page, even if
 * the user has changed the filters since. An answer is ignored if a newer request has been sent, or if the component
 * has been removed. After a failure, a tap on any retry button of the page sends the request again.
 */
export function usePagedList<Row, Data = PageResult<Row>>(
  source: () => MaybeQuestion,
  {
    end = 'total',
    size = 10,
    paging = usualPaging,
    pick = (data: any) => data,
    shape = record => record,
    known = [],
    first,
    idOf,
    onPage,
  }: PagedListOptions<Row, Data> = {},
): PagedList<Row, Data> {
  const pages = shallowRef<Row[][]>(known.length ? [known] : [])
  const data = shallowRef<Data>()
  const list = reactive({
    pages,
    rows: computed(() => pages.value.flat()),
    size,
    total: undefined as number | undefined,
    data,
    status: 'loadmore' as PagedList['status'],
    failed: false,
    paused: false,
    restart,
    refresh,
    replace,
    more,
    remove,
    idOf: (row: Row) => idOf?.(row) || row,
  })
  const textOf = (row: Row) => JSON.stringify(list.idOf(row))
  /**
   * How much of the list is loaded. Example: two pages of 10 records were requested, but the second page had only 9.
   * `passed` is 20: the next request starts at this place in the server's list. `count` is 19. `lastPage` is the latest
   * known `totalPage`. `goesOn` is true if the server has more pages.
   */
  let reached: { question: Question; passed: number; count: number; lastPage?: number; goesOn: boolean } | undefined
  /** The user has changed records since the shown rows were requested. */
  let isStale = false
  /** The latest request is for a page that follows the shown rows. */
  let appends = false
  let again: (() => Promise<void>) | undefined
  let latest = 0

  /** Loads a page. Its first `held` records are shown already. */
  async function load(question: Question, page: number, held = 0) {
    const turn = ++latest
    appends = page > 1 || held > 0
    const isOnShow = !appends && size > 0 && JSON.stringify(reached?.question) === JSON.stringify(question)
    list.status = 'loading'
    list.failed = false
    again = undefined
    let isDone = false
    try {
      isDone = await (isOnShow ? renew(question) : take(question, page, held))
    } catch (error) {
      console.error(error)
    }
    if (turn !== latest) return
    if (isDone) return goOnIfBare()
    again = appends ? loadNext : () => load(question, 1)
    list.failed = appends || !reached
    list.status = reached?.goesOn === false ? 'nomore' : 'loadmore'
  }

  /** Loads and shows one page. False if the request has failed, or if a newer request was sent meanwhile. */
  async function take(question: Question, page: number, held: number) {
    const found = await find(question, page, held)
    if (found) add(found, appends)
    return Boolean(found)
  }

  /** Loads the shown pages again. False if a request has failed, or if a newer request was sent meanwhile. */
  async function renew(question: Question) {
    const [turn, before, stood, wasPaused] = [latest, pages.value, reached!, list.paused]
    const found = await find(question, 1)
    if (!found) return false
    const news = isStale ? undefined : newsIn(found)
    // New records may have moved the shown rows down. If 20 rows are shown and the total has grown by 5, enough pages
    // for 25 records are loaded. The limit is twice the number of shown records.
    const grown = Math.min((found.totalCount ?? 0) - (list.total ?? 0), stood.passed)
    const others = news === undefined ? Math.ceil((stood.passed + Math.max(0, grown)) / size) - 1 : 0
    const further: Found[] = []
    while (further.length < others) {
      const free = Math.min(SIDE_BY_SIDE, others - further.length)
      const next = Array.from({ length: free }, (_, index) => find(question, further.length + index + 2))
      const came = await Promise.all(next)
      if (turn !== latest || !came.every(page => page !== undefined)) return false
      further.push(...came)
    }
    const rest = news === undefined ? [] : list.rows.slice(found.rows.length - news)
    add(found)
    // The list may have become shorter. Pages after its new end are ignored.
    for (const page of further) if (reached!.goesOn) add(page, true)
    if (news !== undefined) {
      reached = { ...stood, passed: stood.passed + news, count: stood.count + news }
      list.status = stood.goesOn ? 'loadmore' : 'nomore'
      list.paused = wasPaused
    }
    pages.value = regroup([...list.rows, ...rest], before)
    return true
  }

  async function find(question: Question, page: number, held?: number) {
    const turn = latest
    const askedAt = performance.now()
    const fields = { ...question.data, ...(size && paging(page, size)) }
    const answer = await ask<Data>(question.path, fields, question.method ?? 'POST', question.tag)
    if (turn !== latest || !answer.ok) return undefined
    return { ...read(question, page, answer.data ?? undefined, held), askedAt }
  }

  function read(question: Question, page: number, answered?: Data, held = 0) {
    const { list: sent, totalCount: total, totalPage } = (answered && pick(answered)) || {}
    const totalCount = total == null ? undefined : Number(total) // The server may send a text.
    const records = sent?.slice(held) ?? []
    const { length } = records
    const rows = withoutGaps(records).flatMap(rowOf)
    // If the server doesn't say where the list ends, a page whose records can't be drawn counts as the last page.
    // Otherwise such pages could follow for ever.
    const isFull = held + length >= size && rows.length > 0
    return { question, page, answered, length, isEmpty: !sent?.length, rows, isFull, totalCount, totalPage }
  }
  type Found = ReturnType<typeof read> & { askedAt?: number }

  /** Turns a record into a row. If `shape` throws for a record, only that record is left out. */
  function rowOf(record: unknown): Row[] {
    try {
      const row = shape(record)
      return row == null ? [] : [row]
    } catch (error) {
      console.error(error)
      return []
    }
  }

  /** Shows a loaded page. With `isNext` it is added after the shown pages, otherwise it replaces them. */
  function add({ question, page, answered, askedAt, ...found }: Found, isNext = false) {
    const { length, isEmpty, rows, isFull, totalCount, totalPage } = found
    const count = length + (isNext ? reached!.count : 0)
    const hasGrown = (totalCount ?? 0) > (list.total ?? Infinity)
    pages.value = isNext ? [...pages.value, idOf || hasGrown ? unseen(rows) : rows] : [rows]
    const total = totalCount ?? (isNext ? list.total : undefined)
    const lastPage = totalPage ?? (isNext ? reached!.lastPage : undefined)
    const hasMore = {
      // An empty page adds nothing to `count`, but more records may follow on later pages. So the page number decides
      // whether an empty page is the last one.
      total: total == null ? isFull : (isEmpty ? page * size : count) < total,
      full: isFull,
      pages: lastPage == null ? isFull : page < lastPage,
    }
    const goesOn = size > 0 && (!isEmpty || list.rows.length > 0) && hasMore[toValue(end)]
    reached = { question, passed: page * size, count, lastPage, goesOn }
    isStale &&= isNext
    withoutGaps(answered)
    const told = Object.entries(answered ?? {}).filter(([, value]) => value != null)
    data.value = isNext ? ({ ...data.value, ...Object.fromEntries(told) } as Data) : answered
    list.total = total ?? (goesOn ? undefined : count)
    list.status = goesOn ? 'loadmore' : 'nomore'
    list.paused = isEmpty && goesOn
    if (askedAt !== undefined) onPage?.(answered, askedAt, question.data)
  }

  /** Leaves out rows that are shown already. New records at the top of a list move old records to later pages. */
  function unseen(rows: Row[]) {
    const shown = new Set(list.rows.map(textOf))
    return rows.filter(row => !shown.has(textOf(row)))
  }

  /** The number of new records at the top of the first page. Undefined if that page has changed in another way. */
  function newsIn({ rows, totalCount }: Found) {
    const news = (totalCount ?? 0) - (list.total ?? 0)
    const [now, before] = [rows.slice(news), list.rows.slice(0, rows.length - news)].map(same =>
      same.map(textOf).join(),
    )
    return news >= 0 && now && now === before ? news : undefined
  }

  /**
   * Splits the rows into pages, so that each record stays on its old page. A record that moves to another page is drawn
   * anew: if the user had unfolded its row, the row would fold up.
   */
  function regroup(rows: Row[], before: Row[][]) {
    const indexes = new Map(rows.map((row, index) => [textOf(row), index]))
    let last = 0
    const starts = before.map((page, number) => {
      const start = number && page.map(row => indexes.get(textOf(row)) ?? 0).find(index => index > last)
      last = start || last
      return start
    })
    const endOf = (number: number) => starts.slice(number + 1).find(start => start !== undefined)
    return starts.map((start, number) => (start === undefined ? [] : rows.slice(start, endOf(number))))
  }

  /**
   * Loads the page with the next record. This can be a page that was loaded before. Example: the pages have 10 records
   * each, and the user has removed 2 records from pages 1 and 2. Now the next record is on page 2.
   */
  function loadNext() {
    const { question, passed } = reached!
    return load(question, Math.floor(passed / size) + 1, passed % size)
  }

  /**
   * If the list has no rows, for example because the user has deleted all loaded ones, the user can't scroll to load
   * more. So the next page is loaded at once.
   */
  async function goOnIfBare() {
    if (!list.rows.length) await more()
  }

  function forget() {
    latest++
    reached = again = data.value = list.total = undefined
    pages.value = []
  }

  function restart() {
    forget()
    return refresh()
  }

  async function replace() {
    reached = undefined
    const asking = refresh()
    const turn = latest
    await asking
    if (turn !== latest || !list.failed) return
    pages.value = []
    data.value = list.total = undefined
  }

  async function refresh(hasChanged = false) {
    isStale ||= hasChanged
    const question = source()
    if (question) return load(JSON.parse(JSON.stringify(question)), 1) // a copy, because the filters may change later
    forget()
    Object.assign(list, { total: 0, status: 'nomore', failed: false })
  }

  async function more() {
    if (list.status === 'loadmore') await (reached ? loadNext() : (again ?? refresh)())
  }

  function remove(...deleted: Row[]) {
    // If the list has been loaded again since the user tapped the rows, the row objects are new. So the rows are also
    // found by their ids.
    const ids = new Set(deleted.filter(row => !list.rows.includes(row)).map(textOf))
    const gone = new Set(list.rows.filter(row => deleted.includes(row) || ids.has(textOf(row))))
    if (!gone.size) return
    pages.value = pages.value.map(rows => (rows.some(row => gone.has(row)) ? rows.filter(row => !gone.has(row)) : rows))
    if (list.total) list.total -= gone.size
    if (reached) {
      reached.count -= gone.size
      reached.passed -= gone.size
    }
    // A page is still loading. Its answer may be from before the deletion or after it, so the page is requested again.
    if (list.status === 'loading') void (appends ? loadNext() : refresh(true))
    else void goOnIfBare()
  }

  const answered = first && source()
  if (answered) add(read(answered, 1, first))
  onRetry(() => again?.())
  onScopeDispose(() => latest++, true)
  return list as PagedList<Row, Data>
}
