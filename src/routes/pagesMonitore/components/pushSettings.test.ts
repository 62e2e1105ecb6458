/*
 * Checks how the exclusions in a server's answer become ticks, and how `withPush` changes them.
 * Settings are read with `settingsOf` first, so both steps are tested together.
 */
import { expect, test } from 'vitest'
import { isPushed, settingsOf, withPush, type PushSettings } from './pushSettings'

/** The ticks of category 12 as six digits: first "全部", then the five grades. A 1 means ticked. */
const ticks = (settings: PushSettings) =>
  [0, 1, 2, 3, 4, 5].map(grade => Number(isPushed(settings, 12, grade))).join('')
/**
 * The first digit of `ticks` drops to 0 as soon as one grade is excluded. With grade 2 excluded,
 * switching off grade 3 therefore gives 010011.
 */
const excluding = (settingMao?: object[]) => settingsOf({ data: { settingMao } })

// prettier-ignore
test.each([
  ['nothing', undefined, '111111'],
  ['a grade of another category', [{ riskType: 10, riskGrade: 1 }], '111111'],
  ['a grade', [{ riskType: 12, riskGrade: 5 }], '011110'],
  ['a grade as text', [{ riskType: '12', riskGrade: '2' }], '010111'],
  ['an unknown grade', [{ riskType: 12, riskGrade: 9 }], '011111'],
])("the right grades are ticked if the server's settings exclude %s", (_, entries, shown) => expect(ticks(excluding(entries))).toBe(shown))

// prettier-ignore
test.each([[2, true, '111111'], [3, false, '010011'], [0, true, '111111'], [0, false, '000000']])(
  'while "中风险" is excluded, setting grade %i to %s gives the ticks %s',
  (grade, on, shown) => expect(ticks(withPush(excluding([{ riskType: 12, riskGrade: 2 }]), 12, grade, on))).toBe(shown),
)

test('settings that are missing in `data` are read from the level above it', () => {
  // `startTime` exists on both levels, and the one in `data` wins. `endTime` exists on neither and
  // becomes an empty string.
  expect(settingsOf({ platPush: '1', startTime: '1:00', data: { startTime: '8:00' } })).toMatchObject({
    platPush: true,
    startTime: '8:00',
    endTime: '',
  })
})
