import type { Component } from 'vue'
import PlainPage from './components/PlainPage.vue'
import { AppConfiguration } from './config/app'
import Home from './routes/pages/index/index.vue'
import NetError from './routes/pagesUser/noNetwork/netError.vue'
import NoNetwork from './routes/pagesUser/noNetwork/noNetwork.vue'

type Load = () => Promise<{ default: Component }>

/** Pages that must show at once or without a network. */
const atHand: Record<string, Component> = {
  '/pages/index/index': Home,
  '/pagesUser/noNetwork/noNetwork': NoNetwork,
  '/pagesUser/noNetwork/netError': NetError,
}

const files = import.meta.glob([
  './routes/**/*.vue',
  '!./routes/**/components/**',
  '!./routes/pages/index/index.vue',
  '!./routes/pagesUser/noNetwork/*',
]) as Record<string, Load>

// Written out, so that the release build leaves these pages away.
const devFiles = import.meta.env.MODE !== 'production' ? (import.meta.glob('./dev/*.vue') as Record<string, Load>) : {}

/** The page of a path: the file of the same path, or a plain page while there is none. */
export async function loadPage(path: string): Promise<Component> {
  if (atHand[path]) return atHand[path]
  const load = files[`./routes${path}.vue`] ?? devFiles[`.${path}.vue`]
  return load ? (await load()).default : PlainPage
}

export const errorPage =
  import.meta.env.MODE !== 'production' ? async () => (await devFiles['./dev/errorPage.vue']()).default : undefined

const fetched = new Set<string>()

/** Fetches the pages that users open first from here, without running them. */
export async function fetchAhead(path: string) {
  const packages = AppConfiguration.preloadRule[path.slice(1)]
  if (!packages || fetched.has(path) || import.meta.env.DEV) return
  fetched.add(path)
  const answer = await fetch('/ahead.json')
  const list = (await answer.json()) as Record<string, string[]>
  for (const file of new Set(packages.flatMap(name => list[name] ?? []))) {
    const link = document.createElement('link')
    if (file.endsWith('.css')) Object.assign(link, { rel: 'preload', as: 'style', crossOrigin: '' })
    else link.rel = 'modulepreload'
    link.href = `/${file}`
    document.head.append(link)
  }
}
