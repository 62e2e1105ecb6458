/** An official account; a mini program is shown as one without an id. */
export interface WechatAccount {
  wechatName: string
  wechatAccount?: string | null
  wechatQrcode?: string | null
  wechatDesc?: string | null
  ossId?: string | null
}
