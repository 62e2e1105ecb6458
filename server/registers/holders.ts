/*
 * Answers the lists of current and former key persons, and describes shareholders and officers for
 * other answers as well. A holder may be a person or an enterprise, and `isPerson` decides which
 * fields can be filled. The current list also combines the posts with the shares, whereas the
 * former one shows only the posts.
 */
import { about, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { formerPostsOf, isPerson, postsOf, type Person, type Post } from '../data/people.ts'
import { beneficiariesOf, enterprisesOf, sharesHeldBy, sharesOf } from '../data/shares.ts'
import { pageOf } from '../lists.ts'

/** Whether a shareholder or officer is an enterprise or a person, and how many enterprises are linked to them. */
export const relatedInfo = (holder: Person | Enterprise) =>
  isPerson(holder)
    ? { isCompany: 2, personId: holder.personId, relateEntCount: enterprisesOf(holder).length }
    : { isCompany: 1, personId: '', relateEntCount: sharesHeldBy(holder).length }

/** The fields of a row that describe a shareholder. A person has no id and no logo there. */
export const holderRow = (holder: Person | Enterprise) => ({
  invPid: isPerson(holder) ? '' : holder.pid,
  invName: holder.name,
  imgUrl: isPerson(holder) ? '' : holder.logo,
  industryFirstCode: isPerson(holder) ? '' : holder.industry[0].code,
  relateEntStatInfo: relatedInfo(holder),
})

const postRow = ({ holder, positions }: Post) => ({
  name: holder.name,
  positionCn: positions.join('、'),
  isCompany: isPerson(holder) ? 2 : 1,
  relateEntStatInfo: relatedInfo(holder),
})

/**
 * Returns a list with one tag or none, so that the result can be spread into `tagList` without a
 * check.
 */
const tagged = (name: string, holds: boolean) => (holds ? [{ type: 20, name }] : [])

export const holderAnswers: Answers = {
  'POST /vqr/api/v1/business/personList': about((enterprise, asked) => {
    // The first post is that of the legal representative, so the order of this list decides who
    // gets the tag.
    const posts = postsOf(enterprise)
    // The share of each beneficial owner. The key type is wider than a person because the map is
    // also asked for holders that are enterprises.
    const owned = new Map<Post['holder'], number>(
      beneficiariesOf(enterprise).map(({ person, percent }) => [person, percent]),
    )
    // The shares held directly. Someone who benefits only through other enterprises has a
    // `benefitShare`, but null as `invInsto`. Both maps find a holder by identity, not by name.
    const held = new Map(sharesOf(enterprise).map(({ holder, percent }) => [holder, percent]))
    return pageOf(posts, asked, post => ({
      ...postRow(post),
      tagList: [
        ...tagged('法定代表人', post.holder === posts[0].holder),
        ...tagged('最终受益人', owned.has(post.holder)),
      ],
      benefitShare: owned.get(post.holder) ?? null,
      invInsto: held.get(post.holder) ?? null,
    }))
  }),

  'POST /vqr/api/v1/business/historyPersonList': about((enterprise, asked) =>
    pageOf(formerPostsOf(enterprise), asked, postRow),
  ),
}
