/*
 * Checks what the store keeps across restarts. The store reads the storage while its module loads,
 * so a test prepares the storage first and then imports the module; `vi.resetModules` followed by
 * a new import acts as a restart.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { readStorage, writeStorage } from '@/kit/storage'

beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
  vi.resetModules()
})

const start = () => import('./index')

test('after a restart the store still has the data of the last enterprise, but not the flags', async () => {
  const { setStore, $uStore } = await start()
  setStore({ vuex_pid: 'ab12', vuex_group: '0', vuex_isLogin: true, requestLoading: true })
  $uStore('vuex_selName', '变更记录')
  vi.resetModules()
  const { store } = await start()
  expect(store).toMatchObject({
    vuex_pid: 'ab12',
    vuex_group: '0',
    vuex_selName: '变更记录',
    vuex_entName: '',
    vuex_isLogin: false,
    requestLoading: false,
  })
})

test('flags that apply only until the app is closed are not stored', async () => {
  const { $uStore } = await start()
  $uStore('vuex_isLogin', true)
  $uStore('vuex_univerify', true)
  // Neither flag is in `lifeDataKeys`, so `setStore` returns before it writes.
  expect(readStorage('lifeData')).toBeUndefined()
})

test.each([['broken text'], [null], [7]])(
  'if the stored data is %j, the store starts with its defaults',
  async damaged => {
    writeStorage('lifeData', damaged)
    const { store, $uStore } = await start()
    expect(store.vuex_pid).toBe('')
    $uStore('vuex_pid', 'cd34')
    // Only the new key is there: damaged data is dropped instead of merged, and the defaults go to
    // the tab's copy alone.
    expect(readStorage('lifeData')).toEqual({ vuex_pid: 'cd34' })
  },
)
