/*
 * Feeds sequences of answers to the feed menus and compares the first menu's options, written as
 * label plus count. The second value of each answer says whether filters were active.
 */
import { expect, test } from 'vitest'
import { useFeedMenus } from './feed'

const flows = (counts: Record<string, number>) => [
  Object.entries(counts).map(([name, statisticCount]) => ({
    statisticName: name,
    statisticValue: name,
    statisticCommonType: name,
    statisticCount,
  })),
]

// prettier-ignore
test.each<[string, [counts: Record<string, number>, narrowed: boolean][], string]>([
  ['later responses change only the counts of the options', [[{ a: 3, b: 2 }, false], [{ c: 9, b: 1 }, true]], 'a0 b1'],
  ['the options come from the first response without filters', [[{ b: 1 }, true], [{ a: 3, b: 2 }, false], [{}, true]], 'a0 b0'],
  ['a menu that was empty at first takes the options of the next response', [[{}, false], [{ a: 1 }, false]], 'a1'],
])('%s', (_, answers, options) => {
  // In the first case, "c" was never offered and is dropped, while "a" is missing from the later
  // answer and shows 0.
  const { menus, follow } = useFeedMenus()
  for (const [counts, narrowed] of answers) follow(flows(counts), narrowed)
  // The first option is skipped because it is the "any" entry, not one from the answers.
  expect(menus[0].options.slice(1).map(({ label, numValue }) => label + numValue).join(' ')).toBe(options)
})
