import { Capacitor } from '@capacitor/core'

export const isIphone = Capacitor.getPlatform() === 'ios'

/** Whether the phone did what was asked. A refusal is logged and gives false. */
export const succeeds = (work: Promise<unknown>) =>
  work.then(
    () => true,
    reason => {
      console.warn('The phone refused', reason)
      return false
    },
  )
