import { refused, type Answers } from '../answers.ts'

/** Handles requests whose content the sample server ignores, such as a report on the user's device. */
const noted = () => null

export const userAnswers: Answers = {
  'GET /sso/api/userCenter/getVqrClientUserInfo'(_, { user }) {
    if (user.phoneNumber === '13800000002') return refused('用户信息读取失败，请稍后再试')
    const { name, email, phoneNumber, promotionSource, dateLimitStatus } = user
    return { name, email, phoneNumber, promotionSource, dateLimitStatus, photoUrl: '' }
  },

  'GET /user/api/v1/collect/searchPersonalCenter': (_, { user }) => ({
    collectNum: user.collected().size,
    supervisoryNum: user.monitored().size,
  }),

  'GET /user/api/v1/invite/accessLog': noted,
  'POST /sso/api/userCenter/updateUserDevicesInfo': noted,
  'POST /sso/api/v1/third/bdActivation': noted,
}
