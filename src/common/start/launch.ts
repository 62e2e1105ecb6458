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
  return info
}

let offering = false

/** Who leaves the app without an answer finds one question on coming back, not one for each return. */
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

/** Whether one-click sign-in is to be had on this phone and network. */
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

/** On Android the carrier learns of the phone only once the user has agreed; `askConsent` gives the user's answer. */
export async function agreePrivacy(askConsent: () => Promise<boolean>) {
  if (platform !== 'android' || getToken()) return
  if (!readStorage('privacyConsent')) {
    if (!(await askConsent())) return
    writeStorage('privacyConsent', true)
  }
  await preLogin()
}

/** In another browser tab the user may have signed out, or somebody else in. What a user has opened is nobody else's. */
function followSession() {
  if (checkSession()) void reLaunch(homeUrl)
}

/** What must be there before the first page asks anything; the rest is set up on the way. */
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
  const device = await identifyDevice()
  if (platform === 'android') void import('./permissionTexts').then(({ explainWhyAsked }) => explainWhyAsked(device))
}

/** Begins when the first page is open: an app that starts without a connection says so too. */
export async function watchNetwork() {
  void onNetworkChange(connected => void (connected ? checkCarrier() : openNetworkPage(true)))
  if ((await getNetworkType()) === 'none') await openNetworkPage(true)
}
