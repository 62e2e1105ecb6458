/*
 * Prepares the app before its first page: it checks the stored session, hooks into requests, page
 * moves and network changes, and stores what identifies the device. The hooks are in place before
 * the device is asked. `launch` waits only for the device info, while updates, the advertising id
 * and the permission texts go on by themselves.
 */
import { watch } from 'vue'
import { openNetworkPage, rememberPage } from './networkPages'
import { explainWhyAsked } from './permissionTexts'
import { resetGuards, send } from './request'
import { checkSession, getToken } from './session'
import { getYDToken, isOwnAddress } from './signing'
import { getReadyUpdate } from '@/kit/device/app'
import { getAdvertisingId, getDeviceInfo, type DeviceInfo } from '@/kit/device/info'
import { onNetworkChange } from '@/kit/device/network'
import { showModal } from '@/kit/dialogs'
import { beforeRequest } from '@/kit/http'
import { afterMove, front } from '@/kit/pages'
import { writeStorage } from '@/kit/storage'

/** The client id that every request carries. */
export function clientId ({ platform, deviceId }: DeviceInfo) {
  // "android" is cut to three letters, so device 7 becomes "vqr-app-and-7", while "ios" stays
  // whole.
  return `vqr-app-${platform === 'ios' ? platform : platform.slice(0, 3)}-${deviceId}`
}

async function identifyDevice () {
  const info = await getDeviceInfo()
  writeStorage('deviceInfo', info)
  writeStorage('Cid', clientId(info))
  // Not awaited, so a slow answer doesn't hold up the start. Until it comes, the stored record is
  // the one without this id.
  void getAdvertisingId().then(deviceOnlyId => {
    if (deviceOnlyId) writeStorage('deviceInfo', { ...info, deviceOnlyId })
  })
  return info
}

async function offerUpdate () {
  const update = await getReadyUpdate().catch(() => undefined)
  if (update && await showModal({ title: '更新提示', content: '新版本已经准备好，是否重启应用？' })) await update.apply().catch(() => {})
}

function reportVisit () {
  // The token is read when the timer fires, so a user who signs out within the 300 ms isn't
  // reported.
  setTimeout(() => { if (getToken()) void send('/user/api/v1/invite/accessLog') }, 300)
}

/** What must be there before the first page asks anything; the rest is set up on the way. */
export async function launch () {
  resetGuards()
  checkSession()
  beforeRequest(request => {
    // The digest covers the address, so it is computed anew for each request. Foreign hosts don't
    // get the header.
    if (isOwnAddress(request.url)) request.headers['X-YD-Req-Token'] = getYDToken(request.url)
  })
  afterMove(reportVisit)
  // With "sync", `rememberPage` runs at each change of `front`; otherwise, several changes in one
  // tick would come as one.
  watch(front, rememberPage, { flush: 'sync' })
  void onNetworkChange(connected => { if (!connected) void openNetworkPage(true) })
  document.addEventListener('visibilitychange', () => { if (!document.hidden) void offerUpdate() })
  void offerUpdate()
  void explainWhyAsked(await identifyDevice())
}
