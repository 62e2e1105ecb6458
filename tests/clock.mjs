/**
 * Each run of the browser tests begins at noon on this day. Only the pages in WebKit and Chromium 88 have the real time.
 * The sample's dates count back from today, so on another day its pages would show other texts than those kept in
 * `tests/tour/texts` and `tests/business.test.ts`. In the three months before this day, hardly any country changes
 * between summer and winter time.
 */
const start = new Date(2027, 1, 15, 12)

/** How far the clocks of the tests, the server and the browser pages must be moved, in ms. */
export const shiftToStart = () => start.getTime() - Date.now()

/** Moves the clock. This also runs in the page, so it can't use anything outside this function. */
export function shiftClock(shift) {
  const RealDate = Date
  const now = () => RealDate.now() + shift
  globalThis.Date = new Proxy(RealDate, {
    construct: (_, given, target) => Reflect.construct(RealDate, given.length ? given : [now()], target),
    apply: () => new Date().toString(),
    get: (_, name) => (name === 'now' ? now : Reflect.get(RealDate, name)),
  })
}
