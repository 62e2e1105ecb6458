import { deviceBlock, renewClientId } from '@/common/api/device'
import { noAnswer } from '@/common/api/networkPages'
import { isSuccess, sessionEnds } from '@/common/api/request'
import { signInPage, startSession } from './session'
import { askToStartAgain, sendSignedOut } from './signIn'
import { privacyPolicyDocumentId, userAgreementDocumentId, webHost } from '@/config/settings'
import { getCarrier, OTHER_WAY, type Authorisation, type Carrier, type SheetStyle } from '@/kit/device/carrier'
import { hideLoading, showToast } from '@/kit/dialogs'
import { homeUrl, navigateTo, reLaunch } from '@/kit/pages'
import { writeStorage } from '@/kit/storage'
import { $uStore } from '@/store'

const agreement = (title: string, id: string) => ({ title, url: `${webHost}/version?id=${id}` })

const sheet: SheetStyle = {
  icon: '/static/imgs/login/logo.png',
  closeIcon: '/static/xxx.png',
  button: '本机号码一键登录',
  otherWay: '其他方式登录',
  agreements: {
    before: '我已阅读并同意',
    after: '并使用本机号码登录',
    empty: '/static/imgs/login/wxz.png',
    ticked: '/static/imgs/login/xz.png',
    links: [
      agreement('《Veqora用户协议》', userAgreementDocumentId),
      agreement('《Veqora隐私政策》', privacyPolicyDocumentId),
    ],
  },
}

/**
 * Signs in with the phone's number, which the mobile carrier has confirmed. The server returns a login token for it.
 */
async function signIn(carrier: Carrier, { openid, access_token }: Authorisation) {
  await renewClientId()
  const number = await sendSignedOut('/sso/sso/getPrefetchPhoneNumber', { openId: openid, accessToken: access_token })
  const confirmId = number && isSuccess(number) && number.data?.confirmId
  if (!confirmId) return carrier.toast(number?.msg || noAnswer, 2000)
  const reply = await sendSignedOut('/sso/sso/oneClickConfirmLogin', { confirmId, ...deviceBlock() })
  const token = reply && isSuccess(reply) && reply.data?.token
  if (token) {
    await carrier.close()
    startSession(token)
    hideLoading()
    showToast('登录成功~', { duration: 500 })
    await reLaunch(homeUrl)
  } else if (Number(reply?.code) === sessionEnds.expired) {
    await carrier.close()
    await askToStartAgain()
  } else {
    await carrier.toast(reply?.msg || noAnswer, 2000)
  }
}

/**
 * Opens the mobile carrier's sign-in sheet; false when that fails. The sheet has a button for other ways to sign in.
 * With `mode` 0, this button opens the page for a sign-in by phone number. Without a `mode`, it only closes the sheet,
 * because the page under the sheet already offers the other ways.
 */
export async function login(mode?: 0) {
  writeStorage('first', true)
  let signingIn = false
  try {
    const { carrier } = await getCarrier()
    await carrier.open(sheet, {
      async authorised(result) {
        if (signingIn) return
        signingIn = true
        await signIn(carrier, result).catch(console.error)
        signingIn = false
      },
      async left({ code }) {
        await carrier.close()
        if (Number(code) === OTHER_WAY && mode === 0) await navigateTo(signInPage)
      },
    })
    return true
  } catch (error) {
    console.error(error)
    $uStore('vuex_univerify', false)
    return false
  }
}
