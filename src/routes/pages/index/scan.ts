/*
 * Scans a QR code and opens the page that fits it. `scan` checks sign-in and the camera
 * permission, reads the text and looks for an invite code and a sign-in code in it. Each kind has
 * a function that asks the server first and navigates only after a usable answer.
 */
import { getPermission } from '@/common/taps/makePhoneCall'
import { askUserRecord } from '@/common/account/userRecord'
import { ask } from '@/common/api/request'
import { scannedInviteCode, scannedSignInCode } from '@/common/text/scannedText'
import { scanCode } from '@/kit/device/scanner'
import { showToast } from '@/kit/dialogs'
import { untilGivenUp } from '@/kit/opening'
import { pageUrl, thisPage, type ThisPage } from '@/kit/pages'
import { store } from '@/store'

/** Scans a QR code: an invitation, or the code on the website that lets the user sign in there. */
export async function scan() {
  if (!store.vuex_isLogin) return showToast('请先登录')
  // Taken before the first wait, so that later navigation starts from the page where the scan
  // began.
  const here = thisPage()
  if (!(await getPermission(['android.permission.CAMERA'], '扫一扫'))) return
  const text = (await scanCode()) ?? ''
  const inviteCode = scannedInviteCode(text)
  const validateCode = scannedSignInCode(text)
  // An invite code takes precedence if both are found. Other text opens nothing.
  if (inviteCode) await openInvitation(here, inviteCode)
  else if (validateCode) await openWebSignIn(here, validateCode)
}

async function openInvitation(here: ThisPage, inviteCode: string) {
  const user = await untilGivenUp(askUserRecord())
  // The invitation page needs two fields of the user's record, so it isn't opened without one.
  if (!user) return
  const { promotionSource, dateLimitStatus } = user
  await here.navigateTo(pageUrl('pagesUser/publicize/invitationCode', { promotionSource, dateLimitStatus, inviteCode }))
}

async function openWebSignIn(here: ThisPage, validateCode: string) {
  const answer = await untilGivenUp(ask('/sso/api/v1/scan/confirmScan', { validateCode }, 'POST'))
  // The page opens only once the server has accepted the code, and gets the same code.
  if (answer?.ok) await here.navigateTo(pageUrl('pagesLogin/scan/scan', { validateCode }))
}
