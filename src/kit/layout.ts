import type { Directive } from 'vue'

/** A length in layout units for a style that is worked out; 750 of them make the width of the app. */
export const rpx = (units: number | string) => `calc(var(--rpx) * ${units})`

/** In landscape the app is wider than the column that its sizes follow. */
const columnWidth = () =>
  document.documentElement.classList.contains('landscape')
    ? Math.min(innerWidth, innerHeight, 480)
    : document.getElementById('app')!.clientWidth

/** The layout units in so many px. Reads the layout: call it where the layout is at rest, as in `v-size`. */
export const inUnits = (px: number) => (px * 750) / columnWidth()

type Tell = (size: DOMRectReadOnly, element: HTMLElement) => void

const tellers = new WeakMap<Element, Tell>()

/** One observer for all elements: a thousand rows are then measured first and drawn anew together. */
const observer = new ResizeObserver(entries => {
  for (const { target, contentRect } of entries) {
    if (contentRect.width) tellers.get(target)?.(contentRect, target as HTMLElement)
  }
})

/** Tells the element's size in px before it is first seen, and whenever it changes. A hidden element has none. */
export const vSize: Directive<HTMLElement, Tell> = {
  mounted(element, { value }) {
    tellers.set(element, value)
    observer.observe(element)
  },
  unmounted: element => observer.unobserve(element),
}

const observers = new WeakMap<Element, IntersectionObserver>()

/** Tells each time the element comes into sight. */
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
