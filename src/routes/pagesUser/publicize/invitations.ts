import { downloadPage } from '@/config/settings'

export const INVITE_CODE_LENGTH = 16

export interface InviteRecord {
  registerPhoneNumber?: string | null
  createAt?: string | null
  latelyLoginTime?: string | null
  /** The telephone number of the member who has sent the invitation. Set only in the list of an organisation. */
  promotionPhoneNumber?: string | null
}

export interface InviteSummary {
  inviteCode?: string | null
  groupId?: string | null
  /** The name of the user's organisation; empty if there is none. */
  groupName?: string | null
  businessCode?: string | null
  whetherAdmin?: boolean | null
  todayInviteNum?: number | null
  inviteNum?: number | null
  cliPromotionInfoList?: InviteRecord[] | null
}

/** Joins lines with dashes between them, for a text to share. */
export const ruled = (...lines: string[]) => lines.join('\r\n-- -- -- -- -- -- -\r\n')

export const invitationText = (inviteCode: string) =>
  ruled(
    '【邀请好友完成注册立享VIP特权还送64项会员权益】',
    `下载链接： ${downloadPage}`,
    `注册填写邀请码： ${inviteCode}`,
    '点击链接使用浏览器打开， 下载APP完成注册， 并在24小时内填写邀请码哦~',
    '填写位置：【 我的 - 填写邀请码】 填写您的邀请码',
  )

/** The address in the QR code of the poster. */
export function invitationAddress(inviteCode: string) {
  const address = new URL(downloadPage, location.href)
  address.searchParams.set('inviteCode', inviteCode)
  return address.href
}
