/*
 * Answers with the people who hold office in a group, the menu of their positions, and the offices
 * of one of them. All three start from `officersOf`, and a person is found again by name.
 */
import type { Answers } from '../answers.ts'
import { officersOf, type Officer } from '../data/groups/ties.ts'
import { byField, facet, matching, pageOf } from '../lists.ts'
import { aboutGroup, nameRow } from './rows.ts'

/**
 * An officer needs at least one office, as the first one supplies the `pid`. With two offices and
 * no shares, only the first tag remains.
 */
const officerRow = ({ name, offices, shares }: Officer) => ({
  name,
  pid: offices[0].enterprise.pid,
  relCount: offices.length,
  tagList: [
    { statisticName: '任职', statisticCount: offices.length },
    { statisticName: '持股', statisticCount: shares.length },
  ].filter(({ statisticCount }) => statisticCount),
})

export const personAnswers: Answers = {
  'POST /vqr/api/v1/group/getGroupPerson': aboutGroup((group, asked) =>
    pageOf(matching(officersOf(group), asked, { positionCn: byField('positions') }), asked, officerRow),
  ),

  'POST /vqr/api/v1/group/getGroupPersonStat': aboutGroup(group =>
    facet(
      officersOf(group).flatMap(({ positions }) => positions),
      position => [position, position],
    ),
  ),

  'POST /vqr/api/v1/group/getPersonOffice': aboutGroup((group, asked) => {
    // The defaults turn an unknown name into an empty page.
    const { offices = [], shares = [] } = officersOf(group).find(({ name }) => name === asked.name) ?? {}
    return pageOf(offices, asked, ({ enterprise, positions }) => ({
      ...nameRow(enterprise),
      percent: shares.find(share => share.enterprise === enterprise)?.percent ?? null,
      roleList: positions,
    }))
  }),
}
