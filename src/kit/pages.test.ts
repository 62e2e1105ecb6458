/*
 * Runs the navigation functions against a page stack that is really mounted in the document, while
 * browser history and the fetching of page code are replaced by mocks. The pages that open are
 * small components that write their hooks to `events`, so a test can compare the exact order of
 * loads, shows, hides and unloads. The stack is module state shared by the tests: it is mounted
 * once, and a relaunch of the home page before each test closes what the previous one left open.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, type Component } from 'vue'
import { AppConfiguration } from '@/config/app'
import { askedPages, followStack } from './history'
import { onHide, onShow, onUnload, useQuery } from './hooks'
import { untilGivenUp } from './opening'
import {
  afterMove,
  beforeMove,
  homeUrl,
  navigateBack,
  navigateTo,
  phoneBack,
  reLaunch,
  redirectTo,
  renewBeneath,
  startPages,
  switchTab,
  thisPage,
  type PageUrl,
} from './pages'
import PageStack from './PageStack.vue'
import { living, stack } from './stack'

// Vitest moves this call above the imports, so the page stack already gets these functions when it
// loads. No history entries are written, and the app starts as if "/" had been asked for.
vi.mock('./history', () => ({
  followStack: vi.fn(),
  watchHistory: vi.fn(),
  askedPages: vi.fn(() => [{ url: '/' }]),
  isLinked: () => true,
}))
vi.mock('./PullDown.vue', () => ({ default: {} }))

const list = '/pagesQuery/result/result'
const detail = '/pagesFilter/detail/detail'
const mine = '/pages/mine/mine'
const named = (path: string, name: string) => `${path}?name=${name}` as PageUrl

let events: string[] = []

/**
 * Setup runs once for each mounted page. A second "load" with the same name therefore means that
 * the page was mounted anew, and a "show" without a "load" means that it had stayed mounted.
 */
const telling = defineComponent(() => {
  const { name = 'page' } = useQuery<'name'>()
  events.push(`${name} load`)
  onShow(() => events.push(`${name} show`))
  onHide(() => events.push(`${name} hide`))
  onUnload(() => events.push(`${name} unload`))
  return () => h('input')
})
const broken = defineComponent(() => () => {
  throw new Error('broken')
})

const load = vi.fn<(path: string) => Promise<Component>>()
const onMissingCode = vi.fn()
const findStartFile = async () => undefined
const paths = () => stack.value.map(({ path }) => path)

beforeAll(async () => {
  createApp(PageStack).mount(document.body.appendChild(document.createElement('div')))
  load.mockResolvedValue(telling)
  await startPages({ load, findStartFile, onMissingCode })
})

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  load.mockResolvedValue(telling)
  // A relaunch also closes tab pages in the background, which `navigateBack` would leave mounted.
  // `events` is emptied only afterwards, so the hooks of this relaunch don't count in the test.
  await reLaunch(named(homeUrl, 'home'))
  events = []
})
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

test('page changes run in the order of their calls, and only after the calling code', async () => {
  const moves = [
    navigateTo(named(list, 'list')),
    navigateTo(named(detail, 'detail')),
    redirectTo(named(list, 'other')),
    navigateBack(5),
  ]
  events.push('asked')
  // When `navigateBack(5)` runs, "home", "list" and "other" are open. 3 - 5 is below 1, so `close`
  // keeps one page, and "home" shows again without a second load.
  expect(await Promise.all(moves)).toEqual([true, true, true, true])
  expect(events).toEqual([
    'asked',
    'home hide',
    'list load',
    'list show',
    'list hide',
    'detail load',
    'detail show',
    'detail unload',
    'other load',
    'other show',
    'other unload',
    'list unload',
    'home show',
  ])
})

test.each([
  ['navigateTo a tab page', () => navigateTo(mine)],
  ['redirectTo a tab page', () => redirectTo(mine)],
  ['switchTab to another page', () => switchTab(list)],
  ['navigateTo an unknown page', () => navigateTo('/pages/nowhere/nowhere' as PageUrl)],
  ['back from the home page', () => navigateBack()],
])('%s is refused', async (_, move) => {
  expect(await move()).toBe(false)
  expect(paths()).toEqual([homeUrl])
})

test('tab pages are kept until a relaunch', async () => {
  await switchTab(named(mine, 'mine'))
  await navigateTo(named(list, 'list'))
  await switchTab(homeUrl)
  expect(events).toEqual([
    'home hide',
    'mine load',
    'mine show',
    'mine hide',
    'list load',
    'list show',
    'list unload',
    'home show',
  ])
  // "mine" is no longer in the stack but still mounted, because `switchTab` keeps the tab pages.
  // `reLaunch` keeps none.
  expect(living.value.map(({ path }) => path)).toEqual([homeUrl, mine])
  await reLaunch(list)
  expect(living.value.map(({ path }) => path)).toEqual([list])
})

test.each([
  ["the phone's back key only cancels that page", phoneBack, [homeUrl, list]],
  ['the back arrow closes the page in front too', navigateBack, [homeUrl]],
])("while a page's code is loading, %s", async (_, back, left) => {
  await navigateTo(list)
  let arrive = (_view: Component) => {}
  load.mockReturnValueOnce(
    new Promise(resolve => {
      arrive = resolve
    }),
  )
  const opening = navigateTo(detail)
  // The move starts only after the calling code. Going back before the code is asked for would
  // find nothing to cancel, and would count as an ordinary step back.
  await vi.waitFor(() => expect(load).toHaveBeenLastCalledWith(detail))
  expect(document.querySelector('[role=progressbar]')).toBeTruthy()
  await back()
  expect(await opening).toBe(false)
  // The code arrives after the user has given up. The wait has already ended with undefined, so
  // the late answer must not open the page.
  arrive(telling)
  await navigateTo(named(list, 'next'))
  expect(paths()).toEqual([...left, list])
  expect(onMissingCode).not.toHaveBeenCalled()
})

test.each([
  ['the phone goes back', phoneBack, [homeUrl, list]],
  ['the user opens something else', () => switchTab(mine), [mine]],
])('a progress bar shows while a tap has to wait, until %s', async (_, move, pages) => {
  await navigateTo(list)
  // This promise never settles, so only giving up can end the wait. `switchTab` does so as soon as
  // it starts to wait for the code of its own page.
  const awaited = untilGivenUp(new Promise(() => {}))
  await vi.waitFor(() => expect(document.querySelector('[role=progressbar]')).toBeTruthy())
  await move()
  expect([await awaited, paths()]).toEqual([undefined, pages])
  await vi.waitFor(() => expect(document.querySelector('[role=progressbar]')).toBeNull())
})

test("a page whose code doesn't load in time isn't opened, and a retry opens it", async () => {
  // The fake clock has to be in place before the navigation, because `fetchCode` sets its time
  // limit with `setTimeout` when the loading starts.
  vi.useFakeTimers()
  load.mockReturnValueOnce(new Promise(() => {}))
  const opening = navigateTo(detail)
  await vi.advanceTimersByTimeAsync(AppConfiguration.networkTimeout.downloadFile)
  expect(await opening).toBe(false)
  // The third argument of `onMissingCode` is `retry`. The promise that never settles was given for
  // one call only, so this time `load` gives the page.
  expect(await onMissingCode.mock.lastCall![2]()).toBe(true)
  expect(paths()).toEqual([homeUrl, detail])
})

test('if a page throws an error while it opens, the page in front stays as it was', async () => {
  await navigateTo(named(list, 'list'))
  const input = document.querySelector<HTMLInputElement>('.page:not(.covered) input')!
  // Typed text exists only in this DOM element. It would be lost if the page were mounted again,
  // so finding it later proves that the page was never replaced.
  input.value = 'typed'
  load.mockResolvedValueOnce(broken)
  expect(await navigateTo(detail)).toBe(false)
  expect(paths()).toEqual([homeUrl, list])
  expect(document.querySelector<HTMLInputElement>('.page:not(.covered) input')!.value).toBe('typed')
  expect(events.slice(-2)).toEqual(['list hide', 'list show'])
  load.mockResolvedValueOnce(broken)
  expect(await redirectTo(detail)).toBe(false)
  // Going back succeeds only if the failed `redirectTo` has left the list open. From the home page
  // alone it would give false.
  expect(await navigateBack()).toBe(true)
  expect(events.slice(-2)).toEqual(['list unload', 'home show'])
})

test('when the browser refuses a history entry, later page changes still work', async () => {
  vi.mocked(followStack).mockRejectedValueOnce(new Error('Too many calls'))
  expect([await navigateTo(list), await navigateTo(detail), await navigateTo(list)]).toEqual([true, true, true])
})

test('a double tap that reloads the page below reloads it only once, and keeps the pages under it', async () => {
  await navigateTo(named(list, 'list'))
  await navigateTo(named(detail, 'error'))
  events = []
  // Both calls note the same page in front. The first closes it, so the second finds another page
  // in front and gives false instead of reloading once more.
  expect(await Promise.all([renewBeneath(homeUrl), renewBeneath(homeUrl)])).toEqual([true, false])
  expect(events).toEqual(['error unload', 'list unload', 'list load', 'list show'])
  expect(paths()).toEqual([homeUrl, list])
})

test.each([
  ['stays', async () => {}, [homeUrl, list, detail]],
  ['has gone back', navigateBack, [homeUrl]],
  ['has changed the tab', () => switchTab(mine), [mine]],
  ['has just tapped another tab', async () => void switchTab(mine), [mine]],
  ['has gone on', () => navigateTo(named(list, 'next')), [homeUrl, list, list]],
])(
  'after an `await` a page opens another one only if it is still in front: the user %s',
  async (_, meanwhile, left) => {
    await navigateTo(list)
    const here = thisPage()
    await meanwhile()
    // Both calls come from the same page. Once the first has opened the detail page, `here` is no
    // longer in front, so "twice" isn't opened. Pages are compared as objects, not by path: a
    // second list page in front also stops both calls.
    await Promise.all([here.navigateTo(detail), here.navigateTo(named(detail, 'twice'))])
    expect(paths()).toEqual(left)
  },
)

test("a page's timer runs only while the page is in front", async () => {
  vi.useFakeTimers()
  const run = vi.fn()
  await navigateTo(list)
  for (const ms of [1000, 2000]) void thisPage().after(ms, () => run(ms))
  await vi.advanceTimersByTimeAsync(1000)
  await navigateBack()
  // The second timer still fires at 2000 ms, but the list has been closed by then, so `after`
  // doesn't call `run`.
  await vi.advanceTimersByTimeAsync(1000)
  expect(run.mock.calls).toEqual([[1000]])
})

test('after a reload of the app, going back opens the earlier pages again, each with its own subject', async () => {
  const pages = ['home', 'a', 'b', 'c'].map((name, index) => ({
    url: named(index ? list : homeUrl, name),
    subject: { of: name },
  }))
  vi.mocked(askedPages).mockReturnValueOnce(pages)
  const write = ({ of }: { of?: string }) => of && events.push(`about ${of}`)
  stack.value = living.value = []
  events = []
  // With "/" in the address bar, `openAsked` would skip the asked pages and open the home page.
  history.replaceState(null, '', list)
  await startPages({ load, findStartFile, onMissingCode, subject: { read: () => ({}), write } })
  await navigateBack()
  expect(events).toEqual(['about c', 'c load', 'c show', 'about b', 'c unload', 'b load', 'b show'])
  // Only "b" is mounted. The pages beneath it are entries in the stack without a component until
  // the user goes back to them.
  expect([paths(), living.value.length]).toEqual([[homeUrl, list, list], 1])

  // Page "b" is in front. The user goes back to "a", but its code doesn't load. The user goes back again: "home" opens.
  load.mockReturnValueOnce(new Promise(() => {}))
  const first = phoneBack()
  await vi.waitFor(() => expect(document.querySelector('[role=progressbar]')).toBeTruthy())
  // The second call cancels the first and adds its step: 1 + 1 = 2 pages are closed, from "b" past
  // "a" to "home". The subject of "a" is never written, because that happens only once the code
  // has arrived.
  expect(await Promise.all([first, phoneBack()])).toEqual([false, true])
  expect(events.slice(-4)).toEqual(['about home', 'b unload', 'home load', 'home show'])
})

test('interceptors run before and after every page change', async () => {
  beforeMove((kind, url) => events.push(`before ${kind} ${url}`))
  afterMove(kind => events.push(`after ${kind}`))
  await navigateTo(named(detail, 'a'))
  // The detail page isn't a tab page, so this move is refused: no page hook runs, but both
  // interceptors do.
  await switchTab(detail)
  expect(events).toEqual([
    `before navigateTo ${detail}?name=a`,
    'home hide',
    'a load',
    'a show',
    'after navigateTo',
    `before switchTab ${detail}`,
    'after switchTab',
  ])
})
