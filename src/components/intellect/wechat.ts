/** A WeChat official account. Mini programs have the same type, without `ossId`. */
export interface WechatAccount {
  wechatName: string
  wechatAccount?: string | null
  wechatQrcode?: string | null
  wechatDesc?: string | null
  ossId?: string | null
}
