/** A WeChat official account, a mini program or a person. The last two have only `wechatName` and `wechatQrcode`. */
export interface WechatAccount {
  wechatName: string
  wechatAccount?: string | null
  wechatQrcode?: string | null
  wechatDesc?: string | null
  ossId?: string | null
}
