import { onScopeDispose } from 'vue'
import { onShow, thisPage } from '@/kit/pages'

/** How long the server's lists may be outdated after a change, in ms. */
export const SETTLING = 1000

const listeners = new Set<() => void>()

/** Call this whenever monitoring was started or stopped, or a group was changed. */
export const tellMonitoringChange = () => listeners.forEach(hear => hear())

/**
 * Calls `reload` a second after each change in monitoring. If another page covers this one by then, `reload` is called
 * once this page is shown again. With `everyShow`, it is also called each time the page is shown, with `changed` as
 * false if monitoring hasn't changed.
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
