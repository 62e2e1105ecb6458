import { onScopeDispose } from 'vue'
import { onShow, thisPage } from '@/kit/pages'

/** The time that the server needs before its lists follow, in ms. */
export const SETTLING = 1000

const listeners = new Set<() => void>()

/** Follows every start and stop of a monitoring, and every change of a group. */
export const tellMonitoringChange = () => listeners.forEach(hear => hear())

/**
 * Reloads a page a second after such a change, covered or before that at its next show. With `everyShow` it reloads at
 * each show, the first too, and is told whether a change has waited for that.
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
