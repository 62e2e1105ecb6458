import type { Explanation } from '@/config/permissionTexts'
import { drawIn } from '../../overlay'
import PermissionCard from './PermissionCard.vue'
import { askPermission, readPermission } from './permissions'

async function ask(name: string, explanation?: Explanation) {
  const before = await readPermission(name)
  if (before === 'granted' || before === 'off') return before
  // After a refusal for ever Android answers at once, unless the user has since changed the settings.
  const remove =
    before !== 'denied' && explanation && drawIn(document.querySelector('#app')!, PermissionCard, explanation)
  const state = await askPermission(name)
  if (remove) remove()
  if (state === 'granted' || state === 'off') return state
  return state === 'denied' ? 'refusedForEver' : 'refused'
}

let latest: Promise<unknown> = Promise.resolve()

/** Asks with the explanation at the top. One after the other: Android takes a question beside another for a refusal. */
export function askAndroid(name: string, explanation?: Explanation) {
  const answer = latest.then(() => ask(name, explanation))
  latest = answer
  return answer
}
