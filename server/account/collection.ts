import type { Answers } from '../answers.ts'
import { Dice } from '../data/dice.ts'
import { pageOf } from '../lists.ts'

/**
 * Which kinds of items each `collectType` lists. The kinds are "news", "1" for policies and "2" for subsidy projects.
 */
const kinds: Record<number, string[] | undefined> = { 1: ['news'], 4: ['1', '2'], 5: ['1'], 6: ['2'] }

export const collectionAnswers: Answers = {
  'POST /user/api/v1/collect/searchCollectPage'(asked, { user }) {
    const found = [...user.collected()].filter(([key]) => kinds[asked.collectType]?.includes(key.split(':')[0]))
    return pageOf(found.reverse(), asked, ([key, row]) => ({ ...row, readViews: new Dice(key).whole(20, 9000) }))
  },
}
