import { showToast } from '@/kit/dialogs'
import { requestPermissions } from '@/kit/device/permissions'
import { dial } from '@/kit/device/dialler'

/**
 * Asks for permissions; true when they are granted. After a refusal, a toast says that `feature` ("拨打电话") can't be
 * used.
 */
export async function getPermission(permissions: string[], feature: string) {
  const granted = await requestPermissions(permissions)
  if (!granted) showToast(`未获得授权，无法${feature}`, { duration: 2000 })
  return granted
}

/** Calls a number; false when the user refuses the permission. */
export async function makePhoneCall(number: string) {
  const granted = await getPermission(['android.permission.CALL_PHONE'], '拨打电话')
  if (granted) dial(number)
  return granted
}

export const $api = { makePhoneCall }
