import { nextTick } from 'vue'
import { getToken } from '@/common/account/session'
import { onShow } from '@/kit/pages'

/** Asks for the user's lists when a start panel is created and each time its page is shown again. */
export function useStartPanel(...loads: (() => unknown)[]) {
  /** The first show of a page that is a panel itself follows at once, and asks nothing more. */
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
