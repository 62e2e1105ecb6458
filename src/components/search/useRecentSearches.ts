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
  /** What the question for the words sends. */
  fields?: object
  /** Finds the entries in the answer, where they are not its `searchList`. */
  pick?: (data: any) => RecentSearch[] | null | undefined
  /** The field of an entry that holds its word. */
  textIn?: 'key' | 'name'
  /** Follows a deletion, unless it is empty. */
  toast?: string
  /** Clearing names every entry. Otherwise it names none, which stands for all. */
  clearsByIds?: boolean
  /** For a service with a deletion of its own. */
  deletion?: (ids: string[]) => Question
}

/** The words the user searched lately in one kind, which the server writes down. `subType` names it to the usual deletion. */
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
  /** The ids that the server has deleted since its latest answer: they are gone also when the next one fails. */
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
    /** A word that the page is about to search; `key` where it is the name of something else. */
    note: (text: string, key?: string) => note({ id: '', text, key }),
    remove,
    clear,
  })
}
