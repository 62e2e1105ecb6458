/*
 * Derives core people from the posts that persons hold in an enterprise and writes a short
 * introduction for each.
 */
import { Dice } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { isPerson, postsOf } from '../people.ts'
import { recordCount } from '../records.ts'

/** Persons who have no profile. */
const advisers = [
  { name: '司徒未名', positionCn: '首席科学家' },
  { name: '闻人远', positionCn: '战略顾问' },
]
const careers = ['产品研发', '市场开拓', '财务管理', '供应链管理', '投资并购']

export function corePeopleOf(enterprise: Enterprise) {
  // The record count only decides whether there is a list; its length comes from the posts.
  if (enterprise.parent || !recordCount(enterprise, '核心人员')) return []
  const dice = new Dice('core people', enterprise.number)
  const people = postsOf(enterprise)
    .filter(({ holder }) => isPerson(holder))
    .map(({ holder, positions }) => ({ name: holder.name, positionCn: positions.join('、') }))
  // Inserted after the second person, before the introductions are written, so advisers get one
  // too.
  if (enterprise === notable().full) people.splice(2, 0, ...advisers)
  return people.map(({ name, positionCn }) => ({
    name,
    positionCn,
    intro: `${name}，现任${enterprise.name}${positionCn}，拥有${dice.whole(6, 25)}年${dice.pick(careers)}经验。`,
  }))
}
