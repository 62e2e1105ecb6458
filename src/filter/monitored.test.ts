/*
 * Checks the path from a range the server offers to the text that is sent: `sectionsOf` names the
 * options, and `filterText` merges the conditions of the chosen ones into JSON. An age is turned
 * into dates only when `filterText` calls `conditions`, so the clock has to be set before that
 * call.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { filterText, sectionsOf } from './monitored'

afterEach(() => vi.useRealTimers())

// prettier-ignore
test.each([
  ['regCap', 0, 100, '100万以内', { regList: [{ start: 0, end: 100 }] }],
  ['regCap', 100, 500, '100-500万', { regList: [{ start: 100, end: 500 }] }],
  ['regCap', 5000, 0, '5000万以上', { regList: [{ start: 5000, end: '' }] }],
  ['esDate', 12, 0, '1年以内', { searchDateList: [{ start: '2023-02-28', end: null }] }],
  ['esDate', 48, 12, '1-4年', { searchDateList: [{ start: '2020-02-29', end: '2023-02-28' }] }],
  ['esDate', 0, 120, '10年以上', { searchDateList: [{ start: null, end: '2014-02-28' }] }],
])('on a leap day the range %s from %i to %i is named %s', (field, startNum, endNum, name, sent) => {
  // Months count from 0, so this is 29 February 2024. Twelve months back there is no such day, and
  // the last day of February, 2023-02-28, is expected; 48 months back it exists.
  vi.setSystemTime(new Date(2024, 1, 29, 12))
  // "全部" takes index 0 in each section, so only the section built from `field` has an option at
  // index 1.
  const option = sectionsOf({ [field]: [{ startNum, endNum }] }).find(({ options }) => options[1])!.options[1]
  expect(option.name).toBe(name)
  expect(JSON.parse(filterText([option]))).toEqual({ entstatus: '', regList: [], searchDateList: [], inc: [], pc: [], ...sent })
})

test('a range without numbers is left out, and "全部" sends a capital with two empty bounds', () => {
  const sections = sectionsOf({ regCap: [{ startNum: null, endNum: 5 }], esDate: [{ startNum: 12 }] })
  // A null or missing number becomes NaN. Read as 0, the null start would mean "no limit" and
  // yield the name "5万以内".
  expect(sections.map(({ options }) => options.length)).toEqual([1, 1, 1])
  expect(filterText(sections.map(({ options }) => options[0]))).toBe(
    '{"entstatus":"","regList":[{"start":"","end":""}],"searchDateList":[],"inc":[],"pc":[]}',
  )
})
