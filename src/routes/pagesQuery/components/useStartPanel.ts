import { ref } from 'vue'
import { getToken } from '@/common/account/session'
import { onShow } from '@/kit/pages'

/** Asks for the user's lists when a start panel is created and each time its page is shown again. True until the first answers are there. */
export function useStartPanel(...loads: (() => Promise<unknown>)[]) {
  const waiting = ref(Boolean(getToken()))

  async function load() {
    if (getToken()) await Promise.all(loads.map(run => run()))
    waiting.value = false
  }

  onShow(() => void load())
  void load()
  return waiting
}
