import { expect, test } from 'vitest'
import { scaleFor } from './painting'

test.each([
  ['short', 800, 2],
  ['as long as a full profile', 5000, 2],
  ['ten times as long', 50_000, 16_384 / 50_000],
])('a page %s fits into one picture', (_, height, scale) => {
  expect(scaleFor(390, height)).toBeCloseTo(scale)
  expect(390 * height * scaleFor(390, height) ** 2).toBeLessThanOrEqual(4096 ** 2)
})

test('a very wide chart fits into one picture too', () => {
  expect(24_000 * scaleFor(24_000, 300)).toBeCloseTo(16_384)
})
