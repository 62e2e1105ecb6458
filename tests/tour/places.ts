declare global {
  interface Window {
    places: { leavers(standing: Element[]): Promise<Map<Element, string>>; forget(): void }
  }
}

/** Runs in the browser before the probe, and tells what has left its place though the user did nothing. */
export function installPlaces() {
  /** So many px away, a tap hits something else. */
  const far = 12
  let places = new Map<Element, DOMRectReadOnly>()
  const forget = () => {
    places = new Map()
  }
  for (const act of ['pointerdown', 'input']) addEventListener(act, forget, true)

  const inSight = ({ left, right, top, bottom }: DOMRectReadOnly) =>
    right > 0 && bottom > 0 && left < innerWidth && top < innerHeight

  /** How far both edges went the same way: what only grows or shrinks stays where it is. */
  const shift = (start: number, end: number) =>
    start * end > 0 ? Math.round(Math.sign(start) * Math.min(Math.abs(start), Math.abs(end))) : 0

  /**
   * Where they stand in the next drawing. Asked in between, a box would tell a size at which nobody sees it. One that has
   * gone by then has no box, and hasn't moved.
   */
  const drawnPlaces = (elements: Element[]) =>
    new Promise<typeof places>(resolve => {
      const observer = new IntersectionObserver(entries => {
        observer.disconnect()
        const drawn = entries.filter(({ boundingClientRect: box }) => box.width || box.height)
        resolve(new Map(drawn.map(({ target, boundingClientRect }) => [target, boundingClientRect])))
      })
      for (const element of [document.body, ...elements]) observer.observe(element)
    })

  /** Those in sight that stood elsewhere last time, each with its way. What was pushed off the screen is among them. */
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
