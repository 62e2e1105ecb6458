import { followStack, startWith } from './history'
import { front, homeUrl, isTab, stack, type Opening, type Page } from './stack'

export type MoveKind = 'navigateTo' | 'redirectTo' | 'switchTab' | 'reLaunch' | 'navigateBack'

const shown = ({ route, path, url, subject }: Page) => ({ url: route.meta.hidesQuery ? path : url, subject }) as Opening

let lastMove: Promise<unknown> = Promise.resolve()
let waiting = 0

/** Whether a move from one page to another is running or waiting for its turn. */
export const isMoving = () => waiting > 0
/** Settles when all moves between pages that were requested so far are finished. */
export const movesMade = () => lastMove

const homeBeneath = ([first]: Page[]) => (isTab(first) ? undefined : homeUrl)

/**
 * Runs a move between pages, then updates the browser's history. The move starts when the calling code and all earlier
 * moves are finished.
 */
export function queue(run: () => Promise<boolean>) {
  const result = lastMove.then(run).catch(error => {
    console.error(error)
    return false
  })
  // Browsers refuse too many new history entries in a short time. The error is only logged, because the next move
  // updates the history again.
  lastMove = result.then(() => followStack(stack.value.map(shown), homeBeneath(stack.value))).catch(console.error)
  return result
}

/** Makes the browser's history match the page stack. `queue` does that after each move, so an empty move is enough. */
export const alignHistory = () => queue(async () => false)

/**
 * Reloads the app so that `pages` are open afterwards. The promise never settles, so that no move between pages starts
 * before the reload.
 */
export const reloadWith = (pages: Page[]) =>
  queue(async () => {
    await startWith(pages.map(shown), homeBeneath(pages))
    location.reload()
    return new Promise(() => {})
  })

type Interceptor = (kind: MoveKind, url?: string) => void
const interceptors = { before: new Set<Interceptor>(), after: new Set<Interceptor>() }

export const beforeMove = (run: Interceptor) => interceptors.before.add(run)
/** Calls `run` after every move between pages, whether it succeeded or not. */
export const afterMove = (run: Interceptor) => interceptors.after.add(run)

/** The addresses of pages that are about to open. */
const coming: string[] = []

export const isComing = (url: string) => coming.includes(url)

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
