import { expect, test } from 'vitest'
import { enterpriseOf } from '../../server/data/enterprises.ts'
import { hotEnterprises } from './discover'

test('each hot enterprise has a profile under its name', () => {
  expect(hotEnterprises.map(({ pid }) => enterpriseOf(pid)?.name)).toEqual(hotEnterprises.map(({ name }) => name))
})
