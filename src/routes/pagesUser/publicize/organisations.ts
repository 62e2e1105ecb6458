import { pageUrl } from '@/kit/pages'
import { ruled } from './invitations'

/** The number of invited users, and how many of them were active today. */
interface Activity {
  extendNum?: number | null
  extendDayActivityNum?: number | null
  dayActivityRate?: number | null
}

export interface GroupInfo extends Activity {
  id?: string | null
  groupName?: string | null
  businessCode?: string | null
  memberNum?: number | null
}

export interface GroupMember extends Activity {
  photoUrl?: string | null
  userName?: string | null
  isCurrentUser?: boolean | null
  phoneNumber?: string | null
}

export const organisationText = ({ groupName, businessCode }: GroupInfo) =>
  ruled(
    '【邀您一起加入企业组织】',
    `组织名称：${groupName ?? ''}`,
    `企业码：${businessCode ?? ''}`,
    '加入流程：复制企业码并打开【VeqoraAPP】点击我的→进入邀请奖励→加入组织→输入企业码→加入成功',
  )

/** The address of an organisation's page. `type` is 1 if the user has just joined it. */
export const organisationPage = ({ id, groupName, businessCode }: GroupInfo, more?: { type: 1 }) =>
  pageUrl('pagesUser/publicize/organizationDetail', { groupId: id, groupName, businessCode, ...more })
