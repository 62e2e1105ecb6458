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
   * record, and a refresh that finds the same first page and the same total keeps the pages behind it.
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
  /** Asks anew and empties the list at once: the filters have changed. */
  restart(): Promise<void>
  /** Asks anew and keeps the rows until the first page is there: pulled down. A failure leaves all as it was. */
  refresh(): Promise<void>
  /** Asks something else and keeps the rows until the first page is there: a letter was typed. A failure drops them. */
  replace(): Promise<void>
  more(): Promise<void>
  /** Takes out a row that the server has deleted. The next page skips none for it. */
  remove(row: Row): void
  idOf(row: Row): unknown
}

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
    idOf = row => row,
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
    restart,
    refresh,
    replace,
    more,
    remove,
    idOf,
  })
  /** How far the question of the rows on show is answered. `count` includes the records that aren't drawn. */
  let reached: { question: Question; page: number; count: number; goesOn: boolean; removed: number } | undefined
  /** The page asked for last goes behind the rows on show. */
  let appends = false
  let again: (() => Promise<void>) | undefined
  let latest = 0

  /** `held` rows of that page are on show already. */
  async function load(question: Question, page: number, held = 0) {
    const turn = ++latest
    appends = page > 1 || held > 0
    const askedAt = performance.now()
    list.status = 'loading'
    list.failed = false
    again = undefined
    const fields = { ...question.data, ...(size && paging(page, size)) }
    const answer = await ask(question.path, fields, question.method ?? 'POST', question.tag)
    if (turn !== latest) return
    try {
      if (!answer.ok) return fail(question)
      take(question, page, answer.data ?? undefined, held)
      onPage?.(data.value, askedAt, question.data)
    } catch (error) {
      console.error(error)
      return fail(question)
    }
    await goOnIfBare()
  }

  function take(question: Question, page: number, answered?: Data, held = 0) {
    const { list: sent, totalCount, totalPage } = (answered && pick(answered)) || {}
    const unseen = sent?.slice(held) ?? []
    const { length } = unseen
    const count = length + (appends ? reached!.count : 0)
    const rows = withoutGaps(unseen).flatMap(rowOf)
    // Where the server tells no end, a page with nothing to draw is one: it might send such pages for ever.
    const isFull = held + length >= size && rows.length > 0
    const hasMore = {
      total: totalCount == null ? isFull : count < totalCount,
      full: isFull,
      pages: totalPage == null ? isFull : page < totalPage,
    }
    const goesOn = size > 0 && length > 0 && hasMore[toValue(end)]
    if (!appends && isAsShown(question, rows, totalCount)) pages.value = [rows, ...pages.value.slice(1)]
    else {
      reached = { question, page, count, goesOn, removed: 0 }
      pages.value = [...(appends ? pages.value : []), rows]
    }
    data.value = withoutGaps(answered)
    list.total = totalCount ?? (appends ? list.total : undefined) ?? (goesOn ? undefined : count)
    list.status = reached!.goesOn ? 'loadmore' : 'nomore'
  }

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

  function isAsShown(question: Question, rows: Row[], totalCount?: number | null) {
    if (!reached || !rows.length || pages.value.length < 2) return false
    const shown = [reached.question, pages.value[0].map(idOf), list.total]
    return JSON.stringify(shown) === JSON.stringify([question, rows.map(idOf), totalCount])
  }

  /** Removed rows have drawn those behind them forward. */
  function loadNext() {
    const { question, page, removed } = reached!
    const passed = page * size - removed
    return load(question, Math.floor(passed / size) + 1, passed % size)
  }

  /** Without a row there is nothing to scroll to the end of. */
  async function goOnIfBare() {
    if (!list.rows.length) await more()
  }

  function fail(question: Question) {
    again = appends ? loadNext : () => load(question, 1)
    list.failed = appends || !reached
    list.status = reached?.goesOn === false ? 'nomore' : 'loadmore'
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

  async function refresh() {
    const question = source()
    if (question) return load(JSON.parse(JSON.stringify(question)), 1) // a copy: filters may change while the list is scrolled
    forget()
    Object.assign(list, { total: 0, status: 'nomore', failed: false })
  }

  async function more() {
    if (list.status === 'loadmore') await (reached ? loadNext() : (again ?? refresh)())
  }

  function remove(deleted: Row) {
    const id = JSON.stringify(idOf(deleted))
    // The list may have been loaded anew since the row was tapped.
    const row = list.rows.includes(deleted) ? deleted : list.rows.find(other => JSON.stringify(idOf(other)) === id)
    if (row === undefined) return
    pages.value = pages.value.map(rows => (rows.includes(row) ? rows.filter(other => other !== row) : rows))
    if (list.total) list.total--
    if (reached) {
      reached.count--
      reached.removed++
    }
    // Of a page that is out nobody knows whether it was cut before the removal or after it.
    if (list.status === 'loading') void (appends ? loadNext() : refresh())
    else void goOnIfBare()
  }

  const answered = first && source()
  if (answered) take(answered, 1, first)
  onRetry(() => again?.())
  onScopeDispose(() => latest++, true)
  return list as PagedList<Row, Data>
}
