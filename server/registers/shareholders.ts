/*
 * Answers requests for the current and former shareholders of an enterprise and for the menu of
 * subscribed amounts. Both lists go through `matching` with the same `filters` before `pageOf`
 * shapes the rows. The menu is counted from the current shares by `amountRange`, whose values a
 * client splits and sends back as the bounds of a list request. The limits in `amounts` and the
 * bounds in `filters` therefore have to agree.
 */
import { about, type Answers } from '../answers.ts'
import { dimension } from '../data/dimensions.ts'
import { forms } from '../data/forms.ts'
import { groupOf } from '../data/profile/groups.ts'
import { isPerson } from '../data/people.ts'
import { recordsOf } from '../data/risks/riskRecords.ts'
import { benefitOf, controllersOf, formerSharesOf, paymentOf, sharesOf, type Share } from '../data/shares.ts'
import { holderRow } from './holders.ts'
import { relatedTo } from '../enterpriseRows.ts'
import { below, facet, from, matching, pageOf, type Filters } from '../lists.ts'

/**
 * A label beside a shareholder's name. Tags with jump type 1 carry the id and the group of a
 * profile dimension; the types 0 and 2 are used here without such a target.
 */
interface ShareholderTag {
  type: number
  name: string
  id: number | string
  parentPosition: string
  jumpType: 0 | 1 | 2
}

/**
 * Takes the id from the dimension table instead of repeating it, so the group and the name must
 * match an entry there.
 */
const opening = (type: number, group: string, name: string): ShareholderTag => ({
  type,
  name,
  id: dimension(group, name).id,
  parentPosition: group,
  jumpType: 1,
})

/**
 * Builds the tags in a fixed order: largest holder, controller, pledged shares, group member. One
 * shareholder can have several of them or none.
 */
function shareholderTags({ holder, enterprise }: Share): ShareholderTag[] {
  // Relies on `sharesOf` putting the largest share first. The list has a first entry because the
  // share at hand belongs to this enterprise.
  const isLargest = holder === sharesOf(enterprise)[0].holder
  // The holder's pledge records can concern other enterprises or another pledgor, so both have to
  // match before the tag is given.
  const hasPledged = recordsOf(holder, 'equityPledge').some(
    ({ owner, pledgor }) => owner === enterprise && pledgor === holder,
  )
  return [
    ...(isLargest ? [{ type: 1, name: '大股东', id: '', parentPosition: '', jumpType: 0 } as const] : []),
    ...(controllersOf(enterprise).some(({ person }) => person === holder) ? [opening(20, 'base', '实际控制人')] : []),
    ...(hasPledged ? [opening(22, 'fengxian', '股权出质')] : []),
    ...(!isPerson(holder) && groupOf(enterprise)
      ? [{ type: 21, name: '集团成员', id: '', parentPosition: '', jumpType: 2 } as const]
      : []),
  ]
}

/**
 * Amounts are kept in units of 10,000 yuan. For a company limited by shares they also give a
 * number of shares at one yuan each: 1234.5 becomes 12,345,000, rounded because the product can
 * have a fractional tail. Other forms get null. Spreading `false` adds nothing, so people have no
 * related fields.
 */
function shareholderRow(share: Share) {
  const { holder, enterprise, percent, amount, date } = share
  return {
    pid: enterprise.pid,
    ...holderRow(holder),
    tagList: shareholderTags(share),
    invInsto: percent,
    invAmount: enterprise.form === forms.shares ? Math.round(amount * 10_000) : null,
    invSubConAm: amount,
    invSubConDateDesc: date,
    benefitShare: benefitOf(enterprise, holder),
    ...(!isPerson(holder) && relatedTo(holder)),
  }
}

/**
 * Differs from the row of a current shareholder: it has what was paid and when, and the day the
 * holder left, but no tags or benefit share.
 */
function formerRow(share: ReturnType<typeof formerSharesOf>[number]) {
  const { holder, percent, amount, date, left } = share
  const { paid, paidOn } = paymentOf(share)
  return {
    ...holderRow(holder),
    invType: isPerson(holder) ? '自然人股东' : '企业法人',
    invInsto: percent,
    invSubConAm: amount,
    invSubConDateDesc: date,
    invAcConAm: paid,
    invAcConDateDesc: paidOn,
    invHistoryOutDateDesc: left,
  }
}

/**
 * Only the percentage and the amount are read, so the same filters fit current and former shares,
 * although these have different types.
 */
const filters: Filters<Pick<Share, 'percent' | 'amount'>> = {
  invInstoFrom: from('percent'),
  invInstoTo: below('percent'),
  invSubConAmFrom: from('amount'),
  invSubConAmTo: below('amount'),
}

/** The lowest amounts of the menu's options, in 10,000 yuan. Each option ends where the next one begins. */
const amounts = [0, 100, 500, 1000, 5000]

/**
 * Finds the option for an amount and returns its value and its label. An amount of 300 has its
 * last start at 100, so it gives `100,500` and `100-500万元`. Exactly 500 belongs to the option that
 * begins there, `500,1000`.
 */
function amountRange({ amount }: Share) {
  const index = amounts.findLastIndex(start => start <= amount)
  // At the last start the slice holds one element, so `end` is undefined: 8000 gives `5000` and
  // the label for 5000 and above. The test for undefined in the next step keeps the start 0, which
  // a test for truth would drop.
  const [start, end] = amounts.slice(index, index + 2)
  return [
    [start, end].filter(bound => bound !== undefined).join(),
    end ? `${start}-${end}万元` : `${start}万元以上`,
  ] as const
}

/**
 * The menu is sorted by the lower bound as a number, because `parseInt` stops at the comma:
 * `500,1000` counts as 500. Sorted as text, `1000,5000` would come before it.
 */
export const shareholderAnswers: Answers = {
  'POST /vqr/api/v1/business/shareholderList': about((enterprise, asked) =>
    pageOf(matching(sharesOf(enterprise), asked, filters), asked, shareholderRow),
  ),

  'POST /vqr/api/v1/business/shareholderHistoryList': about((enterprise, asked) =>
    pageOf(matching(formerSharesOf(enterprise), asked, filters), asked, formerRow),
  ),

  'POST /vqr/api/v1/business/shareholderListStat': about(enterprise =>
    facet(sharesOf(enterprise), amountRange).sort(
      (a, b) => parseInt(String(a.statisticValue)) - parseInt(String(b.statisticValue)),
    ),
  ),
}
