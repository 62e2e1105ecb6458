import type { Component } from 'vue'
import Home from './routes/pages/index/index.vue'
import NetError from './routes/pagesUser/noNetwork/netError.vue'
import NoNetwork from './routes/pagesUser/noNetwork/noNetwork.vue'

/** The pages whose code is loaded. The first ones must open at once, or without a network. */
const atHand: Record<string, Component> = {
  '/pages/index/index': Home,
  '/pagesUser/noNetwork/noNetwork': NoNetwork,
  '/pagesUser/noNetwork/netError': NetError,
}

/** Loads the component of a page. Its file has the same path as its address. */
export async function loadPage(path: string): Promise<Component> {
  if (atHand[path]) return atHand[path]
  // The list of all page files is long, so it isn't part of the app's first files.
  const { loadFile } = await import('./pageFiles')
  return (atHand[path] = (await loadFile(path)).default)
}

export const errorPage = import.meta.env.MODE !== 'production' ? () => loadPage('/dev/errorPage') : undefined
