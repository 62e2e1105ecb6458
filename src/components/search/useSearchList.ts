import { watch } from 'vue'
import type { PageResult } from '@/common/api/request'
import type { MaybeQuestion } from '@/components/records/question'
import { usePagedList, type PagedListOptions } from '@/components/records/usePagedList'
import { usePage } from '@/kit/pages'

interface Options<Row, Data> extends PagedListOptions<Row, Data> {
  onRestart?: () => unknown
}

/**
 * The results of a search. `question` returns the search's request, for example `keyword && { path, data }`. When the
 * request changes, the list restarts and the page scrolls to the top. While there is no request, for example without a
 * keyword, nothing is sent.
 */
export function useSearchList<Row, Data = PageResult<Row>>(
  question: () => MaybeQuestion,
  { onRestart, ...options }: Options<Row, Data> = {},
) {
  const page = usePage()
  const list = usePagedList<Row, Data>(question, { end: 'pages', ...options })

  function anew() {
    page.scroller?.scrollTo(0, 0)
    onRestart?.()
    void list.restart()
  }

  watch(
    () => JSON.stringify(question() || undefined),
    asked => asked && anew(),
    { immediate: true },
  )

  return Object.assign(list, { anew })
}
