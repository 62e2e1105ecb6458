import { computed, reactive } from 'vue'
import { ask } from '@/common/api/request'
import { showToast } from '@/kit/dialogs'
import { useRenewed } from './useRenewed'

export interface RecentSearch {
  id: string
  key: string
}

/** The words the user searched lately in one kind, which the server writes down and `subType` names. */
export function useRecentSearches(path: string, subType: number, fields: object = { type: 2 }) {
  const { answer, load } = useRenewed<{ searchList?: RecentSearch[] | null }>(path, fields, {})

  /** Deletes the entries with these ids, all of the kind for an empty list. */
  async function remove(ids: string[]) {
    const { ok } = await ask('/user/api/v1/user/batchDeleteSearch', { subType, type: 2, ids }, 'POST')
    if (!ok) return
    showToast('删除成功')
    await load()
  }

  return reactive({ list: computed(() => answer.value.searchList ?? []), load, remove })
}
