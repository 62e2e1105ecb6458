/*
 * Checks how flags of an annual report become text, by calling the `fields` of the first section
 * and the `blocks` of the last. Both are found by position, so reordering `reportSections` breaks
 * these tests.
 */
import { expect, test } from 'vitest'
import { reportSections } from './reportSections'

// The value "2" tells the two questions apart: a transfer needs exactly 1, investments at least 1.
test.each([
  [undefined, '-', '-'],
  ['', '-', '-'],
  [0, '-', '-'],
  ['0', '否', '否'],
  ['1', '是', '是'],
  [1, '是', '是'],
  ['2', '', '是'],
])(
  'the value %j is shown as "%s" for a transfer of shares and as "%s" for investments',
  (value, transfer, investments) => {
    const fields = reportSections[0].fields!({ stockChangeAm: value, investAm: value }).flat()
    expect(fields.filter(({ label }) => label.includes('是否')).map(({ text }) => text)).toEqual([
      transfer,
      investments,
    ])
  },
)

test.each([
  [1, '1', ['base', 'real', '-']],
  [0, 1, ['企业选择不公示', 'real', '企业选择不公示']],
  ['1', '0', ['base', '企业选择不公示', '-']],
  [null, 2, ['', '', '']],
])('with the flags %j and %j the medical insurance is shown as %j', (hasSoUnpaid, hasSoReal, texts) => {
  // `medicalSoUnpaid` is left out, so a disclosed arrears line reads "-" and doesn't pick up the
  // pension's "other".
  const record = { hasSoUnpaid, hasSoReal, medicalSoBase: 'base', medicalSoReal: 'real', retireSoUnpaid: 'other' }
  const blocks = reportSections.at(-1)!.blocks!(record)
  expect(blocks.map(({ rows }) => rows[2].text)).toEqual(texts)
})
