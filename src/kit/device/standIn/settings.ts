import { drawIn } from '../../overlay'
import { front, runHooks } from '../../stack'
import PhoneSettings from './PhoneSettings.vue'

/**
 * Simulates the phone's settings in a browser. As on a phone, the page's `onHide` handlers run when the settings open,
 * and its `onShow` handlers run when the settings close.
 */
export function showSettings() {
  const page = front.value
  const remove = drawIn(document.querySelector('#app')!, PhoneSettings, { onClose: close })
  runHooks(page, 'hide')
  page?.hooks.back.add(close)

  function close() {
    page?.hooks.back.delete(close)
    remove()
    runHooks(front.value, 'show')
    return true
  }
}
