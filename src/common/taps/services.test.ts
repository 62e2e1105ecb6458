/*
 * Checks how the list of used services grows and when the home page falls back to its defaults.
 * The tests go through storage, so it is emptied before each one.
 */
import { beforeEach, expect, test } from 'vitest'
import { homeServices, recordUse, saveHomeServices, usedServices } from './services'
import { defaultServices, service } from '@/config/services'
import { writeStorage } from '@/kit/storage'

beforeEach(() => localStorage.clear())

const names = (list: { subtitle: string }[]) => list.map(({ subtitle }) => subtitle).join('')
const [a, b, c, d] = [...'ABCD'].map(name => service(name, name))

test('a used service moves to the end of the list when it is opened on the home page, but not in the catalogue', () => {
  // The second `a` changes nothing: its subtitle is already listed and `moveToEnd` is false, so
  // nothing is written.
  for (const entry of [a, b, c, a]) recordUse(entry, false)
  expect(names(usedServices())).toBe('ABC')
  recordUse(d, true)
  // `d` was new and made the list ABCD. Now `a` is filtered out and appended again, which gives
  // BCDA.
  recordUse(a, true)
  expect(names(usedServices())).toBe('BCDA')
})

test('the home page shows nine default services until the user saves a list, even an empty one', () => {
  expect(names(homeServices())).toBe('高级搜索查商标风险监控查版权政策查查查专利被执行人新增企业附近企业')
  saveHomeServices([b, a])
  expect(homeServices()).toEqual([b, a])
  // An empty list is stored as "[]", which still parses as a list, so the defaults don't come
  // back.
  saveHomeServices([])
  expect(homeServices()).toEqual([])
})

// "{}" and 5 parse without an error, but aren't lists, so they are refused by their kind.
test.each([null, 'null', '[{', '{}', 5])('the home page shows the default services if the stored list is %j', value => {
  writeStorage('syicon', value)
  writeStorage('used', value)
  expect(homeServices()).toEqual(defaultServices)
  expect(usedServices()).toEqual([])
})
