import { nextTick, ref } from 'vue'
import { getToken } from '@/common/account/session'
import { onShow } from '@/kit/pages'

type Load = () => Promise<unknown>

/** Asks for the user's lists when a start panel is created and each time its page is shown again. True until all have first ended. */
export function useStartPanel(...lists: Load[]) {
  const waiting = ref(Boolean(getToken()))
  /** The first show of a page that is a panel itself follows at once, and asks nothing more. */
  let isNew = true
  void nextTick(() => (isNew = false))

  async function load() {
    if (getToken()) await Promise.all(lists.map(load => load()))
    waiting.value = false
  }

  onShow(() => {
    if (!isNew) void load()
  })
  void load()
  return waiting
}
