import { expect, test } from 'vitest'
import { enterpriseOf } from '../../server/data/enterprises.ts'
import { hotEnterprises } from './discover'

test('each popular enterprise has a profile under the same name', () => {
  expect(hotEnterprises.map(({ pid }) => enterpriseOf(pid)?.name)).toEqual(hotEnterprises.map(({ name }) => name))
})
