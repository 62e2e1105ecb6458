import { watch } from 'vue'
import type { MaybeQuestion } from '@/components/records/question'
import { usePagedList, type PagedListOptions } from '@/components/records/usePagedList'
import { usePage } from '@/kit/pages'

/**
 * The hits of a search: every change of its question starts the list anew, at the top. While there is no question
 * (`keyword && { path, data }`) it waits. It ends by "pages" unless told otherwise.
 */
export function useSearchList<Row, Data = any>(
  question: () => MaybeQuestion,
  { onRestart, ...options }: PagedListOptions<Row, Data> & { onRestart?: () => unknown } = {},
) {
  const page = usePage()
  const list = usePagedList<Row, Data>(question, { end: 'pages', ...options })

  watch(
    () => JSON.stringify(question() || undefined),
    asked => {
      if (!asked) return
      page.scroller?.scrollTo(0, 0)
      onRestart?.()
      void list.restart()
    },
    { immediate: true },
  )

  return list
}
