import { front, homeUrl, isOpenOrComing, navigateBack, navigateTo, redirectTo, renewBeneath } from '@/kit/pages'
import { getNetworkType } from '@/kit/device/network'
import { decodeText, readAddress, type PageUrl } from '@/kit/address'
import { readStorage, writeStorage } from '@/kit/storage'
import { findRoute } from '@/config/routes'

const folder = '/pagesUser/noNetwork/'
const offlinePage = `${folder}noNetwork` as const
const errorPage = `${folder}netError` as const

/** The move that the network page in front stands in the way of. */
let interrupted: (() => Promise<boolean>) | undefined

/** Opens the page that fits: the network is lost, or the server gives no answer. Never two on top of each other. */
export async function openNetworkPage(offline: boolean, retry?: () => Promise<boolean>) {
  const isOpen = isOpenOrComing(folder)
  if (retry || !isOpen) interrupted = retry
  if (offline && isOpenOrComing(errorPage)) await redirectTo(offlinePage)
  else if (!isOpen) await navigateTo(offline ? offlinePage : errorPage)
}

/** A request without an answer opens the error page; without a connection the network watcher has already spoken. */
export async function reportNoAnswer() {
  if ((await getNetworkType()) !== 'none') await openNetworkPage(false)
}

export async function reportMissingCode(retry: () => Promise<boolean>) {
  await openNetworkPage((await getNetworkType()) === 'none', retry)
}

/** Leaves the network page: the interrupted move is made again, or the page beneath is loaded afresh. */
export async function leaveNetworkPage() {
  if (!front.value?.path.startsWith(folder)) return
  const retry = interrupted
  interrupted = undefined
  if (!retry) return renewBeneath(lastUrl())
  await navigateBack()
  return retry()
}

function lastUrl() {
  const url = decodeText(readStorage<string>('routeUrl') ?? '')
  return url && findRoute(readAddress(url).path) ? (url as PageUrl) : homeUrl
}

/** Addresses that nobody returns to: the network pages, and the partner's page, which holds a token. */
const unlisted = [folder, '/pages/fromTarvik/fromTarvik']

/** Remembers the page in front for a later return. */
export function rememberPage() {
  const page = front.value
  if (page && !unlisted.some(path => page.path.startsWith(path))) writeStorage('routeUrl', encodeURIComponent(page.url))
}
