/*
 * Makes shared functions, addresses and the store's keys available in every component without an
 * import. The values are set once per app in `installMembers`, and the type declaration has to be
 * kept in step with them by hand.
 */
import type { App } from 'vue'
import { $baseUrl, $dataUrl, $ossUrl } from './addresses'
import { $bus } from './bus'
import { $moment } from './dates'
import { $api } from './phone'
import { $request } from './request'
import { $routes } from './routes'
import { $utils } from './utils'
import { $hideLoading, $showLoading, $uStore, store, type Store } from '@/store'

const members = {
  $request,
  $showLoading,
  $hideLoading,
  $uStore,
  $baseUrl,
  $ossUrl,
  $dataUrl,
  $bus,
  $moment,
  $api,
  $utils,
  $routes,
}

/**
 * For the type checker only: a new entry in `members` also needs a line here, whereas keys of
 * `Store` come in by themselves.
 */
declare module 'vue' {
  interface ComponentCustomProperties extends Readonly<Store> {
    $request: typeof $request
    $showLoading: typeof $showLoading
    $hideLoading: typeof $hideLoading
    $uStore: typeof $uStore
    $baseUrl: string
    $ossUrl: string
    $dataUrl: typeof $dataUrl
    $bus: typeof $bus
    $moment: typeof $moment
    $api: typeof $api
    $utils: typeof $utils
    $routes: typeof $routes
  }
}

/** Gives every template the app-wide members and, read-only, the keys of the store. */
export function installMembers(app: App) {
  const { globalProperties } = app.config
  Object.assign(globalProperties, members)
  for (const key of Object.keys(store)) {
    // A getter reads the store at each access, whereas a copied value would stay as it was at the
    // start. Keys added to the store later get no getter.
    Object.defineProperty(globalProperties, key, { get: () => store[key as keyof Store] })
  }
}
