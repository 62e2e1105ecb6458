/*
 * Answers requests about invitation codes, the organisations that users join, and their members.
 * Nothing is stored with the inviter or the organisation: an invited account keeps `invited`, a
 * member keeps `joined`, and every list and count is worked out again per request from these
 * fields and the sample data. Members lead to their invitations, and those to the activity
 * figures. The accounts that take part are the ones that accountsBeside returns for the asking
 * user.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { refused, type Answers } from '../answers.ts'
import {
  firstInvitations,
  inviteCodeOf,
  organisations,
  slowCode,
  type Invitation,
  type Member,
  type Organisation,
} from '../data/account/organisations.ts'
import { daysAgo, timeNow } from '../data/dates.ts'
import { byText, from, latestFirst, matching, pageOf, type Filters } from '../lists.ts'
import { accountsBeside, type Account } from './accounts.ts'

/**
 * Times are text that starts with the day, so a prefix is enough. A null time gives undefined,
 * which counts as not today.
 */
const isToday = (time: string | null) => time?.startsWith(daysAgo(0))

/**
 * The invitations that the account with this telephone number has sent, newest first: those since the server's start,
 * and those in the sample data.
 */
function invitationsBy(phoneNumber: string, user: Account): Invitation[] {
  // The time of binding also serves as the last sign-in, so a newly invited account counts as
  // active on that day.
  const bound = accountsBeside(user).flatMap(({ invited, phoneNumber: registerPhoneNumber }) =>
    invited?.by === phoneNumber ? [{ registerPhoneNumber, createAt: invited.at, latelyLoginTime: invited.at }] : [],
  )
  return latestFirst([...bound.reverse(), ...(firstInvitations().get(phoneNumber) ?? [])], 'createAt')
}

/**
 * Members are the accounts whose `joined` names this organisation, plus its founders from the
 * sample data.
 */
function membersOf(organisation: Organisation, user: Account): Member[] {
  const accounts = accountsBeside(user)
  const later = accounts.flatMap(({ joined, phoneNumber, name }) =>
    joined?.id === organisation.id ? [{ phoneNumber, userName: name, photoUrl: '', joinDate: joined.at }] : [],
  )
  // A founder who has an account appears under its current name, so a changed nickname shows here
  // too. Without an account the sample name stays.
  const founders = organisation.founders.map(founder => ({
    ...founder,
    userName: accounts.find(({ phoneNumber }) => phoneNumber === founder.phoneNumber)?.name ?? founder.userName,
  }))
  return latestFirst([...later, ...founders], 'joinDate')
}

/**
 * Adds the inviter's number to each invitation. Invitations from before the member joined are
 * included, and the result is grouped by member, so a caller that needs it by time must sort it.
 */
const logOf = (organisation: Organisation, user: Account) =>
  membersOf(organisation, user).flatMap(({ phoneNumber }) =>
    invitationsBy(phoneNumber, user).map(invitation => ({ ...invitation, promotionPhoneNumber: phoneNumber })),
  )

/**
 * The rate is a percentage with one decimal: 1 active of 3 gives Math.round(333.3) / 10 = 33.3.
 * With no active invitation, `&&` yields 0 and so avoids dividing 0 by 0 for an empty list.
 */
function activityOf(invitations: Invitation[]) {
  const active = invitations.filter(({ latelyLoginTime }) => isToday(latelyLoginTime)).length
  return {
    extendNum: invitations.length,
    extendDayActivityNum: active,
    dayActivityRate: active && Math.round((active / invitations.length) * 1000) / 10,
  }
}

function groupInfo(organisation: Organisation, user: Account) {
  const { id, groupName, businessCode } = organisation
  const memberNum = membersOf(organisation, user).length
  return { id, groupName, businessCode, memberNum, ...activityOf(logOf(organisation, user)) }
}

/**
 * Founders count as having joined, so they can't join another organisation either.
 */
const joinedBy = (user: Account) =>
  organisations().find(one => membersOf(one, user).some(({ phoneNumber }) => phoneNumber === user.phoneNumber))
/**
 * Managing depends on the telephone number alone, and a manager needn't be a member.
 */
const managedBy = (user: Account) => organisations().filter(({ manager }) => manager === user.phoneNumber)

/** Finds the organisation with this id. The user must be a member or its manager, otherwise the result is undefined. */
const openTo = (user: Account, groupId: unknown) =>
  [joinedBy(user), ...managedBy(user)].find(one => one?.id === String(groupId))
/**
 * The same answer serves an unknown id and an organisation that the user doesn't belong to, as
 * openTo gives undefined for both.
 */
const closed = refused('无权查看该组织')

const invitationFilters: Filters<Invitation & { promotionPhoneNumber?: string }> = {
  starCreateDate: from('createAt'),
  // Cuts the time down to its day. Compared in full, any time on the last day would sort after the
  // bare date and drop out.
  endCreateDate: ({ createAt }, day) => createAt.slice(0, 10) <= day,
  phoneNumber: byText('promotionPhoneNumber'),
}
const memberFilters: Filters<Member> = {
  keyWord: (member, word) => byText<Member>('userName')(member, word) || byText<Member>('phoneNumber')(member, word),
}
/**
 * The fields a request may sort by. Any other value falls back to joinDate.
 */
const sortFields = ['joinDate', 'extendNum', 'extendDayActivityNum', 'dayActivityRate'] as const

export const invitationAnswers: Answers = {
  'GET /sso/api/vqrCliUser/getInviteListByUserId'(_, { user }) {
    const invitations = invitationsBy(user.phoneNumber, user)
    const { id = '', groupName = '', businessCode = '' } = joinedBy(user) ?? {}
    return {
      inviteCode: inviteCodeOf(user.phoneNumber),
      groupId: id,
      groupName,
      businessCode,
      whetherAdmin: managedBy(user).length > 0,
      todayInviteNum: invitations.filter(({ createAt }) => isToday(createAt)).length,
      inviteNum: invitations.length,
      cliPromotionInfoList: invitations
        .slice(0, 5)
        .map(({ registerPhoneNumber, createAt }) => ({ phone: registerPhoneNumber, registerPhoneNumber, createAt })),
    }
  },

  'GET /sso/api/vqrCliUser/addInviteCode'({ inviteCode }, { user }) {
    // Must come before the next check, since 9 is truthy as well and would be reported as a code
    // already entered.
    if (user.promotionSource === 9) return refused('注销过的账号不能绑定邀请码')
    if (user.promotionSource) return refused('您已绑定过邀请码')
    if (user.dateLimitStatus) return refused('注册已超过24小时，不能绑定邀请码')
    // Codes aren't stored with accounts, so the code of each account is computed until one
    // matches.
    const inviter = accountsBeside(user).find(({ phoneNumber }) => inviteCodeOf(phoneNumber) === inviteCode)
    if (!inviter) return refused('邀请码不存在')
    if (inviter === user) return refused('不能绑定自己的邀请码')
    // `invited` makes the binding count for the inviter, and promotionSource blocks a second one.
    // Both have to be set together.
    user.invited = { by: inviter.phoneNumber, at: timeNow() }
    user.promotionSource = 1
  },

  'POST /sso/api/vqrCliUser/getInviteListByGroupId'(asked, { user }) {
    const page = (invitations: Invitation[]) => pageOf(matching(invitations, asked, invitationFilters), asked)
    // Type 2 asks for an organisation's records; anything else gives the user's own invitations,
    // which have no promotionPhoneNumber.
    if (Number(asked.type) !== 2) return page(invitationsBy(user.phoneNumber, user))
    const organisation = openTo(user, asked.groupId)
    // Sorted again because logOf returns the invitations member by member.
    return organisation ? page(latestFirst(logOf(organisation, user), 'createAt')) : closed
  },

  async 'GET /sso/api/group/getGroupInfoByBusinessCode'({ businessCode }, { user }) {
    // This one code is answered after three seconds, then looked up like the others.
    if (businessCode === slowCode) await wait(3000)
    const organisation = organisations().find(one => one.businessCode === businessCode)
    return organisation ? groupInfo(organisation, user) : refused('企业码不存在')
  },

  'GET /sso/api/group/joinGroup'({ groupId }, { user }) {
    if (!organisations().some(({ id }) => id === groupId)) return refused('组织不存在')
    // Checked through the member lists, so each account has at most one organisation.
    if (joinedBy(user)) return refused('每个账户只能加入一个组织')
    user.joined = { id: groupId, at: timeNow() }
  },

  'POST /sso/api/group/getManagedGroupPageList': (asked, { user }) =>
    pageOf(managedBy(user), asked, organisation => groupInfo(organisation, user)),

  'POST /sso/api/group/getGroupMemberPageList'(asked, { user }) {
    const organisation = openTo(user, asked.groupId)
    if (!organisation) return closed
    // The activity figures are added before sorting, because three of the four sort fields come
    // from them.
    const members = matching(membersOf(organisation, user), asked, memberFilters).map(member => ({
      ...member,
      isCurrentUser: member.phoneNumber === user.phoneNumber,
      ...activityOf(invitationsBy(member.phoneNumber, user)),
    }))
    // Sorted from high to low first, then reversed for ASC; any other `sort` value stays
    // descending. Paging comes last so that a page is cut from the whole sorted list.
    const sorted = latestFirst(members, sortFields.find(field => field === asked.sortField) ?? 'joinDate')
    return pageOf(asked.sort === 'ASC' ? sorted.reverse() : sorted, asked)
  },
}
