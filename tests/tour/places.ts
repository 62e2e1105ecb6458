declare global {
  interface Window {
    places: { leavers(standing: Element[]): Promise<Map<Element, string>>; forget(): void }
  }
}

/** Runs in the tested page. Finds elements that have moved although the user did nothing. */
export function installPlaces() {
  /** Elements that have moved less than this, in px, aren't reported, because a tap still hits them. */
  const far = 12
  let places = new Map<Element, DOMRectReadOnly>()
  const forget = () => {
    places = new Map()
  }
  for (const act of ['pointerdown', 'input']) addEventListener(act, forget, true)

  const inSight = ({ left, right, top, bottom }: DOMRectReadOnly) =>
    right > 0 && bottom > 0 && left < innerWidth && top < innerHeight

  /**
   * How far an element has moved along one axis. `start` and `end` say how far the element's two edges have moved. An
   * element that only grows or shrinks hasn't moved.
   */
  const shift = (start: number, end: number) =>
    start * end > 0 ? Math.round(Math.sign(start) * Math.min(Math.abs(start), Math.abs(end))) : 0

  /**
   * The positions of elements in the next painted frame. `getBoundingClientRect` could return positions that are never
   * painted. Elements that are gone by then are left out.
   *
   * Chromium calls the observers that are due in one task in random order. The promise resolves in a later task: by then
   * the app's own observers have been called too, and a list whose end is in sight has requested its next page.
   */
  const drawnPlaces = (elements: Element[]) =>
    new Promise<typeof places>(resolve => {
      const observer = new IntersectionObserver(entries => {
        observer.disconnect()
        const drawn = entries.filter(({ boundingClientRect: box }) => box.width || box.height)
        setTimeout(resolve, 0, new Map(drawn.map(({ target, boundingClientRect }) => [target, boundingClientRect])))
      })
      for (const element of [document.body, ...elements]) observer.observe(element)
    })

  /**
   * Returns the elements that were visible at the previous call and have moved since, even if they are now off the
   * screen. Each has a text that says how far it has moved, such as "by 0, 40 px".
   */
  async function leavers(standing: Element[]) {
    const drawn = await drawnPlaces(standing)
    const before = places
    places = drawn
    const ways = new Map<Element, string>()
    for (const [element, now] of places) {
      const was = before.get(element)
      if (!was || !inSight(was)) continue
      const [x, y] = [
        shift(now.left - was.left, now.right - was.right),
        shift(now.top - was.top, now.bottom - was.bottom),
      ]
      if (Math.max(Math.abs(x), Math.abs(y)) >= far) ways.set(element, `by ${x}, ${y} px`)
    }
    return ways
  }

  window.places = { leavers, forget }
}
