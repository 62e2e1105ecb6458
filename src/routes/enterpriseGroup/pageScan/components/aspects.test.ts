/*
 * Checks the requests that the risk scan's tabs build from the chosen filters, and how the tips
 * are counted and filtered after the answer has arrived.
 */
import { expect, test } from 'vitest'
import { queryText } from '@/kit/address'
import { own, past, tips, type Choice } from './aspects'

const none: Choice = { riskLevel: '', type: '', startTime: '', endTime: '' }
const all: Choice = { riskLevel: 2, type: 't', startTime: '2024-01-02', endTime: '2024-03-04' }

// prettier-ignore
test.each([
  ['own risks', own, all, 'riskLevel=2&startTime=2024-01-02&endTime=2024-03-04&pid=e&riskCodes=t'],
  ['own risks of any level', own, { ...none, riskLevel: 0 }, 'riskLevel=0&startTime=&endTime=&pid=e&riskCodes='],
  ['tips', tips, all, 'pageCurrent=1&pageSize=10&pageType=2&pid=e&enterpriseType=0&oneRiskType=t&twoRiskType=&startTime=2024-01-02&endTime=2024-03-04'],
  ['past risks', past, all, 'pid=e&riskLevel=2&startTime=2024-01-02&endTime=2024-03-04'],
  ['past risks of any level', past, { ...none, riskLevel: 0 }, 'pid=e'],
])('the request for %s has the right fields', (_, aspect, choice, fields) => {
  // The comparison covers the order of the fields, too. For any level, `own` sends `riskLevel=0`,
  // while `past` turns 0 and empty dates into undefined, so only `pid=e` is left.
  expect(queryText(aspect.list('e', choice).data!)).toBe(fields)
})

test('the number of a tip is the sum of its items, and tips are filtered by level without a request', () => {
  // The 99 must not show up: the items add up to 2 + 3 = 5. The other row below has no items and
  // keeps its 7.
  const change = {
    riskLevel: 4,
    riskNum: 99,
    riskItemList: [
      { riskItem: '甲', riskNum: 2 },
      { riskItem: '乙', riskNum: 3 },
    ],
  }
  const answer = [
    { parentTypeName: '变更', totalNum: 12, riskInfoListList: [change, { riskLevel: '3', riskNum: 7 }] },
    { parentTypeName: '融资', totalNum: 5, riskInfoListList: [change] },
  ]
  // Without a level, the counts are the server's totals, 12 and 5, even though the rows of the
  // first category add up to 5 + 7 = 12 and could hide a mix-up there.
  expect(tips.categories(answer, none)).toMatchObject([
    { count: 12, rows: [{ riskNum: 5, riskItem: '甲' }, { riskNum: 7 }] },
    { count: 5 },
  ])
  // The row's level '3' is a string and still matches the number 3. The count is now the sum of
  // the rows left, 7, and the category without a match disappears.
  expect(tips.categories(answer, { ...none, riskLevel: 3 })).toMatchObject([{ count: 7, rows: [{ riskNum: 7 }] }])
})
