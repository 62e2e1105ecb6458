import { reactive } from 'vue'
import { appStorage, readStorage, tabStorage, writeStorage } from '@/kit/storage'

/**
 * The enterprise that the open page is about. Code that opens such a page first writes these values. On other pages,
 * they can still name an earlier enterprise.
 */
export interface EnterpriseContext {
  vuex_pid: string
  vuex_entName: string
  vuex_entLogo: string
  vuex_entCode: string
  vuex_industryFirstCode: string
  vuex_selId: string
  vuex_selName: string
  vuex_projectId: string
  /** "1" on the pages of an enterprise group, "0" on those of an enterprise. */
  vuex_group: string
  vuex_group_id: string
}

/**
 * The person that the open page is about. Code that opens such a page first writes these values. On other pages, they
 * can still name an earlier person.
 */
interface PersonContext {
  vuex_personId: string
  vuex_personName: string
  vuex_imageUrl: string
  vuex_perCode: string
  vuex_personCode: string
  vuex_pelId: string
  vuex_pelName: string
}

export interface Store extends EnterpriseContext, PersonContext {
  vuex_isLogin: boolean
  /** Whether one-click sign-in is available on this phone and network. */
  vuex_univerify: boolean
  requestLoading: boolean
}

// prettier-ignore
const contextKeys = [
  'vuex_pid', 'vuex_entName', 'vuex_entCode', 'vuex_entLogo', 'vuex_selId', 'vuex_selName', 'vuex_projectId', 'vuex_group',
  'vuex_industryFirstCode', 'vuex_group_id', 'vuex_personId', 'vuex_personName', 'vuex_imageUrl', 'vuex_perCode', 'vuex_pelId',
  'vuex_pelName', 'vuex_personCode',
] as const satisfies (keyof Store)[]

/**
 * The keys that are stored together under "lifeData". All of them except `requestLoading` are restored when the app
 * starts.
 */
const lifeDataKeys: readonly string[] = [...contextKeys, 'requestLoading']

function readLifeData(storage = appStorage) {
  const kept = readStorage<Record<string, string>>('lifeData', storage)
  return kept && typeof kept === 'object' ? kept : undefined
}

/**
 * The stored enterprise and person. Each browser tab has its own copy, so that a reload restores the enterprise or
 * person of the page that is open in that tab. A new tab begins with the copy that was written last in any tab.
 */
function restored() {
  const lifeData = readLifeData(tabStorage) ?? readLifeData() ?? {}
  const context = Object.fromEntries(contextKeys.map(key => [key, lifeData[key] || '']))
  writeStorage('lifeData', context, tabStorage)
  return context as Record<(typeof contextKeys)[number], string>
}

/** The few values that pages share. Only the functions in this file write to it. */
export const store: Store = reactive({
  ...restored(),
  vuex_isLogin: false,
  vuex_univerify: false,
  requestLoading: false,
})

/** Resets the store to the stored values, as at the start of the app. */
export const restoreStore = () => Object.assign(store, restored(), { requestLoading: false })

/** Sets keys of the store. Those in `lifeDataKeys` are also written to the storage, so that they outlive the app. */
export function setStore(values: Partial<Store>) {
  Object.assign(store, values)
  const lasting = Object.entries(values).filter(([key]) => lifeDataKeys.includes(key))
  if (!lasting.length) return
  for (const storage of [appStorage, tabStorage])
    writeStorage('lifeData', { ...readLifeData(storage), ...Object.fromEntries(lasting) }, storage)
}

/**
 * Reads and writes the values in the store that tell which enterprise and person the current page is about. The page
 * stack writes them only when a page opens. When the user comes back to a page that is still mounted, `pageCopy` has to
 * write them.
 */
export const subject = {
  read: () => Object.fromEntries(contextKeys.map(key => [key, store[key]])),
  write(context: Partial<Store>) {
    if (contextKeys.some(key => store[key] !== context[key])) setStore(context)
  },
}

export const $uStore = <Key extends keyof Store>(name: Key, value: Store[Key]) => setStore({ [name]: value })

/**
 * Shows the component `Loading` on pages that contain it with `is-transparent`. No page contains it so far, so nothing
 * shows. For a loading sign, call `showLoading` from `src/kit/dialogs.ts`.
 */
export const $showLoading = () => {
  store.requestLoading = true
}
export const $hideLoading = () => {
  store.requestLoading = false
}
