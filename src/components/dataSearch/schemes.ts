// Schemes are saved searches: a keyword with its conditions, under a name.
import { computed, reactive } from 'vue'
import { ask } from '@/common/api/request'
import { readJson } from '@/common/text/json'
import { useAnswer } from '@/components/records/useAnswer'
import { showModal, showToast } from '@/kit/dialogs'
import { readStorage, writeStorage } from '@/kit/storage'

export interface Scheme {
  id: string | number
  name?: string | null
  /** The keyword. */
  key?: string | null
  /** The fields of the request that loads the results, as JSON. */
  query?: string | null
  /**
   * JSON with two parts: `filterArrLabel` has the texts of the conditions, and `filterArrValue` has what the result
   * page needs to restore its menus.
   */
  filterArr?: string | null
  /** The index of the open tab, if the result page has tabs. */
  indexFilter?: string | number | null
}

/** The texts of the conditions. The keys are the titles of the conditions. */
export type SchemeLabels = Record<string, string>

/** The current search of a result page, in the form in which it can be saved. */
export interface SchemeDraft {
  key: string
  query: object
  filterArrLabel: SchemeLabels
  /** What the page needs, besides `query`, to show its menus as they were when the search was saved. */
  filterArrValue: unknown
  indexFilter?: number
}

/** Reads the two parts of a scheme's `filterArr`. If `filterArr` isn't valid JSON, `labels` is empty. */
export function readFilterArr({ filterArr }: Scheme) {
  const { filterArrLabel, filterArrValue } = readJson<Partial<SchemeDraft>>(filterArr, {})
  return { labels: typeof filterArrLabel === 'object' ? { ...filterArrLabel } : {}, values: filterArrValue }
}

const HANDED = 'appAdvanceData'

/** Stores a scheme for the result page that opens next. Returns false if the browser refuses to store it. */
export function handScheme(scheme: Scheme) {
  const text = JSON.stringify(scheme)
  writeStorage(HANDED, text)
  return readStorage(HANDED) === text
}

/** Takes the scheme that `handScheme` has stored, and removes it from the storage. */
export function takeScheme() {
  const text = readStorage<string>(HANDED)
  if (!text) return undefined
  writeStorage(HANDED, '')
  const scheme = readJson<Partial<Scheme>>(text, {})
  return Object.keys(scheme).length ? (scheme as Scheme) : undefined
}

export type Schemes = ReturnType<typeof useSchemes>

/**
 * The user's schemes (saved searches). `subType` is 2 for the credit search and 3 for the judicial search. A page calls
 * this once, and passes the result to all components that show schemes.
 *
 * `relabel` corrects the texts of saved conditions. Example: a scheme was saved a year ago with the text "近一年", but its
 * query contains fixed days. So the text is no longer right.
 */
export function useSchemes(subType: 2 | 3, relabel: (scheme: Scheme, saved: SchemeLabels) => SchemeLabels) {
  const family = { type: '2', subType }
  const answer = useAnswer<Scheme[]>({ path: '/user/api/v1/user/appAdvanceSearchList', data: { subType } })
  /** The ids of deleted schemes. They stay hidden even if the list can't be loaded again. */
  const deleted = reactive(new Set<Scheme['id']>())
  const list = computed(() => (answer.value ?? []).filter(({ id }) => !deleted.has(id)))

  async function save(name: string, { key, query, filterArrLabel, filterArrValue, indexFilter }: SchemeDraft) {
    const filterArr = JSON.stringify({ filterArrLabel, filterArrValue })
    const scheme = { name, ...family, filterArr, indexFilter: indexFilter ?? '', key, query: JSON.stringify(query) }
    const { ok } = await ask('/user/api/v1/user/saveAdvanceSearch', scheme, 'POST')
    if (!ok) return false
    showToast('保存成功！')
    void answer.load()
    return true
  }

  async function remove(schemes: Scheme[], content: string) {
    const ids = schemes.map(({ id }) => id)
    if (!(await showModal({ content }))) return false
    const { ok } = await ask('/user/api/v1/user/appDeleteAdvanceSearch', { ids, ...family }, 'POST')
    if (!ok) return false
    for (const id of ids) deleted.add(id)
    showToast('删除成功')
    void answer.load()
    return true
  }

  return reactive({
    list,
    state: computed(() => answer.state),
    load: answer.load,
    labelsOf: (scheme: Scheme) => relabel(scheme, readFilterArr(scheme).labels),
    save,
    /** `remove` and `removeAll` first ask the user to confirm. */
    remove: (scheme: Scheme) => remove([scheme], '确定删除筛选方案？'),
    removeAll: () => remove(list.value, '确定删除全部筛选方案？'),
  })
}
