import type { Component } from 'vue'
import Home from './routes/pages/index/index.vue'
import NetError from './routes/pagesUser/noNetwork/netError.vue'
import NoNetwork from './routes/pagesUser/noNetwork/noNetwork.vue'

/**
 * The pages whose code is already loaded. The home page is here because it opens first, and the two network pages
 * because they have to open without a network.
 */
const atHand: Record<string, Component> = {
  '/pages/index/index': Home,
  '/pagesUser/noNetwork/noNetwork': NoNetwork,
  '/pagesUser/noNetwork/netError': NetError,
}

/** Loads the component of a page. The component's file has the same path as the page. */
export async function loadPage(path: string): Promise<Component> {
  if (atHand[path]) return atHand[path]
  // The list of all page files is long. The dynamic import keeps it out of the code that the app loads first.
  const { loadFile } = await import('./pageFiles')
  return (atHand[path] = (await loadFile(path)).default)
}

export const errorPage = import.meta.env.MODE !== 'production' ? () => loadPage('/dev/errorPage') : undefined
