import { computed, reactive } from 'vue'
import { ask } from '@/common/api/request'
import { useAnswer } from '@/components/records/useAnswer'
import { showToast } from '@/kit/dialogs'

export interface RecentSearch {
  id: string
  key: string
}

/** The words the user searched lately in one kind, which the server writes down and `subType` names. */
export function useRecentSearches(path: string, subType: number, fields: object = { type: 2 }) {
  const words = useAnswer<RecentSearch[]>({ path, data: fields }, { lazy: true, pick: data => data.searchList })

  /** Deletes the entries with these ids, all of the kind for an empty list. */
  async function remove(ids: string[]) {
    const { ok } = await ask('/user/api/v1/user/batchDeleteSearch', { subType, type: 2, ids }, 'POST')
    if (!ok) return
    showToast('删除成功')
    await words.load()
  }

  return reactive({ list: computed(() => words.value ?? []), load: words.load, remove })
}
