import { inject, onScopeDispose, type InjectionKey } from 'vue'
import type { Page } from './stack'

/**
 * Who goes back. "app" is the app's own code or the arrow in the title bar. "phone" is the phone's back key or back
 * gesture, or the browser's back button.
 */
export type BackSource = 'app' | 'phone'

export interface PageHooks {
  show: () => void
  ready: () => void
  hide: () => void
  unload: () => void
  /** Runs when the page is scrolled. `top` is the new scroll position in px. */
  scroll: (top: number) => void
  bottom: () => void
  /** Sends the failed requests of the page again. */
  retry: () => unknown
  /** Returns true if the page must stay open. */
  back: (from: BackSource) => boolean | void
}

export type HookTable = { [Name in keyof PageHooks]: Set<PageHooks[Name]> }

export const newHooks = (): HookTable => ({
  show: new Set(),
  ready: new Set(),
  hide: new Set(),
  unload: new Set(),
  scroll: new Set(),
  bottom: new Set(),
  retry: new Set(),
  back: new Set(),
})

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page that contains the calling component. */
export function usePage() {
  const page = inject(pageKey)
  if (!page) throw new Error('This component stands in no page')
  return page
}

/** The page's query, decoded. */
export const useQuery = <Name extends string>() => usePage().query as Partial<Record<Name, string>>

function hook<Name extends keyof PageHooks>(name: Name) {
  return (handler: PageHooks[Name]) => {
    const handlers = usePage().hooks[name]
    handlers.add(handler)
    onScopeDispose(() => {
      handlers.delete(handler)
    })
  }
}

export const onShow = hook('show')
export const onReady = hook('ready')
export const onHide = hook('hide')
export const onUnload = hook('unload')
export const onPageScroll = hook('scroll')
export const onReachBottom = hook('bottom')
export const onPageRetry = hook('retry')
export const onBackPress = hook('back')
