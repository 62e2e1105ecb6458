import { watch } from 'vue'
import { showToast } from '@/kit/dialogs'
import { front, homeUrl, isOpenOrComing, navigateBack, navigateTo, redirectTo, reLaunch, thisPage } from '@/kit/pages'
import { getNetworkType } from '@/kit/device/network'
import { decodeText, readAddress, type PageUrl } from '@/kit/address'
import { showAddress } from '@/kit/history'
import { runHooks, stack } from '@/kit/stack'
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

export async function reportMissingCode(retry: () => Promise<boolean>, url: string) {
  if (retrying && (await loadAppAnew(url))) return
  await openNetworkPage((await getNetworkType()) === 'none', retry)
}

/**
 * For code that has failed twice: if the server is there, the code belongs to an older release. False if it isn't,
 * or if the user has left the page that needs the code.
 */
export async function loadAppAnew(url: string, here = thisPage()) {
  const answer = await fetch(readAddress(url).path, { cache: 'no-store', signal: AbortSignal.timeout(5000) }).catch(
    () => undefined,
  )
  if (!answer?.ok || !here.isInFront()) return false
  showAddress(url)
  location.reload()
  return true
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
  if (!retry) return runHooks(front.value, 'retry')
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

/** Remembers the page in front for a later return, unless its address holds a secret. */
export function rememberPage() {
  const page = front.value
  if (page && !page.route.meta.hidesQuery && !unlisted.some(path => page.path.startsWith(path)))
    writeStorage('routeUrl', encodeURIComponent(page.url))
}
