import type { EnterpriseListItem } from '@/components/enterprise/listItem'
import { useMonitoring } from '@/components/monitoring/useMonitoring'
import type { MaybeQuestion } from '@/components/records/question'
import type { PagedListOptions } from '@/components/records/usePagedList'
import { useSearchList } from '@/components/search/useSearchList'

/** A list of found enterprises that can be monitored. The user isn't asked for a monitoring group here. */
export function useFoundList<Row extends EnterpriseListItem>(
  question: () => MaybeQuestion,
  options: PagedListOptions<Row, any>,
) {
  const monitoring = useMonitoring({ stopped: '取消监控', noGroup: true })
  const list = useSearchList<Row>(question, {
    ...options,
    onPage(data, askedAt, asked) {
      monitoring.learn(data?.list ?? [], askedAt)
      options.onPage?.(data, askedAt, asked)
    },
  })
  return { list, monitoring }
}
