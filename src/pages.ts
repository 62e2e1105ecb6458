import type { Component } from 'vue'
import Home from './routes/pages/index/index.vue'
import NetError from './routes/pagesUser/noNetwork/netError.vue'
import NoNetwork from './routes/pagesUser/noNetwork/noNetwork.vue'

/** Pages that must show at once or without a network; every page joins them once it is loaded. */
const atHand: Record<string, Component> = {
  '/pages/index/index': Home,
  '/pagesUser/noNetwork/noNetwork': NoNetwork,
  '/pagesUser/noNetwork/netError': NetError,
}

/** The page of a path: the file of the same path. */
export async function loadPage(path: string): Promise<Component> {
  if (atHand[path]) return atHand[path]
  // The list of files grows with every page, so it stays out of the first load.
  const { loadFile } = await import('./pageFiles')
  return (atHand[path] = (await loadFile(path)).default)
}

export const errorPage = import.meta.env.MODE !== 'production' ? () => loadPage('/dev/errorPage') : undefined
