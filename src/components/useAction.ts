import { ref } from 'vue'
import { hideLoading, showLoading } from '@/kit/dialogs'

export type RunAction = ReturnType<typeof useAction>['run']

/** One action of a page at a time: taps before its end are ignored. */
export function useAction () {
  const busy = ref(false)

  async function run<Result> (action: () => Promise<Result>, indicator?: string): Promise<Result | undefined> {
    if (busy.value) return
    busy.value = true
    if (indicator) showLoading(indicator)
    try {
      return await action()
    } finally {
      busy.value = false
      if (indicator) hideLoading()
    }
  }

  return { busy, run }
}
