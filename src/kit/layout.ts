import type { Directive } from 'vue'

/** A length in rpx as CSS, for styles that are set by code. In portrait, the app is 750 rpx wide. */
export const rpx = (units: number | string) => `calc(var(--rpx) * ${units})`

/** The length of 750 rpx in px. It is the width of the app, except in landscape, where the app is wider. */
const columnWidth = () =>
  document.documentElement.classList.contains('landscape')
    ? Math.min(innerWidth, innerHeight, 480)
    : document.getElementById('app')!.clientWidth

/**
 * Converts px to rpx. This reads the layout, which is slow right after a change of the page. So call it in a `v-size`
 * callback, for example.
 */
export const inUnits = (px: number) => (px * 750) / columnWidth()

type Tell = (size: DOMRectReadOnly, element: HTMLElement) => void

const tellers = new WeakMap<Element, Tell>()

/** All elements share one observer. It reports the sizes of a thousand rows in one call, so Vue redraws only once. */
const observer = new ResizeObserver(entries => {
  for (const { target, contentRect } of entries) {
    if (contentRect.width) tellers.get(target)?.(contentRect, target as HTMLElement)
  }
})

/**
 * Calls a function with the element's size in px: before the element is first painted, and after each change of its
 * size. Hidden elements are skipped.
 */
export const vSize: Directive<HTMLElement, Tell> = {
  mounted(element, { value }) {
    tellers.set(element, value)
    observer.observe(element)
  },
  unmounted: element => observer.unobserve(element),
}

const observers = new WeakMap<Element, IntersectionObserver>()

/** Calls a function each time the element comes into view, also if it is in view from the start. */
export const vSeen: Directive<HTMLElement, () => void> = {
  mounted(element, { value }) {
    const watcher = new IntersectionObserver(entries => {
      if (entries.at(-1)!.isIntersecting) value()
    })
    observers.set(element, watcher)
    watcher.observe(element)
  },
  unmounted: element => observers.get(element)?.disconnect(),
}
