import { isOutside } from '@/common/taps/open'
import { wechatApi, wechatAppId, wechatSecret } from '@/config/settings'
import { queryText } from '@/kit/address'
import { http } from '@/kit/http'

/** Failures aren't logged, because their addresses contain the secret and the access token. */
const askWechat = (path: string, data: object, method?: string) =>
  http(wechatApi + path, data, method).catch(() => undefined) as Promise<Record<string, string> | undefined>

/** A link to the WeChat mini program, valid for 30 days; undefined if WeChat returns no link. */
export async function getAppLink() {
  const credentials = { grant_type: 'client_credential', appid: wechatAppId, secret: wechatSecret }
  const access_token = (await askWechat('/cgi-bin/token', credentials))?.access_token
  if (!access_token) return undefined
  const wanted = { path: '/pages/index/insex', env_version: 'release', expire_type: 1, expire_interval: 30 }
  const link = (await askWechat(`/wxa/generate_urllink?${queryText({ access_token })}`, wanted, 'POST'))?.url_link
  return link && isOutside(link) ? link : undefined
}
