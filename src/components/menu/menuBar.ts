import { useEventListener } from '@vueuse/core'
import { inject, provide, shallowReactive, useTemplateRef, type ComponentPublicInstance, type InjectionKey } from 'vue'
import { usePage } from '@/kit/pages'
import { closeOnBack } from '../popups/closeOnBack'
import { leadBack } from '../popups/leadBack'
import { lockPage } from '../popups/lockPage'
import { useRetry } from '../records/retry'

type Size = number | string

/** The properties of all menu bars. */
export interface BarProps {
  /** A line under the row. */
  borderBottom?: boolean
}

export interface BarSettings extends BarProps {
  /** Size of the titles in rpx. */
  titleSize?: Size
  /** 2 draws another arrow, and the titles in the theme's colour. */
  xlIndex?: Size
  /** The number of records that the current choice finds. */
  total?: Size
  /** Highlights only the menus with a choice, not the open one. Shows menus whose `isShow` is false, too. */
  plain?: boolean
}

/** "openclick" comes after "open" when a tap on the title opened the menu. */
export type BarEmit = (event: 'open' | 'close' | 'openclick', index: number) => void

interface MenuBar {
  settings: Readonly<BarSettings>
  /** The element of the open menu, and the lower edge of the row, where the panel begins. */
  state: { opened?: Element; bottom: number }
  /** Each menu calls this once when it is created. True for the first one. */
  join(): boolean
  tap(menu: Element): void
  close(): void
}

const barKey: InjectionKey<MenuBar> = Symbol('menu bar')

/** The menu bar around the calling component. That component is a menu, or content of the page in a menu's panel. */
export function useMenuBar() {
  const bar = inject(barKey)
  if (!bar) throw new Error('This menu stands in no bar')
  return bar
}

/**
 * Makes the calling component a menu bar. It needs a `MenuRow` with the ref "row". Returns the functions that pages
 * call.
 */
export function provideMenuBar(settings: Readonly<BarSettings>, emit: BarEmit) {
  const page = usePage()
  const retry = useRetry()
  const row = useTemplateRef<ComponentPublicInstance>('row')
  const state = shallowReactive<MenuBar['state']>({ bottom: 0 })
  let joined = 0

  const menus = () => Array.from((row.value?.$el as Element | undefined)?.children ?? [])
  const indexOf = (menu: Element) => menus().indexOf(menu)

  function open(index: number) {
    const menu = menus()[index]
    if (!menu || menu === state.opened) return
    // Inside an element with `contain: layout`, `position: fixed` refers to that element and not to the page.
    const paneTop = menu.closest('.contain-layout')?.getBoundingClientRect().top ?? 0
    state.bottom = menu.getBoundingClientRect().bottom - paneTop
    state.opened = menu
    retry() // Loads options again that have failed: without a failed list, the page has no retry button.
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

  useEventListener(() => state.opened && page.scroller, ['click', 'input'], closeFromHead, { capture: true })

  lockPage(() => Boolean(state.opened))
  closeOnBack(() => Boolean(state.opened), close)
  provide(barKey, { settings, state, join: () => !joined++, tap, close })
  return { open, close }
}
