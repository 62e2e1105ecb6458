/*
 * Checks that `kindsIn` finds the current and past kinds of relation and leaves out empty ones.
 */
import { expect, test } from 'vitest'
import { kindsIn } from './ties'

const group = (pos: string, cells: Record<string, number>) => ({
  id: 0,
  name: pos,
  pos,
  children: Object.entries(cells).map(([name, count]) => ({ id: name, name, count })),
})

test('the kinds of tie to enterprises are found in their group by any of their names, if they have records', () => {
  // The past group comes first here, yet the current kinds lead the result. 对外投资 has the count 0,
  // so it is dropped.
  const kinds = kindsIn([
    group('history', { 历史开庭公告: 4, 历史在外任职: 1, 历史担任法定代表人等: 2 }),
    group('base', { 法定代表人: 3, 对外投资: 0, 全部关联企业: 9 }),
  ])
  expect(kinds).toEqual([
    [{ queryType: 1, name: '法定代表人', count: 3 }],
    [
      { queryType: 9, name: '在外任职', count: 1 },
      { queryType: 1, name: '法定代表人', count: 2 },
    ],
  ])
  expect(kindsIn([])).toEqual([[], []])
})
