import { onScopeDispose } from 'vue'
import { onShow, thisPage } from '@/kit/pages'

/** How long the server's lists may be outdated after the user has started or stopped monitoring somebody, in ms. */
export const SETTLING = 1000

const listeners = new Set<() => void>()

/** Call this whenever monitoring was started or stopped, or a group was changed. */
export const tellMonitoringChange = () => listeners.forEach(hear => hear())

/**
 * Calls `reload(true)` a second after the user has started or stopped monitoring somebody, or has changed a group. If
 * the user is on another page at that moment, the call waits until they are back on the page that called
 * `onMonitoringChange`. With `everyShow`, `reload(false)` is called each time that page is shown without such a change.
 */
export function onMonitoringChange(reload: (changed: boolean) => unknown, { everyShow = false } = {}) {
  const here = thisPage()
  let changed = false
  let settling: ReturnType<typeof setTimeout> | undefined

  function run() {
    const isTold = changed && !settling
    if (isTold) changed = false
    if (isTold || everyShow) reload(isTold)
  }

  function hear() {
    changed = true
    clearTimeout(settling)
    settling = setTimeout(() => {
      settling = undefined
      if (here.isInFront()) run()
    }, SETTLING)
  }

  listeners.add(hear)
  onShow(run)
  onScopeDispose(() => {
    listeners.delete(hear)
    clearTimeout(settling)
  })
}
