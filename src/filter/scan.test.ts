/*
 * Checks the filters of the risk scans, from a tap or a picked day to the fields of the request.
 * Each step takes a choice and returns a new one, so the tests chain them: `chooseOption` changes
 * the codes, `shownSections` derives the sections from them, and `fieldsOf` fills the gaps from
 * `blank`. `pickDay` returns a message in place of a choice when it refuses a day.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { anyOption, chooseOption, choosePreset, daysOf, fieldsOf, filters, noChoice, periods } from './scan'
import { keepChosen, pickDay, shownSections, typeSection, type ScanChoice } from './scan'

/**
 * The last row has neither name nor code and is dropped, which leaves two options.
 */
const types = typeSection([
  { name: '监管风险', code: '12', children: [{ name: '行政处罚', code: '1203' }] },
  { name: '经营风险', code: '13', children: null },
  { name: null, code: null },
])
const [regulatory, operating] = types.options
/**
 * A negative `back` gives a day in the future, so `day(-1)` is tomorrow.
 */
const day = (back: number) => dayjs().subtract(back, 'day').format('YYYY-MM-DD')

test('selecting a risk type shows its subtypes, and selecting another type drops the selected subtype', () => {
  const titles = (choice: ScanChoice) => shownSections([types], choice).map(({ title }) => title)
  const first = chooseOption(noChoice, types, regulatory)
  const second = shownSections([types], first)[1]
  const both = chooseOption(first, second, second.options[0])
  expect(types.options).toHaveLength(2)
  expect(titles(both)).toEqual(['风险类型', '监管风险'])
  expect(both.codes).toEqual({ oneRiskType: '12', twoRiskType: '1203' })

  // `twoRiskType` belongs to a second section of `types`, so a tap on any type removes its code.
  const other = chooseOption(both, types, operating)
  expect(titles(other)).toEqual(['风险类型'])
  // The two blanks differ, "" and 0, to show that a field without a chosen code gets its own blank
  // value back.
  const blank = { oneRiskType: '', twoRiskType: 0 }
  expect(fieldsOf(blank, other)).toMatchObject({ oneRiskType: '13', twoRiskType: 0 })
  const isLit = (choice: ScanChoice) => filters(fieldsOf(blank, choice), blank)
  expect([isLit(other), isLit(chooseOption(both, types, anyOption))]).toEqual([true, false])
})

// prettier-ignore
test.each([
  ['the type', [{ name: '司法风险', code: '10' }], [['司法风险', '监管风险'], ['行政处罚']]],
  ['the subtype', [{ name: '监管风险', code: '12', children: [{ name: '欠税公告', code: '1206' }] }], [['监管风险'], ['欠税公告', '行政处罚']]],
  ['nothing', [{ name: '司法风险', code: '10' }, { name: '监管风险', code: '12', children: [{ name: '行政处罚', code: '1203' }] }], [['司法风险', '监管风险'], ['行政处罚']]],
])('a selected type and subtype stay among new options that lack %s', (_, tree, labels) => {
  const choice = { ...noChoice, codes: { oneRiskType: '12', twoRiskType: '1203' } }
  const kept = keepChosen(typeSection(tree), types, choice)
  expect(shownSections([kept], choice).map(({ options }) => options.map(({ label }) => label))).toEqual(labels)
  // With nothing chosen, the options kept earlier are not carried on, and the new section comes
  // back unchanged.
  expect(keepChosen(typeSection(tree), kept, noChoice)).toEqual(typeSection(tree))
})

/**
 * This preset starts a year ago. An end 400 days back lies before that start, so the start is
 * emptied; the same clash with a picked start is refused.
 */
const lastYear = choosePreset(noChoice, periods.year.at(-1)!)
/**
 * Without a preset, `daysOf` returns the picked days as they are.
 */
const picked = { ...noChoice, preset: undefined, start: day(20), end: day(10) }

// prettier-ignore
test.each([
  ['a start without an end', noChoice, 'start', day(3), { start: day(3), end: '' }],
  ["a start keeps a preset's end", lastYear, 'start', day(3), { start: day(3), end: day(0) }],
  ["an end keeps a preset's start", lastYear, 'end', day(3), { start: daysOf(lastYear).start, end: day(3) }],
  ['an end on the start', picked, 'end', day(20), { start: day(20), end: day(20) }],
  ['tomorrow', lastYear, 'end', day(-1), '不能超过当前日期'],
  ["an end before a preset's start", lastYear, 'end', day(400), { start: '', end: day(400) }],
  ['an end before a picked start', picked, 'end', day(21), '不能小于开始日期'],
  ['a start after the end', picked, 'start', day(9), '不能大于结束日期'],
] as const)('picking a day: %s', (_, choice, bound, date, outcome) => {
  // The expected choice has no `preset`: picking a day drops it, and the preset's other day is
  // kept as a plain date.
  expect(pickDay(choice, bound, date)).toEqual(typeof outcome === 'string' ? outcome : { codes: {}, ...outcome })
})
