/*
 * Generates the standards an enterprise took part in, named after its industry group. The level
 * and state come from `rounds` by record number, and the state then decides which dates make
 * sense.
 */
import { daysAgo } from '../dates.ts'
import { dayOf } from '../enterprises.ts'
import { optional, shelf } from '../shelf.ts'

export const standardLevels = ['国家标准', '行业标准', '企业标准', '团体标准', '地方标准']
export const standardStates = ['现行', '即将实施', '废止']
const marks = ['GB/T', 'SJ/T', 'Q/', 'T/', 'DB/T']

/** Pairs of a level and a state, which the standards take in turn. For example, [2, 1] means "行业标准" and "现行". */
// prettier-ignore
const rounds = [[1, 1], [2, 1], [1, 2], [4, 3], [1, 1], [2, 2], [5, 3], [3, 1]]
const subjects = ['通用技术要求', '术语和定义', '质量评价规范', '安全管理指南', '数据交换格式', '试验方法']

export const standards = shelf(8, '标准信息', (dice, entry) => {
  const { owner, number } = entry
  // Both values count from 1, hence `marks[level - 1]`. Record 6 gives [5, 3], a withdrawn local
  // standard with the mark DB/T.
  const [level, state] = rounds[number % rounds.length]
  // Enforcement follows 180 days after publication. A state 2 standard published 100 days ago
  // starts in 80 days; one from 900 days ago started 720 days ago, and its withdrawal, 800 days
  // after publication, is also past.
  const days = state === 2 ? dice.whole(5, 150) : dice.whole(900, 2900)
  const published = dayOf(owner, days)
  return {
    name: `${owner.industry[2].name} 第${number + 1}部分：${dice.pick(subjects)}`,
    ...optional(entry, {
      level,
      state,
      code: `${marks[level - 1]} ${dice.whole(1000, 49999)}-${published.slice(0, 4)}`,
      published,
      enforced: state === 2 ? daysAgo(days - 180) : dayOf(owner, days - 180),
      withdrawn: state === 3 ? dayOf(owner, days - 800) : undefined,
    }),
  }
})

export type Standard = ReturnType<typeof standards.of>[number]
