import { createApp, type Component } from 'vue'

/** Draws a component at the end of any element. Returns a function that removes it. */
export function drawIn(host: Element, component: Component, props: Record<string, unknown>) {
  const place = host.appendChild(document.createElement('div'))
  const app = createApp(component, props)
  app.mount(place)
  return () => {
    app.unmount()
    place.remove()
  }
}
