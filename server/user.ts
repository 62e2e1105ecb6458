import type { Answers } from './answers.ts'

/** Reports that the app sends and nobody reads. */
const noted = () => null

export const user: Answers = {
  'GET /user/api/v1/invite/accessLog': noted,
  'POST /sso/api/userCenter/updateUserDevicesInfo': noted,
  'POST /sso/api/v1/third/bdActivation': noted,
}
