import { onScopeDispose } from 'vue'
import { onShow, thisPage } from '@/kit/pages'

/** The time that the server needs before its lists follow, in ms. */
const SETTLING = 1000

const listeners = new Set<() => void>()

/** Follows every start and stop of a monitoring, and every change of a group. */
export const tellMonitoringChange = () => listeners.forEach(hear => hear())

/**
 * Reloads a page after such a change: in front a second later, covered at its next show. With `everyShow` it reloads
 * at each show, the first too, and only once where a change has waited for that.
 */
export function onMonitoringChange(reload: (changed: boolean) => unknown, { everyShow = false } = {}) {
  const here = thisPage()
  let changed = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function run() {
    const was = changed
    changed = false
    clearTimeout(timer)
    reload(was)
  }

  function hear() {
    changed = true
    clearTimeout(timer)
    timer = setTimeout(() => here.isInFront() && run(), SETTLING)
  }

  listeners.add(hear)
  onShow(() => (changed || everyShow) && run())
  onScopeDispose(() => {
    listeners.delete(hear)
    clearTimeout(timer)
  })
}
