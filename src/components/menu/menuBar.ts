import { useEventListener } from '@vueuse/core'
import { inject, provide, shallowReactive, useTemplateRef, type ComponentPublicInstance, type InjectionKey } from 'vue'
import { usePage } from '@/kit/pages'
import { closeOnBack } from '../popups/closeOnBack'
import { leadBack } from '../popups/leadBack'
import { lockPage } from '../popups/lockPage'
import { useRetry } from '../records/retry'

type Size = number | string

/** What a page may set on any bar. */
export interface BarProps {
  /** A line under the row. */
  borderBottom?: boolean
}

export interface BarSettings extends BarProps {
  /** Size of the titles in rpx. */
  titleSize?: Size
  /** 2 draws a picture as the arrow, and the title in the theme's colour. */
  xlIndex?: Size
  /** Number of records that the choice leaves. */
  total?: Size
  /** Draws every menu, and marks it by its choice alone. */
  plain?: boolean
}

/** "openclick" comes after "open" when a tap on the title opened the menu. */
export type BarEmit = (event: 'open' | 'close' | 'openclick', index: number) => void

interface MenuBar {
  settings: Readonly<BarSettings>
  /** The menu on show, as it stands in the row, and where the row ends. */
  state: { opened?: Element; bottom: number }
  /** True for the first menu that is made. */
  join(): boolean
  tap(menu: Element): void
  close(): void
}

const barKey: InjectionKey<MenuBar> = Symbol('menu bar')

/** The bar around a menu, also for what a page places in the menu's panel. */
export function useMenuBar() {
  const bar = inject(barKey)
  if (!bar) throw new Error('This menu stands in no bar')
  return bar
}

/** Makes the calling component a bar; its `MenuRow` has the ref "row". Gives the operations that pages call. */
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
    // In a pane that slides, the panel is placed by the pane and no longer by the page.
    const paneTop = menu.closest('.contain-layout')?.getBoundingClientRect().top ?? 0
    state.bottom = menu.getBoundingClientRect().bottom - paneTop
    state.opened = menu
    retry() // options that failed beside a sound list have no button of their own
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

  /** The page's head stays in reach above an open panel: whatever the user does there closes it. */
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
