/*
 * Answers who holds the shares of an enterprise and who has posts in it. Both services cut out a
 * page first and build rows for that page alone. The rows draw on shares, controllers and
 * beneficiaries, and the same person is recognised across these by object identity, not by name.
 * `relatedInfo` and `postRow` are exported for use in other answers.
 */
import { about, type Answers } from './answers.ts'
import { countOf, dimension } from './data/dimensions.ts'
import { forms, type Enterprise } from './data/enterprises.ts'
import { groupOf } from './data/groups.ts'
import { isPerson, postsOf, type Person, type Post } from './data/people.ts'
import { beneficiariesOf, benefitOf, controllersOf, enterprisesOf, sharesHeldBy, sharesOf, type Share } from './data/shares.ts'
import { relatedTo } from './investments.ts'
import { pageOf } from './lists.ts'

/** Who stands behind a name, and how many enterprises are related to them. */
export const relatedInfo = (holder: Person | Enterprise) => isPerson(holder)
  ? { isCompany: 2, personId: holder.personId, relateEntCount: enterprisesOf(holder).length }
  : { isCompany: 1, personId: '', relateEntCount: sharesHeldBy(holder).length }

/**
 * `id` and `parentPosition` have a value only in tags with `jumpType` 1, which come from
 * `opening`.
 */
interface ShareholderTag { type: number; name: string; id: number | string; parentPosition: string; jumpType: 0 | 1 | 2 }

/**
 * Makes a tag that points to a dimension. `group` and `name` must match an existing one, because
 * its id is read at once.
 */
const opening = (type: number, group: string, name: string): ShareholderTag => ({ type, name, id: dimension(group, name).id, parentPosition: group, jumpType: 1 })

function shareholderTags ({ holder, enterprise }: Share): ShareholderTag[] {
  // Takes the first share for the largest, so this tag depends on the order of `sharesOf`. The
  // list can't be empty, as the share at hand is one of the enterprise's.
  const isLargest = holder === sharesOf(enterprise)[0].holder
  // A condition that fails spreads an empty list and adds nothing, so the tags that remain keep
  // this order. The tag for pledged shares needs both the largest holder and a count above zero.
  return [
    ...isLargest ? [{ type: 1, name: '大股东', id: '', parentPosition: '', jumpType: 0 } as const] : [],
    ...controllersOf(enterprise).some(({ person }) => person === holder) ? [opening(20, 'base', '实际控制人')] : [],
    ...isLargest && countOf(enterprise, '股权出质') ? [opening(22, 'fengxian', '股权出质')] : [],
    ...!isPerson(holder) && groupOf(enterprise) ? [{ type: 21, name: '集团成员', id: '', parentPosition: '', jumpType: 2 } as const] : [],
  ]
}

/**
 * `origin` is put before a holder's logo to make a full address. `invAmount` is filled only for
 * the form `forms.shares`: an `amount` of 12.5 gives 125000 there and null elsewhere. For a
 * person, the last spread gets `false` and adds no fields.
 */
function shareholderRow (share: Share, origin: string) {
  const { holder, enterprise, percent, amount, date } = share
  return {
    pid: enterprise.pid,
    invPid: isPerson(holder) ? '' : holder.pid,
    invName: holder.name,
    imgUrl: !isPerson(holder) && holder.logo ? origin + holder.logo : '',
    industryFirstCode: isPerson(holder) ? '' : holder.industry[0].code,
    relateEntStatInfo: relatedInfo(holder),
    tagList: shareholderTags(share),
    invInsto: percent,
    invAmount: enterprise.form === forms.shares ? Math.round(amount * 10_000) : null,
    invSubConAm: amount,
    invSubConDateDesc: date,
    benefitShare: benefitOf(enterprise, holder),
    ...!isPerson(holder) && relatedTo(holder),
  }
}

/** Somebody with a post, now or before. */
export const postRow = ({ holder, positions }: Post) => ({
  name: holder.name,
  positionCn: positions.join('、'),
  isCompany: isPerson(holder) ? 2 : 1,
  relateEntStatInfo: relatedInfo(holder),
})

/**
 * Returns a list so that the caller can spread it, and an empty one leaves no trace.
 */
const tagged = (name: string, holds: boolean) => holds ? [{ type: 20, name }] : []

export const holderAnswers: Answers = {
  'POST /vqr/api/v1/business/shareholderList': about((enterprise, asked, { origin }) => {
    // Separates the rows from the paging counts, which are passed on unchanged.
    const { list, ...counts } = pageOf(sharesOf(enterprise), asked)
    return { ...counts, list: list.map(share => shareholderRow(share, origin)) }
  }),

  'POST /vqr/api/v1/business/personList': about((enterprise, asked) => {
    // The first post decides who is tagged as legal representative, so the order of `postsOf`
    // matters. It is read from the full list, since the first row of a later page is somebody
    // else.
    const posts = postsOf(enterprise)
    // The key type is wider than a person, because a post may belong to an enterprise. Looking one
    // up here finds nothing and gives null.
    const owned = new Map<Post['holder'], number>(beneficiariesOf(enterprise).map(({ person, percent }) => [person, percent]))
    // Direct shares, as opposed to the benefit in `owned`. Somebody may be in one map and not in
    // the other.
    const held = new Map(sharesOf(enterprise).map(({ holder, percent }) => [holder, percent]))
    const { list, ...counts } = pageOf(posts, asked)
    return {
      ...counts,
      list: list.map(post => ({
        ...postRow(post),
        tagList: [...tagged('法定代表人', post.holder === posts[0].holder), ...tagged('最终受益人', owned.has(post.holder))],
        benefitShare: owned.get(post.holder) ?? null,
        invInsto: held.get(post.holder) ?? null,
      })),
    }
  }),
}
