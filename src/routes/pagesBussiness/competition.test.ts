/*
 * Checks that the card of competition kind 1 joins all case numbers with line breaks.
 */
import { expect, test } from 'vitest'
import { competitionKinds } from './competition'

test('a case against a competitor shows all its numbers, each on a line of its own', () => {
  const { lines } = competitionKinds[1]!.card!({ referenceNo: ['1号', '2号'] }, 'e')
  expect(lines.find(({ label }) => label === '案号')).toMatchObject({ text: '1号\n2号' })
})
