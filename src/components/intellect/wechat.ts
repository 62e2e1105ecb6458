/** A WeChat official account, or a mini program. A mini program has no `ossId`. */
export interface WechatAccount {
  wechatName: string
  wechatAccount?: string | null
  wechatQrcode?: string | null
  wechatDesc?: string | null
  ossId?: string | null
}
