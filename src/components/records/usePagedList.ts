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
   * How the last page shows: `totalCount` rows have come, the page wasn't full, or it is page `totalPage`.
   * An answer that lacks the figure goes by "full".
   */
  end?: MaybeRefOrGetter<'total' | 'full' | 'pages'>
  /** Rows on a page; 0 for an answer without pages. */
  size?: number
  /** The fields that ask for a page, where a service has other names for them. */
  paging?: (page: number, size: number) => object
  /** Rows kept from an earlier time; they show until the first page is there. */
  known?: Row[]
  /** The first page, where it came with another answer: the list goes on with the second. */
  first?: Data
  /** Finds the page where a service nests it, with the nulls that the server sent. Without data it isn't called. */
  pick?: (data: Data) => Batch<any> | null | undefined
  /** Makes a row of a record, or nothing of one that can't be drawn: it is left out, but counts for its page. */
  shape?: (record: any) => Row | null | undefined
  /**
   * Tells a record from the others; without it they differ by all of their fields. What is open in a row stays with its
   * record, and a record that a later page brings once more is left out there: with an id always, without one if the
   * total has grown.
   */
  idOf?: (row: Row) => unknown
  /** Takes what came along with the rows, such as the counts of a menu; `askedAt` is on the clock of `performance.now()`. */
  onPage?: (data: Data | undefined, askedAt: number, asked: any) => void
}

export interface PagedList<Row = unknown, Data = unknown> {
  readonly pages: Row[][]
  readonly rows: Row[]
  readonly size: number
  /** The number of rows on all pages; undefined while it isn't known for the present question. */
  readonly total: number | undefined
  /** The whole of the latest answer, for a sum or the like. It goes with the rows. */
  readonly data: Data | undefined
  readonly status: 'loadmore' | 'loading' | 'nomore'
  /** The next page was asked for in vain: only the user asks again. */
  readonly failed: boolean
  /** The latest page held no record. More may follow, but only the user asks for them. */
  readonly paused: boolean
  /** Asks anew and empties the list at once: the filters have changed. */
  restart(): Promise<void>
  /**
   * Asks anew for the rows on show and swaps them at once. The first page is enough where it tells of nothing but new
   * records above the others, unless the user `hasChanged` some, and where the question is another. A failure leaves all
   * as it was.
   */
  refresh(hasChanged?: boolean): Promise<void>
  /** Asks something else and keeps the rows until the first page is there: a letter was typed. A failure drops them. */
  replace(): Promise<void>
  more(): Promise<void>
  /** Takes out rows that the server has deleted. The next page skips none for them. */
  remove(...rows: Row[]): void
  idOf(row: Row): unknown
}

/** A browser may send no more than six requests at once: two are left for what the user does meanwhile. */
const SIDE_BY_SIDE = 4

const usualPaging = (pageCurrent: number, pageSize: number): PageRequest => ({ pageCurrent, pageSize })

/**
 * A list that the server hands out page by page, all asked for with the words of the first. An answer that a newer
 * question has overtaken is dropped, and so is one to a page that was left. After a failure, any retry on the page
 * asks again.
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
  /** How far the question of the rows on show is answered. Both numbers include the records that aren't drawn. */
  let reached: { question: Question; passed: number; count: number; goesOn: boolean } | undefined
  /** The user has changed records since those on show were asked for. */
  let isStale = false
  /** The page asked for last goes behind the rows on show. */
  let appends = false
  let again: (() => Promise<void>) | undefined
  let latest = 0

  /** `held` records of that page are on show already. */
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

  /** Tells whether the page has come: it may be refused, or overtaken by a newer question. */
  async function take(question: Question, page: number, held: number) {
    const found = await find(question, page, held)
    if (found) add(found, appends)
    return Boolean(found)
  }

  /** The same for the pages on show. */
  async function renew(question: Question) {
    const [turn, before, stood, wasPaused] = [latest, pages.value, reached!, list.paused]
    const found = await find(question, 1)
    if (!found) return false
    const news = isStale ? undefined : newsIn(found)
    // What is new has pushed the rows on show down. The list gets no more than twice as long for them.
    const grown = Math.min((found.totalCount ?? 0) - (list.total ?? 0), stood.passed)
    const others = news === undefined ? Math.ceil((stood.passed + Math.max(0, grown)) / size) - 1 : 0
    const further: Found[] = []
    while (further.length < others) {
      const free = Math.min(SIDE_BY_SIDE, others - further.length)
      const next = Array.from({ length: free }, (_, place) => find(question, further.length + place + 2))
      const came = await Promise.all(next)
      if (turn !== latest || !came.every(page => page !== undefined)) return false
      further.push(...came)
    }
    const rest = news === undefined ? [] : list.rows.slice(found.rows.length - news)
    add(found)
    // Fewer records may be left than stood here: what lies behind their end tells nothing.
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

  /** What an answer brings. */
  function read(question: Question, page: number, answered?: Data, held = 0) {
    const { list: sent, totalCount, totalPage } = (answered && pick(answered)) || {}
    const records = sent?.slice(held) ?? []
    const { length } = records
    const rows = withoutGaps(records).flatMap(rowOf)
    // Where the server tells no end, a page with nothing to draw is one: it might send such pages for ever.
    const isFull = held + length >= size && rows.length > 0
    return { question, page, answered, length, isEmpty: !sent?.length, rows, isFull, totalCount, totalPage }
  }
  type Found = ReturnType<typeof read> & { askedAt?: number }

  /** A record that can't be shaped costs only itself. */
  function rowOf(record: unknown): Row[] {
    try {
      const row = shape(record)
      return row == null ? [] : [row]
    } catch (error) {
      console.error(error)
      return []
    }
  }

  /** Shows a page alone or, as the next one, behind the others. */
  function add({ question, page, answered, askedAt, ...found }: Found, isNext = false) {
    const { length, isEmpty, rows, isFull, totalCount, totalPage } = found
    const count = length + (isNext ? reached!.count : 0)
    const hasGrown = (totalCount ?? 0) > (list.total ?? Infinity)
    pages.value = isNext ? [...pages.value, idOf || hasGrown ? unseen(rows) : rows] : [rows]
    const total = totalCount ?? (isNext ? list.total : undefined)
    const hasMore = {
      // Records may follow an empty page, so there the page number is compared with the total.
      total: total == null ? isFull : (isEmpty ? page * size : count) < total,
      full: isFull,
      pages: totalPage == null ? isFull : page < totalPage,
    }
    const goesOn = size > 0 && (!isEmpty || list.rows.length > 0) && hasMore[toValue(end)]
    reached = { question, passed: page * size, count, goesOn }
    isStale &&= isNext
    data.value = withoutGaps(answered)
    list.total = total ?? (goesOn ? undefined : count)
    list.status = goesOn ? 'loadmore' : 'nomore'
    list.paused = isEmpty
    if (askedAt !== undefined) onPage?.(data.value, askedAt, question.data)
  }

  /** The next page of a list that has grown begins with records that stand there already. */
  function unseen(rows: Row[]) {
    const shown = new Set(list.rows.map(textOf))
    return rows.filter(row => !shown.has(textOf(row)))
  }

  /** The number of records that have come above those on show; undefined where the first page tells more than that. */
  function newsIn({ rows, totalCount }: Found) {
    const news = (totalCount ?? 0) - (list.total ?? 0)
    const [now, before] = [rows.slice(news), list.rows.slice(0, rows.length - news)].map(same =>
      same.map(textOf).join(),
    )
    return news >= 0 && now && now === before ? news : undefined
  }

  /** Leaves each record on its page, and with it what is open in its row. */
  function regroup(rows: Row[], before: Row[][]) {
    const places = new Map(rows.map((row, place) => [textOf(row), place]))
    let last = 0
    const starts = before.map((page, number) => {
      const start = number && page.map(row => places.get(textOf(row)) ?? 0).find(place => place > last)
      last = start || last
      return start
    })
    const endOf = (number: number) => starts.slice(number + 1).find(start => start !== undefined)
    return starts.map((start, number) => (start === undefined ? [] : rows.slice(start, endOf(number))))
  }

  /** Removed and new rows have moved those behind them. */
  function loadNext() {
    const { question, passed } = reached!
    return load(question, Math.floor(passed / size) + 1, passed % size)
  }

  /** Without a row there is nothing to scroll to the end of. */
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
    if (question) return load(JSON.parse(JSON.stringify(question)), 1) // a copy: filters may change while the list is scrolled
    forget()
    Object.assign(list, { total: 0, status: 'nomore', failed: false })
  }

  async function more() {
    if (list.status === 'loadmore') await (reached ? loadNext() : (again ?? refresh)())
  }

  function remove(...deleted: Row[]) {
    // The list may have been loaded anew since they were tapped.
    const ids = new Set(deleted.filter(row => !list.rows.includes(row)).map(textOf))
    const gone = new Set(list.rows.filter(row => deleted.includes(row) || ids.has(textOf(row))))
    if (!gone.size) return
    pages.value = pages.value.map(rows => (rows.some(row => gone.has(row)) ? rows.filter(row => !gone.has(row)) : rows))
    if (list.total) list.total -= gone.size
    if (reached) {
      reached.count -= gone.size
      reached.passed -= gone.size
    }
    // Of a page that is out nobody knows whether it was cut before the removal or after it.
    if (list.status === 'loading') void (appends ? loadNext() : refresh(true))
    else void goOnIfBare()
  }

  const answered = first && source()
  if (answered) add(read(answered, 1, first))
  onRetry(() => again?.())
  onScopeDispose(() => latest++, true)
  return list as PagedList<Row, Data>
}
