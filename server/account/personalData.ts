/*
 * Changes the signed-in user's nickname, email address and business card, and cancels the account.
 * The changes are made directly on the account object, so later requests see them.
 */
import { refused, type Answers } from '../answers.ts'
import { cardFields, isSampleAccount, removeAccount } from './accounts.ts'
import { faultOf } from './signIn.ts'

export const personalDataAnswers: Answers = {
  'POST /sso/api/userCenter/updateVqrClientUserInfo'({ name }, { user }) {
    if (!name) return refused('昵称不能为空')
    // Exactly 20 is accepted. The length counts UTF-16 units, so one emoji takes at least two.
    if (name.length > 20) return refused('昵称不能超过20个字符')
    user.name = name
  },

  'GET /sso/api/userCenter/changeAppEmail'({ email }, { user }) {
    if (!email) return refused('邮箱不能为空')
    if (email === 'taken@example.com') return refused('该邮箱已被其他账号绑定')
    user.email = email
  },

  'GET /sso/api/userCenter/gePersonalCardInfo': (_, { user: { card } }) =>
    card && Object.fromEntries(cardFields.map(field => [field, card[field] ?? null])),

  'POST /sso/api/userCenter/addPersonalCardInfo'(asked, { user }) {
    // Takes just the known fields that were sent. An empty text counts as sent, so a field can be
    // cleared.
    const sent = cardFields.filter(field => field in asked).map(field => [field, asked[field]])
    user.card = { ...user.card, ...Object.fromEntries(sent) }
  },

  'POST /sso/api/userCenter/cancelAccount'({ phoneNumber, code }, { user }) {
    if (phoneNumber !== user.phoneNumber) return refused('手机号与当前登录用户手机号不一致')
    if (isSampleAccount(user)) return refused('示例账号不能注销')
    // The account is removed only if the SMS code has no fault.
    return faultOf(phoneNumber, code) ?? removeAccount(user)
  },
}
