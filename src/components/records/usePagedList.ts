import { computed, reactive, shallowRef, toValue, type MaybeRefOrGetter } from 'vue'
import { ask, type RequestTag } from '@/common/api/request'

/** One question to the server; its pages are asked for with the same words. */
export interface Question {
  path: string
  data?: object
  method?: 'GET' | 'POST'
  tag?: RequestTag
}
export interface Batch<Row> {
  list?: Row[] | null
  totalCount?: number
  totalPage?: number
}

interface Options<Row> {
  /** How the last page shows: `totalCount` rows are held, the page wasn't full, or it is page `totalPage`. */
  end?: MaybeRefOrGetter<'total' | 'full' | 'pages'>
  /** Rows on a page; 0 for an answer without pages. */
  size?: number
  /** Rows kept from an earlier time; they show until the first page is there. */
  known?: Row[]
  /** Finds the page where a service nests it. */
  pick?: (data: any) => Batch<Row> | null
  /** Takes what came along with the rows, such as the counts of a menu; `askedAt` is on the clock of `performance.now()`. */
  onPage?: (data: any, askedAt: number) => void
}

export interface PagedList<Row = unknown> {
  readonly pages: Row[][]
  readonly rows: Row[]
  /** The number of rows on all pages. A tab sets it to 0 before it asks for other records. */
  total: number
  readonly status: 'loadmore' | 'loading' | 'nomore'
  /** The last question had no answer: only the user asks again. */
  readonly failed: boolean
  /** Asks anew and empties the list at once: the filters have changed. */
  restart(): Promise<void>
  /** Asks anew and keeps the rows until the first page is there: pulled down. */
  refresh(): Promise<void>
  more(): Promise<void>
}

/** A list that the server hands out page by page. An answer that a newer question has overtaken is dropped. */
export function usePagedList<Row>(
  source: () => Question,
  { end = 'total', size = 10, pick = data => data, known = [], onPage }: Options<Row> = {},
): PagedList<Row> {
  const pages = shallowRef<Row[][]>(known.length ? [known] : [])
  const rows = computed(() => pages.value.flat())
  const list = reactive({
    pages,
    rows,
    total: 0,
    status: 'loadmore' as PagedList['status'],
    failed: false,
    restart,
    refresh,
    more,
  })
  let question: Question
  let next = 1

  async function load() {
    const asked = question
    const askedAt = performance.now()
    list.status = 'loading'
    list.failed = false
    const answer = await ask<any>(
      asked.path,
      { ...asked.data, ...(size && { pageCurrent: next, pageSize: size }) },
      asked.method ?? 'POST',
      asked.tag,
    )
    if (asked !== question) return
    list.failed = !answer.ok
    if (!answer.ok) {
      list.status = 'loadmore'
      return
    }
    const { list: arrived, totalCount = 0, totalPage = 0 } = pick(answer.data) ?? {}
    const count = arrived?.length ?? 0
    pages.value = [...(next === 1 ? [] : pages.value), arrived ?? []]
    list.total = totalCount
    const goesOn = { total: rows.value.length < totalCount, full: count === size, pages: next < totalPage }[
      toValue(end)
    ]
    list.status = count && goesOn ? 'loadmore' : 'nomore'
    next++
    onPage?.(answer.data, askedAt)
  }

  function restart() {
    pages.value = []
    return refresh()
  }

  function refresh() {
    question = JSON.parse(JSON.stringify(source())) // a copy: filters may change while the list is scrolled
    next = 1
    return load()
  }

  async function more() {
    if (list.status === 'loadmore') await load()
  }

  return list as PagedList<Row>
}
