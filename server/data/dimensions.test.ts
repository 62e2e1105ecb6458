/*
 * Compares the app's cell ids with those the server counts out from its table.
 */
import { expect, test } from 'vitest'
import { dimensions } from '../../src/config/dimensions.ts'
import { dimension } from './dimensions.ts'

// Rows without an id are skipped.
test.each(dimensions.filter(({ id }) => id))('the app and the sample API have the same id for $group $name', row => {
  expect(dimension(row.group, row.name).id).toBe(row.id)
})
