import { downloadPage } from '@/config/settings'

export const INVITE_CODE_LENGTH = 16

export interface InviteRecord {
  registerPhoneNumber?: string | null
  createAt?: string | null
  latelyLoginTime?: string | null
  /** In an organisation's log: the member who invited. */
  promotionPhoneNumber?: string | null
}

export interface InviteSummary {
  inviteCode?: string | null
  groupId?: string | null
  /** Empty while the user belongs to no organisation. */
  groupName?: string | null
  businessCode?: string | null
  whetherAdmin?: boolean | null
  todayInviteNum?: number | null
  inviteNum?: number | null
  cliPromotionInfoList?: InviteRecord[] | null
}

/** A text to send on: its lines, parted by rules. */
export const ruled = (...lines: string[]) => lines.join('\r\n-- -- -- -- -- -- -\r\n')

export const invitationText = (inviteCode: string) =>
  ruled(
    '【邀请好友完成注册立享VIP特权还送64项会员权益】',
    `下载链接： ${downloadPage}`,
    `注册填写邀请码： ${inviteCode}`,
    '点击链接使用浏览器打开， 下载APP完成注册， 并在24小时内填写邀请码哦~',
    '填写位置：【 我的 - 填写邀请码】 填写您的邀请码',
  )

/** What the poster's QR code holds. */
export function invitationAddress(inviteCode: string) {
  const address = new URL(downloadPage, location.href)
  address.searchParams.set('inviteCode', inviteCode)
  return address.href
}
