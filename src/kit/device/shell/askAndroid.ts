import type { Explanation } from '@/config/permissionTexts'
import { drawIn } from '../../overlay'
import PermissionCard from './PermissionCard.vue'
import { askPermission, readPermission } from './permissions'

async function ask(name: string, explanation?: Explanation) {
  const before = await readPermission(name)
  if (before === 'granted' || before === 'off') return before
  // "denied" means that the user had refused for ever when the app last asked. Android then usually shows no dialog, so
  // no explanation is needed. The app still has to ask, because the user may have changed the phone's settings since.
  const remove =
    before !== 'denied' && explanation && drawIn(document.querySelector('#app')!, PermissionCard, explanation)
  const state = await askPermission(name)
  if (remove) remove()
  if (state === 'granted' || state === 'off') return state
  return state === 'denied' ? 'refusedForEver' : 'refused'
}

let latest: Promise<unknown> = Promise.resolve()

/**
 * Asks the user for a permission, and explains the permission at the top of the screen. Android refuses a second
 * request while the first is still open, so the second request waits.
 */
export function askAndroid(name: string, explanation?: Explanation) {
  const answer = latest.then(() => ask(name, explanation))
  latest = answer
  return answer
}
