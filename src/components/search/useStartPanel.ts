import { nextTick } from 'vue'
import { getToken } from '@/common/account/session'
import { onShow } from '@/kit/pages'

/** Loads the lists of a search's start panel when it is created, and again whenever its page is shown. */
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
