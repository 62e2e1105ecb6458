import { nextTick } from 'vue'
import { getToken } from '@/common/account/session'
import { onShow } from '@/kit/pages'

/**
 * Loads the lists that a search page shows before the user has searched, such as the recent searches. They are loaded
 * when the component is created, and again whenever the user comes back to its page.
 */
export function useStartPanel(...loads: (() => unknown)[]) {
  /** A page's first `onShow` comes right after its creation, and must not load the lists a second time. */
  let isNew = true
  void nextTick(() => (isNew = false))

  function loadAll() {
    if (getToken()) for (const load of loads) void load()
  }

  onShow(() => {
    if (!isNew) loadAll()
  })
  loadAll()
}
