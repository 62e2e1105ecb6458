import { Capacitor } from '@capacitor/core'

export const isIphone = Capacitor.getPlatform() === 'ios'

/** Whether the phone has carried out the work. If the phone refuses, the reason is logged and the result is false. */
export const succeeds = (work: Promise<unknown>) =>
  work.then(
    () => true,
    reason => {
      console.warn('The phone refused', reason)
      return false
    },
  )
