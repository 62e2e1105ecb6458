/*
 * Checks single lines of the cards, and which types of risk give a card that can be opened. The
 * other lines of a card are ignored, so each row needs only the fields under test.
 */
import { expect, test } from 'vitest'
import { postCard } from './postCards'

// prettier-ignore
test.each([
  [3, { enfName: '张三' }, '被执行人', '张三'],
  [3, { enfObject: 1234.5678 }, '执行标的', '1,234.5678'],
  [5, { person: '张三', enfName: '张三' }, '被执行人', '张三'],
  [5, { person: '张三', enfName: '星河公司' }, '被执行人', '张三 星河公司'],
  [6, { impAm: 1234.5 }, '出质股权数额', '1,234.5万元'],
  [9, { referenceNoList: ['甲1号', '乙2号'] }, '案号', '甲1号\n乙2号'],
  [12, { illegalAction: '12345' }, '违法事实', '-'],
  [12, { illegalAction: '虚假宣传' }, '违法事实', '虚假宣传'],
])('a card of risk type %i shows %j as "%s：%s"', (riskType, row, label, text) => {
  expect(postCard(riskType, row, 'e1').lines).toContainEqual(expect.objectContaining({ label, text }))
})

test('only cards whose risk type has a page can be opened, and a case only with a case number', () => {
  const types = Array.from({ length: 19 }, (_, index) => index + 1)
  // The row has no case number, which closes the cases 2, 8 and 9. Type 19 has no entry in
  // `cards`.
  expect(types.filter(type => !postCard(type, { id: 1 }, 'e1').open)).toEqual([2, 8, 9, 10, 11, 14, 18, 19])
})
