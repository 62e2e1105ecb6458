/*
 * Checks that `scaleFor` respects both canvas limits, area and side length.
 */
import { expect, test } from 'vitest'
import { scaleFor } from './painting'

test.each([
  ['that is short', 800, 2],
  ['as long as a full profile', 5000, 2],
  ['ten times as long as a full profile', 50_000, 16_384 / 50_000],
])('the picture of a page %s stays within the size limits of a canvas', (_, height, scale) => {
  expect(scaleFor(390, height)).toBeCloseTo(scale)
  // The scale applies to both sides, so the area changes with its square: 390 × 800 px at scale 2
  // gives 1,248,000 pixels.
  expect(390 * height * scaleFor(390, height) ** 2).toBeLessThanOrEqual(4096 ** 2)
})

test('the picture of a very wide chart stays within the size limits of a canvas', () => {
  expect(24_000 * scaleFor(24_000, 300)).toBeCloseTo(16_384)
})
