import { beforeEach, expect, test } from 'vitest'
import { homeServices, recordUse, saveHomeServices, usedServices } from './services'
import { defaultServices, service } from '@/config/services'
import { writeStorage } from '@/kit/storage'

beforeEach(() => localStorage.clear())

const names = (list: { subtitle: string }[]) => list.map(({ subtitle }) => subtitle).join('')
const [a, b, c, d] = [...'ABCD'].map(name => service(name, name))

test('the catalogue keeps the order of first use, the home page moves a service to the newest end', () => {
  for (const entry of [a, b, c, a]) recordUse(entry, false)
  expect(names(usedServices())).toBe('ABC')
  recordUse(d, true)
  recordUse(a, true)
  expect(names(usedServices())).toBe('BCDA')
})

test('the nine default services show until a list is saved, an empty one too', () => {
  expect(names(homeServices())).toBe('高级搜索查商标风险监控查版权政策查查查专利被执行人新增企业附近企业')
  saveHomeServices([b, a])
  expect(homeServices()).toEqual([b, a])
  saveHomeServices([])
  expect(homeServices()).toEqual([])
})

test.each([null, 'null', '[{', '{}', 5])('a stored %j does not stop the home page', value => {
  writeStorage('syicon', value)
  writeStorage('used', value)
  expect(homeServices()).toEqual(defaultServices)
  expect(usedServices()).toEqual([])
})
