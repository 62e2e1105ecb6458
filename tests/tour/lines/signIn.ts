/*
 * Makes the tour's entries for signing in, resetting a password, binding a phone and the
 * agreements. `leadsTo` names the page where an entry ends if that isn't the one it opens.
 */
import { line } from '../line'

/**
 * Shared by all entries except `pagesLogin/scan/scan`, which passes none.
 */
const storage = { token: '' }
/**
 * The text expected on the code page repeats this number, so both must change together.
 */
const query = { phone: '13800000001' }

// prettier-ignore
export default [
  line('pagesLogin/phoneLogin/phoneLogin', { storage, shows: '获取验证码' }),
  line('pagesLogin/pwdLogin/pwdLogin', { storage, shows: '忘记密码' }),
  line('pagesLogin/code/code', { storage, query, shows: '验证码已发送至13800000001' }),
  line('pagesLogin/forget/forget', { storage, shows: '获取短信验证码' }),
  line('pagesLogin/resetting/resetting', { storage, query, shows: '重置密码', countdown: /^\d\d$/m }),
  line('pagesLogin/bindPhone/bindPhone', { storage, shows: '绑定手机号' }),
  line('pagesLogin/scan/scan?validateCode=tour', { shows: '确认登录', noRetry: 'It asks again every second.' }),
  line('pagesLogin/userAgreement/userAgreement', { storage, shows: /\d{4}-\d\d-\d\d/ }),
  line('pagesLogin/privacyAgreement/privacyAgreement', { storage, shows: /\d{4}-\d\d-\d\d/ }),
  line('pages/fromTarvik/fromTarvik?addressType=1&token=old', { storage, leadsTo: 'pagesLogin/phoneLogin/phoneLogin', shows: '获取验证码', noRetry: 'Any failure leads to the sign-in.' }),
]
