/*
 * Checks how menu options are built from the server's counts, and how a stored `id` leads back to
 * an option. `valueOf` turns the `id` into the current `value`, and `choose` and `chosenLabel`
 * then work with that `value`. The tests cover values that are positions as well as values that
 * are codes.
 */
import { expect, test } from 'vitest'
import { choose, chosenLabel, facetOptions, sameValue, valueOf } from './options'

const row = (statisticName: string, statisticValue: string | number, statisticCount: number) => ({
  statisticName,
  statisticValue,
  statisticCount,
})
const any = { label: '不限', value: 0, id: '', numValue: 0 }
const statuses = [row('存续', 'A', 7), row('注销', 'B', 2)]

test('the value of an option is its position or its code, and "不限" comes first', () => {
  expect(facetOptions(statuses)).toEqual([
    any,
    { label: '存续', value: 1, id: 'A', numValue: 7 },
    { label: '注销', value: 2, id: 'B', numValue: 2 },
  ])
  expect(
    facetOptions(statuses, { by: 'code', any: '全部' }).map(option => [option.label, option.value, option.id]),
  ).toEqual([
    ['全部', '0', ''],
    ['存续', 'A', 'A'],
    ['注销', 'B', 'B'],
  ])
  expect(facetOptions(null)).toEqual([any])
  // Null removes the first option, whereas undefined would bring back the default "不限".
  expect(facetOptions(undefined, { any: null })).toEqual([])
})

test.each(['position', 'code'] as const)(
  'an option selected by %s stays selected if new counts have it elsewhere or lack it',
  by => {
    const before = facetOptions(statuses, { by })
    const keep = choose(before, valueOf(before, 'B'))!
    const title = (options: typeof before) => chosenLabel(options, valueOf(options, 'B'))
    expect(title(before)).toBe('注销')
    // By position, "注销" moves from 2 to 1 here. Its title is still found because the lookup starts
    // from the id "B".
    expect(title(facetOptions([...statuses].reverse(), { by, keep: [keep] }))).toBe('注销')
    const without = facetOptions([statuses[0]], { by, keep: [keep] })
    expect(title(without)).toBe('注销')
    expect(without.at(-1)).toMatchObject({ id: 'B', numValue: 0 })
    // The kept option gets a fresh position after the remaining one, so the values are 0, 1 and 2.
    // Two equal values would make the selection ambiguous.
    expect(new Set(without.map(option => option.value)).size).toBe(3)
  },
)

test('"不限" is not listed twice', () => {
  // A kept option with an empty id is skipped, since `facetOptions` adds "不限" itself.
  expect(facetOptions(statuses, { keep: [any] })).toHaveLength(3)
})

test.each([
  [1, '1', true],
  [null, '', true],
  [undefined, null, true],
  ['', 0, false],
  ['1', '01', false],
])('%j and %j are the same value: %s', (a, b, same) => {
  expect(sameValue(a, b)).toBe(same)
})

/**
 * The second code is a number on purpose: the filter "2" below still matches it, because ids are
 * compared as texts.
 */
const options = facetOptions([row('农、林、牧、渔业', 'A', 3), row('采矿业', 2, 0)])

test.each([
  ['', 0],
  [null, 0],
  ['A', 1],
  ['2', 2],
  ['Z', -1],
])('the filter %j selects the option with the value %j', (id, value) => {
  expect(valueOf(options, id)).toBe(value)
})

test('in a list without "不限" an empty filter selects nothing', () => {
  // The first option left has the value 1, so it isn't taken for the one that filters nothing.
  const [, ...plain] = options
  expect(valueOf(plain, '')).toBe(-1)
  expect(choose(plain, '')).toBeUndefined()
  expect(choose(plain, -1)).toBeUndefined()
  expect(choose(options, '')).toBe(options[0])
})

// The limit counts the characters before the dots: 4 leaves "农、林、" and adds "...", while "采矿业"
// fits a limit of 3 exactly and stays whole.
test.each([
  [0, undefined, ''],
  ['', undefined, ''],
  [-1, undefined, ''],
  ['2', undefined, '采矿业'],
  [1, 4, '农、林、...'],
  [2, 3, '采矿业'],
])('the selected value %j with a limit of %s characters is shown as "%s"', (value, max, label) => {
  expect(chosenLabel(options, value, max)).toBe(label)
})
