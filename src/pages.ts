import type { Component } from 'vue'
import PlainPage from './components/PlainPage.vue'
import Home from './routes/pages/index/index.vue'
import NetError from './routes/pagesUser/noNetwork/netError.vue'
import NoNetwork from './routes/pagesUser/noNetwork/noNetwork.vue'

/** Pages that must show at once or without a network; every page joins them once it is loaded. */
const atHand: Record<string, Component> = {
  '/pages/index/index': Home,
  '/pagesUser/noNetwork/noNetwork': NoNetwork,
  '/pagesUser/noNetwork/netError': NetError,
}

/** The page of a path: the file of the same path, or a plain page while there is none. */
export async function loadPage(path: string): Promise<Component> {
  if (atHand[path]) return atHand[path]
  // The list of files grows with every page, so it stays out of the first load.
  const load = (await import('./pageFiles')).pageFile(path)
  return (atHand[path] = load ? (await load()).default : PlainPage)
}

export const errorPage = import.meta.env.MODE !== 'production' ? () => loadPage('/dev/errorPage') : undefined
