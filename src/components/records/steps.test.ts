/*
 * Checks the three rules for passed steps, with one letter for each date in a flow.
 */
import { expect, test } from 'vitest'
import { stepsByOwnDate, stepsUntilToday, stepsUntilUndated } from './steps'

/**
 * The text under `x` is no date and parses to NaN. Comparisons with NaN are false, so
 * `stepsByOwnDate` doesn't mark that step as passed.
 */
const dates = { p: '2019-03-09', s: '2019/03/09', f: '2999-01-01', n: null, e: '', x: '待定' }

// prettier-ignore
test.each([
  [stepsUntilToday, 'psps', '++++'],
  [stepsUntilToday, 'pppf', '+++-'],
  [stepsUntilToday, 'ppnp', '++--'],
  [stepsUntilToday, 'ppff', '++--'],
  [stepsUntilToday, 'pfe', '+--'],
  [stepsUntilUndated, 'epp', '---'],
  [stepsUntilUndated, 'pfn', '++-'],
  [stepsByOwnDate, 'pnsfx', '+-+--'],
])('%o marks the steps with the dates "%s" as passed (+) or not (-): %s', (rule, given, passed) => {
  const steps = rule([...given].map(key => ({ value: dates[key as keyof typeof dates] })))
  expect(steps.map(step => (step.passed ? '+' : '-')).join('')).toBe(passed)
})
