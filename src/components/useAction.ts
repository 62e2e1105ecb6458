import { onScopeDispose, ref } from 'vue'
import { hideLoading, showLoading } from '@/kit/dialogs'

export type RunAction = ReturnType<typeof useAction>['run']

/** Runs one action at a time: while it runs, further taps are ignored. */
export function useAction() {
  const busy = ref(false)
  let indicates = false

  function end() {
    busy.value = false
    if (indicates) hideLoading()
    indicates = false
  }
  // The loading sign covers all pages, so it ends when the user leaves this one.
  onScopeDispose(end)

  async function run<Result>(action: () => Promise<Result>, indicator?: string): Promise<Result | undefined> {
    if (busy.value) return
    busy.value = true
    if (indicator) showLoading(indicator)
    indicates = Boolean(indicator)
    try {
      return await action()
    } finally {
      end()
    }
  }

  return { busy, run }
}
