import { expect, test } from 'vitest'
import { RouteTable } from './routes'

test('every row of the route table has a page file, and every page file has a row', () => {
  const files = Object.keys(import.meta.glob(['../routes/**/*.vue', '!../routes/**/components/**']))
  expect(files.sort()).toEqual(RouteTable.map(({ path }) => `../routes${path}.vue`).sort())
})
