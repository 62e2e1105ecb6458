import { watch } from 'vue'
import { showModal, showToast } from '@/kit/dialogs'
import { front, homeUrl, isOpenOrComing, navigateBack, navigateTo, redirectTo, reLaunch } from '@/kit/pages'
import { getNetworkType } from '@/kit/device/network'
import { decodeText, readAddress, type PageUrl } from '@/kit/address'
import { forgetTap } from '@/kit/history'
import { reloadWith } from '@/kit/queue'
import { runHooks, stack, type Page } from '@/kit/stack'
import { readStorage, writeStorage } from '@/kit/storage'
import { findRoute } from '@/config/routes'

const folder = '/pagesUser/noNetwork/'
const offlinePage = `${folder}noNetwork` as const
const errorPage = `${folder}netError` as const

/** Repeats the navigation whose failure opened the network page. The button "重新尝试" on the network page calls it. */
let interrupted: (() => Promise<boolean>) | undefined
let retrying = false

/**
 * Opens one of the two network pages: for a lost connection, or for a server that doesn't answer. Never opens one over
 * the other. `retry` repeats the navigation that has failed.
 */
export async function openNetworkPage(offline: boolean, retry?: () => Promise<boolean>) {
  const isOpen = isOpenOrComing(folder)
  if (retry || !isOpen) interrupted = retry
  if (offline && isOpenOrComing(errorPage)) await redirectTo(offlinePage)
  if (isOpen) return
  // When a reload begins, Safari fails all running requests, while the app still runs. If the app then added an entry to
  // the browser's history, the pages beneath would be gone after the reload.
  if (!offline) forgetTap()
  await navigateTo(offline ? offlinePage : errorPage)
}

export const noAnswer = '请检查网络连接后重试'
export const tellNoAnswer = () => showToast(noAnswer, { duration: 2000 })

/**
 * Usually, an error page opens when a request gets no answer. For requests that were sent up to this time, only a toast
 * shows.
 */
let quietUntil = -1

/**
 * When the user goes back to a page, the page may send its requests again. If these fail, no network page opens: it
 * would cover what the page still shows. Closing the network page would also send the requests again, so it would open
 * once more. Requests that are sent after the user's next tap can open a network page again.
 */
export function watchWayBack() {
  let newest = 0
  watch(
    front,
    page => {
      if (!page) return
      if (page.id <= newest) quietUntil = Infinity
      else endQuiet()
      newest = Math.max(newest, page.id)
    },
    { flush: 'sync' },
  )
  addEventListener('click', endQuiet, true)
}

function endQuiet() {
  if (quietUntil === Infinity) quietUntil = performance.now() - 1
}

/** Sends the failed requests of a page again. If these requests fail once more, no network page opens. */
export function askAgain(page?: Page) {
  const hasAsked = runHooks(page, 'retry').some(Boolean)
  if (hasAsked) quietUntil = Math.max(quietUntil, performance.now())
}

/**
 * Tells the user that a request got no answer. Usually, an error page opens. Only a toast shows in three cases:
 * - The user has left the page that sent the request.
 * - The user has just come back to that page, or has tapped a retry button.
 * - The phone is offline, and the user has closed the error page that `watchNetwork` opened.
 */
export async function reportNoAnswer(sentAt: number, asking = front.value) {
  const offline = (await getNetworkType()) === 'none'
  const hasGoneOn = asking && asking !== front.value
  if (!offline && !hasGoneOn && sentAt > quietUntil) await openNetworkPage(false)
  else if (!isOpenOrComing(folder)) tellNoAnswer()
}

const startFileOf = (document: Document) => document.querySelector('script[type=module]')?.getAttribute('src')

/**
 * The path of the script that starts the app, as it is named in the HTML page that the server sends for `path`. If the
 * running app was started by another script, the server has a newer release. Undefined if the server can't be reached.
 */
export async function findStartFile(path: string) {
  try {
    const answer = await fetch(path, { cache: 'no-store', signal: AbortSignal.timeout(5000) })
    return startFileOf(new DOMParser().parseFromString(await answer.text(), 'text/html')) ?? undefined
  } catch {
    return undefined
  }
}

let question: Promise<boolean> | undefined

/** Asks the user whether to restart the app. Several callers at once share one dialog. */
export const askToRestart = (title = '更新提示', content = '新版本已经准备好，是否重启应用？') =>
  (question ??= showModal({ title, content }).finally(() => {
    question = undefined
  }))

/**
 * Reloads the app when a page's code couldn't be fetched and a reload can help. That is so in two cases:
 * - The server has a newer release, and the files of the running release are gone. The user is asked first, because a
 *   reload loses typed text.
 * - A retry has failed too: some browsers never fetch a failed import again.
 * False when the cause is the network.
 */
export async function loadAppAnew(startFile: string | undefined, isRetry: boolean, pages = stack.value) {
  const isNewer = startFile !== startFileOf(document)
  if (!startFile || !(isNewer || isRetry)) return false
  if (!isNewer || (await askToRestart())) void reloadWith(pages)
  return true
}

/** Reloads the app after the code for a part of a page couldn't be fetched, if a reload can help. */
export async function loadAnewFor(page: Page, isRetry = true) {
  const startFile = await findStartFile(page.path)
  if (front.value === page) await loadAppAnew(startFile, isRetry)
}

/** Whether a toast has already told the user that some code couldn't be fetched. */
let wasTold = false

export async function reportMissingCode(startFile: string | undefined, pages: Page[], retry?: () => Promise<boolean>) {
  const isOnNetworkPage = front.value?.path.startsWith(folder)
  if (await loadAppAnew(startFile, retrying, pages)) return
  if (retry && !isOnNetworkPage) {
    rememberPage(pages.at(-1))
    return openNetworkPage((await getNetworkType()) === 'none', retry)
  }
  if (!startFile || !wasTold) tellNoAnswer()
  else if (await askToRestart('加载失败', '是否重启应用？')) void reloadWith(pages)
  wasTold = true
}

/**
 * Closes the network page and tries again: repeats the failed navigation, or sends the failed requests of the page
 * below again. That page keeps all that was typed, chosen and loaded.
 */
export async function leaveNetworkPage() {
  if (!front.value?.path.startsWith(folder)) return
  const retry = interrupted
  interrupted = undefined
  if (!retry && stack.value.length === 1) return reLaunch(lastUrl())
  await navigateBack()
  if (!retry) return askAgain(front.value)
  retrying = true
  await retry()
  retrying = false
}

function lastUrl() {
  const url = decodeText(readStorage<string>('routeUrl') ?? '')
  return url && findRoute(readAddress(url).path) ? (url as PageUrl) : homeUrl
}

/** The pages whose addresses `rememberPage` doesn't store: the network pages and the upgrade popup. */
const unlisted = [folder, '/pages/upgrade/upgrade']

/**
 * Stores the address of a page, so that the app can open it again when the network is back. An address that holds a
 * secret isn't stored.
 */
export function rememberPage(page?: Page) {
  if (page && !page.route.meta.hidesQuery && !unlisted.some(path => page.path.startsWith(path)))
    writeStorage('routeUrl', encodeURIComponent(page.url))
}
