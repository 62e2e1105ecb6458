import { networkInterfaces } from 'node:os'
import type { BrowserContext } from 'playwright-core'

/**
 * Whether the machine has no network. The browser then reports that it is offline, although the app's server runs here
 * too.
 */
export const isAlone = Object.values(networkInterfaces()).every(addresses =>
  addresses!.every(({ internal }) => internal),
)

export async function keepOnline(context: BrowserContext) {
  if (isAlone) await context.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: true }))
}
