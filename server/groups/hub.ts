/*
 * Answers for a group as a whole: a summary of its main company, its counts by dimension, and the
 * members behind one such count. `aboutGroup` finds the group before a handler runs. The lists
 * pair a member with its own count and go through `pageOf`.
 */
import { refused, type Answers } from '../answers.ts'
import { countOf } from '../data/dimensions.ts'
import { dimensionNameOf, groupDimensionsOf } from '../data/groups/dimensions.ts'
import { membersBy, membersWithBranches } from '../data/groups/ties.ts'
import { controllersOf } from '../data/shares.ts'
import { pageOf } from '../lists.ts'
import { relatedInfo } from '../registers/holders.ts'
import { aboutGroup, enterpriseRow, nameRow } from './rows.ts'

export const hubAnswers: Answers = {
  'POST /vqr/api/v1/group/selectMainCompanyBaseInfo': aboutGroup(({ main, members }) => {
    // There must be at least one controller, since destructuring the first item of an empty list
    // throws.
    const [{ person }] = controllersOf(main)
    return {
      ...enterpriseRow(main),
      memberEntCount: members.length,
      actualControllerPerson: person.name,
      isCompany: 2,
      relateEntStatInfo: relatedInfo(person),
    }
  }),

  'POST /user/statistic/groupTab': aboutGroup(groupDimensionsOf),

  'POST /user/statistic/getGroupDimensionInfo': aboutGroup((group, asked) => {
    // `category` and `type` together pick a dimension, whose name then tells `countOf` what to
    // count in a member.
    const name = dimensionNameOf(asked.category, asked.type)
    if (!name) return refused('维度不存在')
    const members = membersBy(group, member => countOf(member, name))
    return pageOf(members, asked, ({ member, count }) => ({ ...enterpriseRow(member), count }))
  }),

  'POST /user/statistic/getGroupBranchList': aboutGroup((group, asked) =>
    pageOf(membersWithBranches(group), asked, ({ member, count }) => ({ ...nameRow(member), count })),
  ),
}
