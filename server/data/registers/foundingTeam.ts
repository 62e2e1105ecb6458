/*
 * Makes up the founding team of an enterprise, taking names and positions from its post holders
 * first and inventing the rest by dice.
 */
import { remembered } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'
import { isShown, optional } from '../shelf.ts'
import { personName } from '../names.ts'
import { isPerson, postsOf } from '../people.ts'
import { records } from '../records.ts'

/**
 * The chosen sentences are joined without a separator, so each must end with its own full stop.
 */
const careers = [
  '曾在多家企业负责产品与研发，带领团队完成从零到一的多个项目。',
  '熟悉行业上下游，长期负责大客户合作与渠道建设。',
  '主持过多项省级重点研发计划，拥有十余项发明专利。',
  '在组织建设与人才培养方面经验丰富，多次受邀在行业论坛演讲。',
]

/** The founding team. Its first members are the persons who have posts in the enterprise. */
export const foundingTeamOf = remembered((owner: Enterprise) => {
  const posts = postsOf(owner).filter(({ holder }) => isPerson(holder))
  return records(owner, '创始团队', (dice, number) => {
    const entry = { owner, number }
    // With two persons in `posts`, members 0 and 1 take them; member 2 gets undefined here, so the
    // name and position below are drawn instead.
    const post = posts.at(number)
    const name = post?.holder.name ?? personName(dice)
    const career = isShown(entry, 0) ? careers : dice.some(careers, dice.whole(1, 4))
    // The number keeps the path distinct for each member of the same owner.
    const code = isShown(entry, 0) || dice.chance(0.4) ? `/web/qr/member-${owner.number}-${number}.svg` : ''
    return {
      personName: name,
      ...optional(entry, {
        position: post?.positions.join('、') ?? dice.pick(['联合创始人', '技术合伙人', '产品负责人']),
        logo: isShown(entry, 2) ? '/web/missing/portrait.png' : dice.chance(0.3) ? ' ' : '',
        wechatQrcode: isShown(entry, 1) ? '/web/missing/code.png' : code,
        personDesc: `${name}，${owner.brand}创始团队成员。${career.join('')}`,
      }),
    }
  })
})
