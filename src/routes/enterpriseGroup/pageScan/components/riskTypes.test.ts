/*
 * Checks which dimension page opens for a risk type's code. `dimensionOfType` is run twice for
 * each row of the table: with tips allowed, and without them, where registration changes and
 * financing must give nothing. Further tests cover codes without a page and the preference for
 * past records.
 */
import { expect, test } from 'vitest'
import { dimensionOfType } from './riskTypes'

const law = 'pagesLaw/lawIndex/lawIndex'
const risk = 'pagesOperate/operateRisk/operateRisk'
/**
 * Twelve codes share one dimension: 1313, and 1101 to 1111 from the indexes 0 to 10.
 */
const changes = [1313, ...Array.from({ length: 11 }, (_, index) => 1101 + index)]

// prettier-ignore
test.each<[number, string, number, string, number, boolean]>([
  [10001, '司法案件', 201, law, 12, true],
  [1002, '失信被执行人', 202, law, 9, true],
  [1003, '限制高消费', 205, law, 8, true],
  [1005, '被执行人', 203, law, 10, true],
  [1006, '终本案件', 206, law, 6, true],
  [1007, '股权冻结', 213, law, 0, true],
  [1009, '司法拍卖', 214, law, 4, true],
  [1201, '严重违法', 305, risk, 6, true],
  [1202, '经营异常', 304, risk, 4, true],
  [1203, '行政处罚', 308, risk, 3, true],
  [1205, '税收违法', 310, risk, 5, true],
  [1206, '欠税公告', 321, risk, 10, true],
  [1302, '简易注销', 317, risk, 11, true],
  [1304, '动产抵押', 311, risk, 8, true],
  [1306, '股权出质', 306, risk, 9, true],
  [1309, '知识产权出质', 616, 'pagesIntelle/eltappsd/eltappsd', 2, true],
  [1312, '融资信息', 502, 'pagesDevelop/developInfo/developInfo', 7, false],
  ...changes.map<[number, string, number, string, number, boolean]>(code => [code, '变更记录', 110, 'pagesBasic/basicInfo/basicInfo', 4, false]),
])('risk type %i opens the dimension %s', (code, name, id, page, sel, isRisk) => {
  const dimension = { target: { page, query: { sel } }, cell: { id, name } }
  expect(dimensionOfType(code, { withTips: true })).toEqual(dimension)
  // The code is passed as a string here, because both forms must find the same page.
  expect(dimensionOfType(String(code), {})).toEqual(isRisk ? dimension : undefined)
})

// 1100 and 1112 lie just outside the range of registration changes. Both null and '' become 0 as
// numbers, which is no known code.
test.each([1008, 1010, 1100, 1112, 1208, null, ''])('risk type %s opens nothing', code => {
  expect(dimensionOfType(code, { withTips: true })).toBeUndefined()
})

// 1201 has a tab for past records, so `selIndex` is added to its usual `sel` of 6. 1302 has none
// and falls back to the current records, `sel` 11, as in the table above.
test.each([
  [1201, { sel: 6, selIndex: 1 }],
  [1302, { sel: 11 }],
])('among past risks, risk type %i opens the tab for past records, if there is one', (code, query) => {
  expect(dimensionOfType(code, { isPast: true })!.target).toEqual({ page: risk, query })
})
