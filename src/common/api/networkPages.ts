import { watch } from 'vue'
import { showModal, showToast } from '@/kit/dialogs'
import { front, homeUrl, isOpenOrComing, navigateBack, navigateTo, redirectTo, reLaunch } from '@/kit/pages'
import { getNetworkType } from '@/kit/device/network'
import { decodeText, readAddress, type PageUrl } from '@/kit/address'
import { reloadWith } from '@/kit/queue'
import { runHooks, stack, type Page } from '@/kit/stack'
import { readStorage, writeStorage } from '@/kit/storage'
import { findRoute } from '@/config/routes'

const folder = '/pagesUser/noNetwork/'
const offlinePage = `${folder}noNetwork` as const
const errorPage = `${folder}netError` as const

/** The move that the network page in front stands in the way of. */
let interrupted: (() => Promise<boolean>) | undefined
let retrying = false

/** Opens the page that fits: the network is lost, or the server gives no answer. Never two on top of each other. */
export async function openNetworkPage(offline: boolean, retry?: () => Promise<boolean>) {
  const isOpen = isOpenOrComing(folder)
  if (retry || !isOpen) interrupted = retry
  if (offline && isOpenOrComing(errorPage)) await redirectTo(offlinePage)
  else if (!isOpen) await navigateTo(offline ? offlinePage : errorPage)
}

export const noAnswer = '请检查网络连接后重试'
export const tellNoAnswer = () => showToast(noAnswer, { duration: 2000 })

/** What was sent up to this time opens no network page. */
let quietUntil = -1

/**
 * Whoever comes back to a page finds it as it was left. What it asks by itself until the next tap opens no network page
 * over it: that would hide what is there already, and after one of those pages the user could never leave.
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

/** Asks again for what has failed on a page. It stays open when no answer comes once more. */
export function askAgain(page?: Page) {
  const hasAsked = runHooks(page, 'retry').some(Boolean)
  if (hasAsked) quietUntil = Math.max(quietUntil, performance.now())
}

/**
 * A request without an answer opens the error page; without a connection the network watcher has opened its own.
 * It never covers a page that has asked nothing: who has gone on is only told.
 */
export async function reportNoAnswer(sentAt: number, asking = front.value) {
  const offline = (await getNetworkType()) === 'none'
  const hasGoneOn = asking && asking !== front.value
  if (!offline && !hasGoneOn && sentAt > quietUntil) await openNetworkPage(false)
  else if (!isOpenOrComing(folder)) tellNoAnswer()
}

const startFileOf = (document: Document) => document.querySelector('script[type=module]')?.getAttribute('src')

/** The file that the app would start with after a reload at this path; undefined without an answer that names one. */
export async function findStartFile(path: string) {
  try {
    const answer = await fetch(path, { cache: 'no-store', signal: AbortSignal.timeout(5000) })
    return startFileOf(new DOMParser().parseFromString(await answer.text(), 'text/html')) ?? undefined
  } catch {
    return undefined
  }
}

let question: Promise<boolean> | undefined

/** One question, however many parts of a page have found out. */
export const askToRestart = (title = '更新提示', content = '新版本已经准备好，是否重启应用？') =>
  (question ??= showModal({ title, content }).finally(() => {
    question = undefined
  }))

/**
 * For code that could not be fetched: it goes with its release. Whoever uses an older one is asked first, as a reload
 * loses what is typed. Some browsers never try a failed import again: they need a reload once a retry has failed too.
 * False when it is the network that is lacking.
 */
export async function loadAppAnew(startFile: string | undefined, isRetry: boolean, pages = stack.value) {
  const isNewer = startFile !== startFileOf(document)
  if (!startFile || !(isNewer || isRetry)) return false
  if (!isNewer || (await askToRestart())) void reloadWith(pages)
  return true
}

/** The same for a part of a page, when a retry has asked for it in vain. */
export async function loadAnewFor(page: Page, isRetry = true) {
  const startFile = await findStartFile(page.path)
  if (front.value === page) await loadAppAnew(startFile, isRetry)
}

/** Whether the user was told before to try again for some code. */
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
 * Leaves the network page: the interrupted move is made again, or what has failed on the page beneath is asked for
 * again. That page keeps what was typed, chosen and loaded. It stays open when its answer fails to come once more.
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

/** Addresses that nobody returns to: the network pages and the upgrade popup. */
const unlisted = [folder, '/pages/upgrade/upgrade']

/** Remembers a page for a later return, unless its address holds a secret. */
export function rememberPage(page?: Page) {
  if (page && !page.route.meta.hidesQuery && !unlisted.some(path => page.path.startsWith(path)))
    writeStorage('routeUrl', encodeURIComponent(page.url))
}
