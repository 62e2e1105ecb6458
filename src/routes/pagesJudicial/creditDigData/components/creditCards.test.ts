/*
 * Checks which texts creditCard puts on its lines and which parts of a card are absent when a
 * record lacks the data. The cases cover codes sent as number or text, amounts of 0 and empty
 * amounts, and the texts "null" and "none".
 */
import { expect, test, vi } from 'vitest'
import { creditCard, type CreditRecord } from './creditCards'

vi.mock('@/common/taps/profiles', () => ({ $routes: {} }))
vi.mock('@/components/risks/open', () => ({}))

/**
 * Turns the lines into an object from label to text, so that a case can name just the lines it is
 * about.
 */
const linesOf = (row: CreditRecord) => Object.fromEntries(creditCard(row).lines.map(({ label, text }) => [label, text]))

// prettier-ignore
test.each<[CreditRecord, object]>([
  [{ riskType: 1, enfObjectBl: 0, court: 'null' }, { '执行标的 (元)': '-', 执行法院: '-' }],
  [{ riskType: '23', enfObjectBl: '1234.5678' }, { '执行标的金额 (元)': '1,234.5678' }],
  [{ riskType: 37, totalAmountBl: 0 }, { '欠税余额 (元)': '0' }],
  [{ riskType: 37, totalAmountBl: '' }, { '欠税余额 (元)': '-' }],
  [{ riskType: 7, partyName: ['甲', '乙'], person: ['丙', '丁'], associatedSubject: [] }, { 限消令对象: '甲、乙', 关联对象: '丙,丁', 申请人: '-' }],
  [{ riskType: 91, endDateTime: '2025-01-01', froAmBl: 8.27 }, { 冻结开始至结束日期: '-', 股权数额: '8.27万元人民币' }],
  [{ riskType: 141, startDateTime: '2025-01-01' }, { 公告起止时间: '2025-01-01-~' }],
  [{ riskType: 39, annoType: 2, speReason: 'none' }, { '做出决定机关 (移出)': '-', 移出原因: '-' }],
  [{ riskType: 22, annoType: '1', decOrg: '甲局' }, { 列入决定机关: '甲局' }],
])('the card of %j has the lines %j', (row, lines) => {
  expect(linesOf(row)).toMatchObject(lines)
})

// toEqual ignores properties that are undefined, so a missing link needs no entry in the expected
// cards.
test('a card has only the lines, tags and links for which its record has data', () => {
  expect(creditCard({ riskType: 22, isEffective: 0, pid: '' })).toEqual({
    title: '-',
    tags: [{ name: '严重违法(失效)', tone: 'risk' }],
    lines: [],
  })
  expect(creditCard({ riskType: 5, title: '甲', pid: 'a' })).toEqual({
    title: '甲',
    titleTap: expect.any(Function),
    lines: [],
  })
})
