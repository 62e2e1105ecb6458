/*
 * Sends requests as several accounts and checks how invitation codes, organisations, filters and
 * sorting answer. The token picks the account: "sample" with a number is the account with that
 * number, while firstState is a separate copy of the sample account. Bindings and memberships stay
 * on the server between tests, so most tests here that change an account use telephone numbers of
 * their own.
 */
import { expect, test } from 'vitest'
import { inviteCodeOf } from '../data/account/organisations.ts'
import { daysAgo } from '../data/dates.ts'
import { ask } from '../testing.ts'
import { accountOf, removeAccount } from './accounts.ts'

const sample = '13800000001'
const firstState = { token: 'sample copy invitations' }
const as = (phoneNumber: string) => ({ token: `sample ${phoneNumber}` })
type Caller = typeof firstState

const summary = async (who: Caller) => (await ask('GET', '/sso/api/vqrCliUser/getInviteListByUserId', {}, who)).data
const bind = (who: Caller, inviteCode: string) => ask('GET', '/sso/api/vqrCliUser/addInviteCode', { inviteCode }, who)
const join = (who: Caller, groupId: string) => ask('GET', '/sso/api/group/joinGroup', { groupId }, who)
const lookUp = (businessCode: string) =>
  ask('GET', '/sso/api/group/getGroupInfoByBusinessCode', { businessCode }, as(sample))
/**
 * A page of 500 keeps paging out of the way; a test can still override any of these fields.
 */
const records = (fields: object, who = firstState) =>
  ask('POST', '/sso/api/vqrCliUser/getInviteListByGroupId', { pageSize: 500, ...fields }, who)
const members = (fields: object, who = firstState) =>
  ask('POST', '/sso/api/group/getGroupMemberPageList', { groupId: '801', pageSize: 50, ...fields }, who)

test('an invitation code can be entered once, and counts for the inviter', async () => {
  const friend = as('13720000001')
  expect((await bind(friend, inviteCodeOf(sample))).success).toBe(true)
  expect((await bind(friend, inviteCodeOf(sample))).msg).toBe('您已绑定过邀请码')
  const after = await summary(as(sample))
  // One more than the 3 and 20 of the untouched copy below, because the new binding counts both
  // for today and in total.
  expect(after).toMatchObject({ todayInviteNum: 4, inviteNum: 21 })
  expect(after.cliPromotionInfoList[0].registerPhoneNumber).toBe('13720000001')
  // The copy doesn't see the friend's binding, so its numbers stay as in the sample data.
  expect(await summary(firstState)).toMatchObject({ todayInviteNum: 3, inviteNum: 20 })
})

test.each([
  ['an unknown code', '13720000002', 'A'.repeat(16), '不存在'],
  ["the user's own code", '13720000002', inviteCodeOf('13720000002'), '自己'],
  ['a user who signed up more than 24 hours ago', '13800000005', inviteCodeOf(sample), '24小时'],
  ['a user who has cancelled an account before', '13720000003', inviteCodeOf(sample), '注销'],
])('an invitation code is refused: %s', async (_, phoneNumber, code, reason) => {
  // Prepares the last row: the next request with this number gets a new account that is marked as
  // cancelled before. The other rows don't depend on it.
  removeAccount(accountOf('13720000003'))
  expect((await bind(as(phoneNumber), code)).msg).toContain(reason)
})

test('earlier invitations of a new member count for the organisation, whose records only members can see', async () => {
  const user = as('13720000004')
  // The inviter's account must exist before its code is entered, because the code is looked up
  // among the accounts.
  await summary(user)
  await bind(as('13720000005'), inviteCodeOf('13720000004'))
  const log = () => records({ type: 2, groupId: '803' }, user)
  expect([(await log()).success, (await members({ groupId: '803' }, user)).success]).toEqual([false, false])

  await join(user, '803')
  expect((await join(user, '802')).success).toBe(false)
  // The invitation was made before joining and still counts. The invited account was active today,
  // so the rate is 1 of 1, or 100.
  expect((await lookUp('XR3T7')).data).toMatchObject({ memberNum: 1, extendNum: 1, dayActivityRate: 100 })
  expect((await lookUp('xr3t7')).success).toBe(false)
  expect((await log()).data.list).toMatchObject([{ promotionPhoneNumber: '13720000004' }])
  expect((await members({ groupId: '803' }, user)).data.list).toMatchObject([{ isCurrentUser: true, extendNum: 1 }])
})

// Both dates are included, so the same day as start and end still finds that day's invitations.
// The type may be text or a number.
test.each([
  [{ type: '1', starCreateDate: daysAgo(0), endCreateDate: daysAgo(0) }, 3],
  [{ type: '1', starCreateDate: daysAgo(6), endCreateDate: daysAgo(3) }, 2],
  [{ type: 2, groupId: '801', phoneNumber: '1380000' }, 20],
])('the filter %j finds %i invitations', async (fields, count) =>
  expect((await records(fields)).data.totalCount).toBe(count),
)

test.each(['extendNum', 'extendDayActivityNum', 'joinDate', 'dayActivityRate'])('members sort by %s', async field => {
  const valuesBy = async (sort: string) =>
    (await members({ sortField: field, sort })).data.list.map((member: any) => member[field])
  const rising = await valuesBy('ASC')
  expect(rising).toHaveLength(30)
  // Sorting changes an array in place, hence the copy. Comparing values alone leaves the order of
  // members with equal values open.
  expect(rising).toEqual([...rising].sort((a, b) => (a < b ? -1 : 1)))
  expect(await valuesBy('DESC')).toEqual(rising.reverse())
})
