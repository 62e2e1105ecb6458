import { useEventListener, useResizeObserver } from '@vueuse/core'
import { inject, provide, shallowReactive, useTemplateRef, type ComponentPublicInstance, type InjectionKey } from 'vue'
import { usePage } from '@/kit/pages'
import { closeOnBack } from '../popups/closeOnBack'
import { leadBack } from '../popups/leadBack'
import { lockPage } from '../popups/lockPage'
import { useRetry } from '../records/retry'

type Size = number | string

/** The properties that every kind of menu bar has. */
export interface BarProps {
  borderBottom?: boolean
}

export interface BarSettings extends BarProps {
  /** The font size of the menus' titles, in rpx. */
  titleSize?: Size
  /**
   * If this is 2, all titles have the theme's colour, and the arrow of each menu is a picture. Other values change
   * nothing.
   */
  xlIndex?: Size
  /** The number of records that match the chosen options. Some panels show it at their foot. */
  total?: Size
  /**
   * If set, an open menu is highlighted only if something is chosen in it. The `isShow` of the menus is ignored: all
   * menus are shown.
   */
  plain?: boolean
}

/**
 * "open" is emitted whenever a menu opens. If the user has opened it by a tap on its title, "openclick" follows.
 */
export type BarEmit = (event: 'open' | 'close' | 'openclick', index: number) => void

interface MenuBar {
  settings: Readonly<BarSettings>
  /**
   * `opened` is the element of the open menu. `bottom` is the lower edge of the row of menus, where the open panel
   * begins.
   */
  state: { opened?: Element; bottom: number }
  /** Each menu calls this once, when it is created. Returns true for the first menu of the bar. */
  join(): boolean
  tap(menu: Element): void
  close(): void
}

const barKey: InjectionKey<MenuBar> = Symbol('menu bar')

/**
 * Returns the menu bar that contains the calling component. The caller may be a menu, or the page's own content in the
 * panel of a menu.
 */
export function useMenuBar() {
  const bar = inject(barKey)
  if (!bar) throw new Error('This menu stands in no bar')
  return bar
}

/**
 * Makes the calling component a menu bar. Its template needs a `MenuRow` with the ref "row". With the returned
 * functions, a page opens and closes the menus.
 */
export function provideMenuBar(settings: Readonly<BarSettings>, emit: BarEmit) {
  const page = usePage()
  const retry = useRetry()
  const row = useTemplateRef<ComponentPublicInstance>('row')
  const state = shallowReactive<MenuBar['state']>({ bottom: 0 })
  let joined = 0

  const menus = () => Array.from((row.value?.$el as Element | undefined)?.children ?? [])
  const indexOf = (menu: Element) => menus().indexOf(menu)

  function measure(menu: Element) {
    // Inside an element with `contain: layout`, `position: fixed` refers to that element and not to the page.
    const paneTop = menu.closest('.contain-layout')?.getBoundingClientRect().top ?? 0
    state.bottom = menu.getBoundingClientRect().bottom - paneTop
  }

  function open(index: number) {
    const menu = menus()[index]
    if (!menu || menu === state.opened) return
    measure(menu)
    state.opened = menu
    retry() // Loads options that have failed to load. The page has a retry button only if its list has failed too.
    emit('open', index)
  }

  function shut() {
    if (!state.opened) return
    const index = indexOf(state.opened)
    state.opened = undefined
    emit('close', index)
  }

  function close() {
    if (state.opened) leadBack(state.opened, state.opened.querySelector('button'))
    shut()
  }

  function tap(menu: Element) {
    if (menu === state.opened) return close()
    open(indexOf(menu))
    emit('openclick', indexOf(menu))
  }

  /** Closes the panel when the user taps or types in the page's header, which the panel doesn't cover. */
  function closeFromHead({ target }: Event) {
    const element = target as Element
    if (element.closest('header') && !element.closest('[role=dialog]') && !row.value?.$el.contains(element)) shut()
  }

  // When the user turns the phone, the row moves and gets another width. If there is no room left for the panel below the
  // row, the menu closes, because the page can't scroll while a menu is open.
  useResizeObserver(row, () => {
    if (!state.opened) return
    measure(state.opened)
    if (state.bottom > 0.8 * page.scroller!.clientHeight) shut()
  })
  useEventListener(() => state.opened && page.scroller, ['click', 'input'], closeFromHead, { capture: true })

  lockPage(() => Boolean(state.opened))
  closeOnBack(() => Boolean(state.opened), close)
  provide(barKey, { settings, state, join: () => !joined++, tap, close })
  return { open, close }
}
