/*
 * Answers for the home page: popular searches, banners, and policies that a user can read and
 * collect. The list and the details both ask `collectStatus`, which looks into the same collection
 * that the last handlers change, so a change shows in the next answer. Reading the details also
 * adds a visit to the user's history. Signed-out users get the policy list without the collect
 * state.
 */
import type { Account } from '../account/accounts.ts'
import { noteVisit } from '../account/history.ts'
import { refused, type Answers } from '../answers.ts'
import { policyKey } from '../data/account/collected.ts'
import { visited } from '../data/account/visits.ts'
import { companies, notable } from '../data/enterprises.ts'
import { policies, refusedPolicy, type Policy } from '../data/business/policies.ts'
import { pageOf } from '../lists.ts'

export function hotSearches() {
  const { full, bank } = notable()
  // Takes active large enterprises and leaves out branches, which have a `parent`.
  const others = companies().filter(
    ({ number, status, size, parent }) => number > 100 && status === 1 && size === 'L' && !parent,
  )
  // `full` and `bank` come first, and up to eight others follow.
  return [full, bank, ...others].slice(0, 10).map(({ name, pid }) => ({ name, pid }))
}

/** The first banner opens a policy. The others test an empty link, a link to a missing page and one to a web site. */
const banners = [
  { bannerTitle: '申报季：政策一键直达', linkAddress: () => `/pagesIndex/detail/detail?id=${policies()[0].applyId}` },
  { bannerTitle: '查企业 就用Veqora', linkAddress: () => '' },
  { bannerTitle: '新人礼包', linkAddress: () => '/pagesGift/welcome/welcome' },
  { bannerTitle: '企业风险早知道', linkAddress: () => 'https://www.example.com/risk' },
]

/**
 * 1 means collected and 2 not collected. The key contains the type 1, so an item saved under
 * another `collectType` doesn't count here.
 */
const collectStatus = (user: Account, { applyId }: Policy) => (user.collected().has(policyKey(1, applyId)) ? 1 : 2)

export const homeAnswers: Answers = {
  'GET /user/api/v1/user/hotSearchRankingsHour': hotSearches,

  'GET /operation/api/operaBanner/getClientOperaBannerList': () =>
    banners.map(({ bannerTitle, linkAddress }) => ({
      bannerTitle,
      linkAddress: linkAddress(),
      androidAnnex: { storagePath: `/web/banner/${encodeURIComponent(bannerTitle)}.svg` },
    })),

  'POST /vqr/policy/selectLatestPolicyList'(asked, { user, token }) {
    // A user without a phone number counts as signed out.
    const signedIn = !!user.phoneNumber
    // A token without a signed-in user means that the session has ended, and it is refused with a
    // code of its own. No token at all is fine and leads to the plain list.
    if (token && !signedIn) return refused('登录已失效，请重新登录', '4035')
    return pageOf(policies(), asked, policy => {
      const {
        applyId,
        name,
        releaseDate,
        startTime,
        endTime,
        subsidyMoney,
        unDealSubsidyAmount,
        departmentName,
        applyStatus,
        pubDate,
      } = policy
      // The fields are named one by one, so a new field of a policy doesn't reach the list by
      // itself. For a signed-out user the last spread adds nothing.
      return {
        applyId,
        name,
        releaseDate,
        startTime,
        endTime,
        subsidyMoney,
        unDealSubsidyAmount,
        departmentName,
        applyStatus,
        pubDate,
        ...(signedIn && { collectStatus: collectStatus(user, policy) }),
      }
    })
  },

  'GET /vqr/policy/selectDetailById'({ applyId }, { user }) {
    const policy = policies().find(policy => policy.applyId === applyId)
    if (!policy) return refused('该政策不存在或已下架')
    // Must come after the check above, as the visit needs the policy's name and an unknown id
    // shouldn't enter the history.
    noteVisit(user, visited(6, applyId, policy.name, { collectType: 1 }))
    // Takes out two fields that the details send differently: `applyStatus` goes out as
    // `startStatus`, and an `unDealSubsidyAmount` of 50 turns `subsidyMoney` into 最高50.
    const { applyStatus, unDealSubsidyAmount, ...record } = policy
    return {
      ...record,
      subsidyMoney: unDealSubsidyAmount ? `最高${unDealSubsidyAmount}` : record.subsidyMoney,
      startStatus: applyStatus,
      collectStatus: collectStatus(user, policy),
    }
  },

  'POST /user/policyCollect/insert'({ refId, collectType, projectName, departmentName, pubDate }, { user }) {
    // Without an id there would be no usable key.
    if (!refId) return refused('收藏失败，请稍后再试')
    if (refId === refusedPolicy) return refused('该政策暂不支持收藏')
    // The key joins type and id, so collecting the same item again replaces its entry and doesn't
    // add a second one.
    user.collected().set(policyKey(collectType, refId), { refId, collectType, projectName, departmentName, pubDate })
  },

  'POST /user/policyCollect/deleteByRefId'({ refId, collectType }, { user }) {
    // Builds the key as `insert` does, so `collectType` must be the same in both requests. The
    // answer is the same if nothing was collected under it.
    user.collected().delete(policyKey(collectType, refId))
  },

  'GET /user/condition/getApplicationList': () => [],
}
