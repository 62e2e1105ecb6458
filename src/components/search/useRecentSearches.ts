import { computed, reactive, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import type { Fields } from '@/components/records/fields'
import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { showToast } from '@/kit/dialogs'
import { useLatestFirst } from './useLatestFirst'

export interface RecentSearch {
  id: string
  key?: string
  name?: string
}

interface Options {
  /** The data of the request for the recent searches. */
  fields?: object
  /** Returns the recent searches from the server's answer. By default, they are in `searchList`. */
  pick?: (data: any) => RecentSearch[] | null | undefined
  /** The field that contains the text that the user has searched for. */
  textIn?: 'key' | 'name'
  /** The toast after a deletion. If it is empty, there is no toast. */
  toast?: string
  /** To clear the history, sends the ids of all entries. By default, no ids are sent, and the server deletes all. */
  clearsByIds?: boolean
  /** Makes the request that deletes entries. By default, this is a request to `batchDeleteSearch`. */
  deletion?: (ids: string[]) => Question
}

/**
 * The user's recent searches of one kind, such as those for enterprises. The server stores them. `subType` is the code
 * of this kind in the request that deletes searches.
 */
export function useRecentSearches(
  path: string,
  subType: number | null,
  {
    fields = { type: 2 },
    pick = ({ searchList }: Fields<'searchList', RecentSearch[]>) => searchList,
    textIn = 'key',
    toast = '删除成功',
    clearsByIds,
    deletion = ids => ({ path: '/user/api/v1/user/batchDeleteSearch', data: { subType, type: 2, ids } }),
  }: Options = {},
) {
  /**
   * The ids of the searches that the user has deleted since the last answer. So they are hidden even if a reload fails.
   */
  const deleted = shallowRef<string[]>([])
  const words = useAnswer<RecentSearch[]>(
    { path, data: fields },
    { lazy: true, pick, onAnswer: () => (deleted.value = []) },
  )
  const known = computed(() =>
    (words.value ?? [])
      .filter(({ id }) => !deleted.value.includes(id))
      .map(entry => ({ ...entry, text: entry[textIn] ?? '' })),
  )
  const { list, note } = useLatestFirst(
    () => known.value,
    ({ text }) => text,
  )

  async function remove(ids: string[]) {
    const question = deletion(ids)
    const going = ids.length ? ids : known.value.map(({ id }) => id)
    const { ok } = await ask(question.path, question.data, question.method ?? 'POST')
    if (!ok) return
    deleted.value = [...deleted.value, ...going]
    if (toast) showToast(toast)
    await words.load()
  }

  const clear = () => remove(clearsByIds ? known.value.map(({ id }) => id) : [])

  return reactive({
    list,
    state: computed(() => words.state),
    load: words.load,
    /**
     * Call this before a search for `text`, so that the text moves to the top of the history. If the text is the name
     * of an enterprise, `key` is the enterprise's `pid`.
     */
    note: (text: string, key?: string) => note({ id: '', text, key }),
    remove,
    clear,
  })
}
