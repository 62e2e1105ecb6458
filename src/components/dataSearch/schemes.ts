// Screening schemes: the keyword and the conditions of a result list, kept under a name.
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
  /** The list's question as JSON. */
  query?: string | null
  /** `filterArrLabel` and `filterArrValue` as JSON. */
  filterArr?: string | null
  /** The tab of a result page that has several. */
  indexFilter?: string | number | null
}

/** The texts of the conditions by their titles. */
export type SchemeLabels = Record<string, string>

/** What a result list would save. */
export interface SchemeDraft {
  key: string
  query: object
  filterArrLabel: SchemeLabels
  /** What the search needs, besides the query, to show the choice again. */
  filterArrValue: unknown
  indexFilter?: number
}

/** The two parts of `filterArr`. One that can't be read has no labels. */
export function readFilterArr({ filterArr }: Scheme) {
  const { filterArrLabel, filterArrValue } = readJson<Partial<SchemeDraft>>(filterArr, {})
  return { labels: typeof filterArrLabel === 'object' ? { ...filterArrLabel } : {}, values: filterArrValue }
}

const HANDED = 'appAdvanceData'

/** Leaves a scheme for the result page that opens next; false when it can't be stored. */
export function handScheme(scheme: Scheme) {
  const text = JSON.stringify(scheme)
  writeStorage(HANDED, text)
  return readStorage(HANDED) === text
}

/** The scheme that was left for this page, once. */
export function takeScheme() {
  const text = readStorage<string>(HANDED)
  if (!text) return undefined
  writeStorage(HANDED, '')
  const scheme = readJson<Partial<Scheme>>(text, {})
  return Object.keys(scheme).length ? (scheme as Scheme) : undefined
}

export type Schemes = ReturnType<typeof useSchemes>

/**
 * The user's schemes of one search: 2 credit, 3 judicial. A page has one, and hands it to all that show them.
 * `relabel` makes the texts that are true today of the saved ones.
 */
export function useSchemes(subType: 2 | 3, relabel: (scheme: Scheme, saved: SchemeLabels) => SchemeLabels) {
  const family = { type: '2', subType }
  const answer = useAnswer<Scheme[]>({ path: '/user/api/v1/user/appAdvanceSearchList', data: { subType } })
  /** They stay out of the list also when its next reading fails. */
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
    /** Both ask the user first. */
    remove: (scheme: Scheme) => remove([scheme], '确定删除筛选方案？'),
    removeAll: () => remove(list.value, '确定删除全部筛选方案？'),
  })
}
