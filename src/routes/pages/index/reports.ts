import { deviceBlock, storedDevice } from '@/common/api/device'
import { ask, send } from '@/common/api/request'
import { getToken } from '@/common/account/session'
import { readStorage } from '@/kit/storage'

export function reportDevice() {
  if (getToken()) void ask('/sso/api/userCenter/updateUserDevicesInfo', deviceBlock(), 'POST', 'Ornament')
}

export function reportVisit() {
  if (getToken()) void send('/user/api/v1/invite/accessLog')
}

/** Reports a new installation each time the home page is shown, until the app first tries a one-click sign-in. */
export function reportActivation() {
  const deviceId = storedDevice()?.deviceOnlyId
  if (deviceId && !readStorage('first')) void send('/sso/api/v1/third/bdActivation', { deviceId }, 'POST', {})
}
