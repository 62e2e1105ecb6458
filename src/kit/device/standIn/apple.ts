import { drawIn } from '../../overlay'
import AppleAccounts from './AppleAccounts.vue'

/** Plays Apple's sign-in in a browser that stands in for an iPhone. */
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
