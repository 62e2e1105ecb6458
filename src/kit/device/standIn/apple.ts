/*
 * Draws the accounts over the app and leaves the promise pending until a choice: a token resolves
 * it, none rejects it.
 */
import { drawIn } from '../../overlay'
import AppleAccounts from './AppleAccounts.vue'

/** Simulates Apple's sign-in in a browser. */
export function chooseAccount() {
  return new Promise<string>((resolve, reject) => {
    const remove = drawIn(document.querySelector('#app')!, AppleAccounts, {
      onChosen(token?: string) {
        remove()
        if (token) resolve(token)
        else reject(new Error('The user cancelled'))
      },
    })
  })
}
