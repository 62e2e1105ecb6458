import { watch } from 'vue'
import { clientId } from '@/common/api/device'
import { askToRestart, openNetworkPage, rememberPage, watchWayBack } from '@/common/api/networkPages'
import { send } from '@/common/api/request'
import { checkSession, getToken } from '@/common/account/session'
import { getYDToken } from '@/common/api/signing'
import { isOwnAddress } from '@/kit/address'
import { getReadyUpdate } from '@/kit/device/app'
import { getAdvertisingId, getDeviceInfo } from '@/kit/device/info'
import { getNetworkType, onNetworkChange } from '@/kit/device/network'
import { isNative, platform } from '@/kit/device/platform'
import { beforeRequest } from '@/kit/http'
import { afterMove, front, homeUrl, reLaunch } from '@/kit/pages'
import { readStorage, writeStorage } from '@/kit/storage'
import { $uStore, store } from '@/store'

async function identifyDevice() {
  const info = await getDeviceInfo()
  writeStorage('deviceInfo', info)
  writeStorage('Cid', clientId(info))
  void getAdvertisingId().then(deviceOnlyId => {
    if (deviceOnlyId) writeStorage('deviceInfo', { ...info, deviceOnlyId })
  })
}

let offering = false

/**
 * Offers to restart the app if an update is ready. This runs whenever the user returns to the app. While the dialog is
 * still open, no second one opens.
 */
async function offerUpdate() {
  if (offering) return
  offering = true
  const update = await getReadyUpdate()
  const isWanted = update && (await askToRestart())
  offering = false
  if (isWanted) await update.apply().catch(() => {})
}

function reportVisit() {
  setTimeout(() => {
    if (getToken()) void send('/user/api/v1/invite/accessLog')
  }, 300)
}

/** Stores whether the carrier offers one-click sign-in on this phone and network. */
async function checkCarrier() {
  const { hasCarrier } = await import('@/kit/device/carrier')
  $uStore('vuex_univerify', await hasCarrier())
}

async function preLogin() {
  await checkCarrier()
  if (!store.vuex_univerify) return
  const { login } = await import('@/common/account/oneClick')
  await login(0)
}

/**
 * Runs when the app starts. Signed-out users of the Android app are asked to agree to the privacy terms, until they
 * have done so. After that, the app offers them one-click sign-in if their mobile carrier supports it. For everybody
 * else, nothing happens.
 */
export async function agreePrivacy(askConsent: () => Promise<boolean>) {
  if (platform !== 'android' || getToken()) return
  if (!readStorage('privacyConsent')) {
    if (!(await askConsent())) return
    writeStorage('privacyConsent', true)
  }
  await preLogin()
}

/**
 * Opens the home page if the user has signed out in another browser tab, or if another user has signed in there. The
 * last user's pages must not stay open.
 */
function followSession() {
  if (checkSession()) void reLaunch(homeUrl)
}

/**
 * Prepares what the requests of the first page need: the session, the signature and the client id. Runs before that
 * page opens.
 */
export async function launch() {
  followSession()
  watch(front, followSession, { flush: 'sync' })
  document.addEventListener('visibilitychange', followSession)
  addEventListener('storage', followSession)
  beforeRequest(request => {
    if (isOwnAddress(request.url)) request.headers['X-YD-Req-Token'] = getYDToken(request.url)
  })
  afterMove(reportVisit)
  watch(front, rememberPage, { flush: 'sync' })
  watchWayBack()
  if (isNative) document.addEventListener('visibilitychange', () => document.hidden || offerUpdate())
  await identifyDevice()
}

/** Called when the first page is open, so that the page for a lost connection can open over it. */
export async function watchNetwork() {
  void onNetworkChange(connected => void (connected ? checkCarrier() : openNetworkPage(true)))
  if ((await getNetworkType()) === 'none') await openNetworkPage(true)
}
