/*
 * Checks the lines that `postFigures` makes from a person's records, and which rows `tellsShare`
 * accepts. Expected lines join label and text with a space, and their order matters too.
 */
import { expect, test } from 'vitest'
import { postFigures, tellsShare, type PostRecord } from './posts'

/**
 * The end time 0 counts as unknown: "2020至今" for a current role, but "2020至-" for a past one.
 */
const role = { positionType: 1, position: '法定代表人', startTime: '2020', endTime: 0 }
/**
 * Without a start time, only the end is told: "截止2022".
 */
const office = { positionType: 9, position: '董事', startTime: 0, endTime: '2022' }
/**
 * The empty `position` makes the share appear as "职务未知" when it is listed again under "任职".
 */
const share = {
  positionType: 2,
  position: '',
  shareRatio: 35,
  invSubConAm: '7万元',
  invSubConDate: '2021-03-04',
  startTime: '2020',
  endTime: '2022',
}

// prettier-ignore
test.each<[string, PostRecord[], boolean, string[]]>([
  ['two roles are listed in one line, and a position in another', [office, role, role], false, ['担任 法定代表人(2020至今)\n法定代表人(2020至今)', '任职 董事(截止2022)']],
  ['a share has its own lines, and is also listed as a position', [share], false, ['持股比例 35%', '认缴出资额 7万元', '认缴出资日期 2021-03-04', '持股起止时间 2020-2022', '任职 职务未知(2020-2022)']],
  ['a past share has no lines about the subscribed capital', [{ positionType: 2, shareRatio: 0, endTime: '' }], true, ['历史持股比例 -', '历史持股起止时间 -', '历史任职 职务未知(-)']],
  ['a past role is listed in a line for past roles', [role], true, ['历史担任 法定代表人(2020至-)']],
  ['without records there are no lines', [], false, []],
])('%s', (_, records, past, lines) => {
  expect(postFigures(records, past).map(({ label, text }) => `${label} ${text}`)).toEqual(lines)
})

test('current positions show the share of a current shareholder, past positions that of a former one', () => {
  // Tries 0, 1 and 2, so the result also proves that 0 is accepted in neither case.
  const told = (past: boolean) => [0, 1, 2].filter(isRegShareholder => tellsShare({ isRegShareholder }, past))
  expect([told(false), told(true)]).toEqual([[1], [2]])
})
