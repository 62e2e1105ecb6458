import { createApp, type Component } from 'vue'
import { newHooks, pageKey } from './hooks'
import type { Page } from './stack'

/** Draws a component in a page of its own, for a unit test. */
export function drawInPage(component: Component, props: Record<string, unknown> = {}, fields: Partial<Page> = {}) {
  const page = { path: '/', url: '/', query: {}, hooks: newHooks(), ...fields } as Page
  const root = document.createElement('div')
  createApp(component, props).provide(pageKey, page).mount(root)
  return { root, page }
}

export const tap = (root: Element, text: string) =>
  Array.from(root.querySelectorAll('button'))
    .find(({ textContent }) => textContent.includes(text))!
    .click()

/** Calls a composable as a component in a page would, for a unit test. */
export function useInPage<Used>(use: () => Used) {
  let used!: Used
  const { page } = drawInPage({
    setup() {
      used = use()
      return () => null
    },
  })
  return { used, page }
}
