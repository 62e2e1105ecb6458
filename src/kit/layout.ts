import type { Directive } from 'vue'

/** The CSS for a length in rpx, for styles that are set by code. 750 rpx are the width of the app. */
export const rpx = (units: number | string) => `calc(var(--rpx) * ${units})`

/** 750 rpx in px. In landscape the app is wider than that. */
const columnWidth = () =>
  document.documentElement.classList.contains('landscape')
    ? Math.min(innerWidth, innerHeight, 480)
    : document.getElementById('app')!.clientWidth

/** Converts px to rpx. It reads the layout, which is slow right after a change: call it from `v-size` or the like. */
export const inUnits = (px: number) => (px * 750) / columnWidth()

type Tell = (size: DOMRectReadOnly, element: HTMLElement) => void

const tellers = new WeakMap<Element, Tell>()

/** One observer for all elements: it reports the sizes of a thousand rows at once, so that Vue draws them together. */
const observer = new ResizeObserver(entries => {
  for (const { target, contentRect } of entries) {
    if (contentRect.width) tellers.get(target)?.(contentRect, target as HTMLElement)
  }
})

/** Calls back with the element's size in px, before it is first painted and after every change, unless it is hidden. */
export const vSize: Directive<HTMLElement, Tell> = {
  mounted(element, { value }) {
    tellers.set(element, value)
    observer.observe(element)
  },
  unmounted: element => observer.unobserve(element),
}

const observers = new WeakMap<Element, IntersectionObserver>()

/** Calls back each time the element comes into sight. */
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
