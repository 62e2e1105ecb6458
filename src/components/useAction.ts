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
  // The loading sign covers all pages. So it is closed when the user leaves the page that has opened it.
  onScopeDispose(end)

  /**
   * `indicator` is the text of a loading sign. The sign is shown until the action ends or sends a request: `ask` hides
   * all loading signs.
   */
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
