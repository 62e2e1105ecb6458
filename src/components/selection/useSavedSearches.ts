import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { useAction } from '@/components/useAction'
import { showModal, showToast } from '@/kit/dialogs'
import { useSelection } from './useSelection'

const services = {
  enterprise: { list: '/user/api/v1/user/appSearchList', deletion: '/user/api/v1/user/appDeleteSearch' },
  advanced: { list: '/user/api/v1/user/appAdvanceSearchList', deletion: '/user/api/v1/user/appDeleteAdvanceSearch' },
}

/**
 * The saved enterprise searches or the saved advanced searches, for a `SavedSearchList`. `more` holds further fields of
 * the request that deletes searches.
 */
export function useSavedSearches<Row extends { id: string | number }>(search: keyof typeof services, more?: object) {
  const { list, deletion } = services[search]
  const answer = useAnswer<Row[]>({ path: list })
  const selection = useSelection(() => answer.value?.map(({ id }) => id) ?? [])
  const { run } = useAction()

  /**
   * Deletes the ticked searches. If there is a `question`, the user has to confirm it first. Returns true if the
   * searches were deleted.
   */
  const remove = (question?: string) =>
    run(async () => {
      const { ids } = selection
      if (question && !(await showModal({ content: question }))) return false
      const reply = await ask(deletion, { ids, type: 2, ...more }, 'POST')
      if (!reply.ok) return false
      if (reply.body.msg) showToast(reply.body.msg)
      selection.clear()
      void answer.restart()
      return true
    })

  return { answer, selection, remove }
}
