/*
 * Checks the texts in a profile's first card: which facts are drawn and how they read, how a
 * credit code is grouped, and where the number of views is capped.
 */
import { expect, test } from 'vitest'
import { factsOf, groupedCode, viewsOf } from './facts'

const drawn = (header: Parameters<typeof factsOf>[0]) =>
  factsOf(header)
    .facts.map(({ label, value }) => `${label} ${value}`)
    .join(', ')

// prettier-ignore
test.each([
  [{ industry: [], enterpriseSize: '' }, '行业 -, 规模 -'],
  [{ staffNum: 12 }, '规模 -, 员工 12人'],
  [{ industry: ['制造业', '汽车制造业'], year: 2023 }, '行业 汽车制造业, 规模 -'],
  [{ industry: ['制造业'], enterpriseSize: 'XS', staffNum: '12', turnover: 0, year: '2023' }, '行业 制造业, 规模 微型, 员工 12人(2023年), 营收 0万(2023年)'],
])('the header %o shows the facts %s', (header, text) => {
  expect(drawn(header)).toBe(text)
})

test('a credit code is shown in groups of four, and more than 10,000 views as "10000+"', () => {
  // The grouping needs at least sixteen characters, so the code with fifteen comes back unchanged.
  expect(['91330100MA2ABCDE3F', '330100000012345'].map(groupedCode)).toEqual([
    '9133 0100 MA2A BCDE 3F',
    '330100000012345',
  ])
  // 10000 itself is still written out, because only a greater number is capped.
  expect([null, '', 10000, 10001, '12000'].map(viewsOf)).toEqual(['0', '0', '10000', '10000+', '10000+'])
})
