import { sendAhead } from '@/common/api/request'

export const hotSearchPath = '/user/api/v1/user/hotSearchRankingsHour'
export const bannerPath = '/operation/api/operaBanner/getClientOperaBannerList'
export const policyPath = '/vqr/policy/selectLatestPolicyList'
export const policyPageSize = 10

/** Sends the home page's first requests while the app is still starting. */
export function askForHome() {
  sendAhead(policyPath, { pageCurrent: 1, pageSize: policyPageSize }, 'POST')
  sendAhead(hotSearchPath)
  sendAhead(bannerPath)
}
