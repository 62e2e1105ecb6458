import { followStack, startWith } from './history'
import { front, homeUrl, isTab, stack, type Opening, type Page } from './stack'

export type MoveKind = 'navigateTo' | 'redirectTo' | 'switchTab' | 'reLaunch' | 'navigateBack'

const shown = ({ route, path, url, subject }: Page) => ({ url: route.meta.hidesQuery ? path : url, subject }) as Opening

let lastMove: Promise<unknown> = Promise.resolve()
let waiting = 0

/** Whether a move is asked for and not yet made. */
export const isMoving = () => waiting > 0
/** Settles after the moves that are asked for so far. */
export const movesMade = () => lastMove

const homeBeneath = ([first]: Page[]) => (isTab(first) ? undefined : homeUrl)

/** Moves run one by one, and never within the call that asks for them. The browser's history follows each. */
export function queue(run: () => Promise<boolean>) {
  const result = lastMove.then(run).catch(error => {
    console.error(error)
    return false
  })
  // A browser refuses too many entries in a short time; the next move brings them in line.
  lastMove = result.then(() => followStack(stack.value.map(shown), homeBeneath(stack.value))).catch(console.error)
  return result
}

/** Loads the app anew, with other pages than those that are open. No move follows. */
export const reloadWith = (pages: Page[]) =>
  queue(async () => {
    await startWith(pages.map(shown), homeBeneath(pages))
    location.reload()
    return new Promise(() => {})
  })

type Interceptor = (kind: MoveKind, url?: string) => void
const interceptors = { before: new Set<Interceptor>(), after: new Set<Interceptor>() }

/** `run` is told of every move just before it is made. */
export const beforeMove = (run: Interceptor) => interceptors.before.add(run)
/** `run` is told of every move once it is over, whether it succeeded or not. */
export const afterMove = (run: Interceptor) => interceptors.after.add(run)

/** Addresses that are asked for and not yet open. */
const coming: string[] = []

export const isComing = (url: string) => coming.includes(url)

/** Whether the page in front, or one that is about to open, has a path that begins so. */
export const isOpenOrComing = (path: string) => [front.value?.path, ...coming].some(url => url?.startsWith(path))

export function move(kind: MoveKind, url: string | undefined, run: () => Promise<boolean>) {
  if (url) coming.push(url)
  waiting++
  return queue(async () => {
    try {
      for (const intercept of interceptors.before) intercept(kind, url)
      return await run()
    } finally {
      waiting--
      if (url) coming.splice(coming.indexOf(url), 1)
      for (const intercept of interceptors.after) intercept(kind, url)
    }
  })
}
