/*
 * Checks how a registration record becomes labelled values for display, above all when fields are
 * empty.
 */
import { expect, test } from 'vitest'
import { registrationFacts } from './registration'

/**
 * Maps each label to its texts; a value without a text is shown as its `copied` string.
 */
const shown = (record: object) =>
  Object.fromEntries(
    registrationFacts(record).map(({ label, values }) => [label, values.map(({ text, copied }) => text ?? copied)]),
  )

test('an empty record shows no stray currency, unit or dash between dates', () => {
  expect(shown({ regCap: '0', regCapCur: '万人民币' })).toMatchObject({
    注册资本: ['-'],
    实缴资本: ['-'],
    参保人数: ['-'],
    营业期限: ['-'],
    国标行业: [''],
  })
})

test('former names show their period, and all but the last one are highlighted together', () => {
  // The last name has an end date but no start date, so its period must be left out. Its mark is
  // 18, while the other two share 17 and light up together.
  const historyName = ['甲', '乙', '丙'].map((name, i) => ({
    historyName: name,
    alterDateDesc: i < 2 ? '2020-01-01' : '',
    endDateDesc: '2021-01-01',
  }))
  const { values } = registrationFacts({ historyName }).find(({ label }) => label === '曾用名')!
  expect(values.map(({ mark, copied, text }) => [mark, copied, text])).toEqual([
    [17, '甲', '· 甲(2020-01-01 至 2021-01-01)'],
    [17, '乙', '· 乙(2020-01-01 至 2021-01-01)'],
    [18, '丙', '· 丙'],
  ])
})
