import { followStack, startWith } from './history'
import { front, homeUrl, isTab, stack, type Opening, type Page } from './stack'

export type MoveKind = 'navigateTo' | 'redirectTo' | 'switchTab' | 'reLaunch' | 'navigateBack'

const shown = ({ route, path, url, subject }: Page) => ({ url: route.meta.hidesQuery ? path : url, subject }) as Opening

let lastMove: Promise<unknown> = Promise.resolve()
let waiting = 0

/** Whether a move from one page to another was asked for and isn't over yet. */
export const isMoving = () => waiting > 0
/** Settles when all moves that were asked for so far are over. */
export const movesMade = () => lastMove

const homeBeneath = ([first]: Page[]) => (isTab(first) ? undefined : homeUrl)

/** Runs a move between pages after the calling code and all earlier moves, then updates the browser's history. */
export function queue(run: () => Promise<boolean>) {
  const result = lastMove.then(run).catch(error => {
    console.error(error)
    return false
  })
  // Browsers refuse too many new entries in a short time. That error is only logged: the next move updates the history.
  lastMove = result.then(() => followStack(stack.value.map(shown), homeBeneath(stack.value))).catch(console.error)
  return result
}

/** Brings the browser's history in line with the page stack, without a move. Gives false, as no page has opened. */
export const alignHistory = () => queue(async () => false)

/** Reloads the app with other pages than those that are open. Never settles, so that no move runs before the reload. */
export const reloadWith = (pages: Page[]) =>
  queue(async () => {
    await startWith(pages.map(shown), homeBeneath(pages))
    location.reload()
    return new Promise(() => {})
  })

type Interceptor = (kind: MoveKind, url?: string) => void
const interceptors = { before: new Set<Interceptor>(), after: new Set<Interceptor>() }

/** Calls `run` just before every move between pages. */
export const beforeMove = (run: Interceptor) => interceptors.before.add(run)
/** Calls `run` after every move between pages, whether it succeeded or not. */
export const afterMove = (run: Interceptor) => interceptors.after.add(run)

/** The addresses of pages that are about to open. */
const coming: string[] = []

export const isComing = (url: string) => coming.includes(url)

/** Whether the path of the page in front, or of one that is about to open, begins with `path`. */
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
