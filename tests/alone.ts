import { networkInterfaces } from 'node:os'
import type { BrowserContext } from 'playwright-core'

/** Whether the machine has no network. Its browser then calls itself offline, though the app's server stands beside it. */
export const isAlone = Object.values(networkInterfaces()).every(addresses =>
  addresses!.every(({ internal }) => internal),
)

export async function keepOnline(context: BrowserContext) {
  if (isAlone) await context.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: true }))
}
