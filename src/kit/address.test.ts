import { expect, expectTypeOf, test } from 'vitest'
import { pageUrl, queryText, readAddress, type PageUrl } from './address'

test.each([
  ['plain', { pid: 'ab12', sel: 3 }],
  ['reserved characters', { name: '甲&乙#丙?100%=+ 丁' }],
  ['highlight markers', { personName: '<em>张</em>三' }],
  ['text that looks escaped', { name: '50%25' }],
])('a page gets its query values unchanged: %s', (_, query) => {
  const expected = Object.fromEntries(Object.entries(query).map(([name, value]) => [name, String(value)]))
  expect(readAddress(pageUrl('pagesFilter/detail/detail', query))).toMatchObject({
    path: '/pagesFilter/detail/detail',
    query: expected,
  })
})

test('the fields of an object become a query in the same order', () => {
  expect(queryText({ b: 1, a: null, gone: undefined, ids: [1, 2], item: { 名: '值' } })).toBe(
    `b=1&a=&ids=${encodeURIComponent('[1,2]')}&item=${encodeURIComponent('{"名":"值"}')}`,
  )
})

test('relative addresses and addresses with invalid escapes can be read too', () => {
  expect(readAddress('/a/b?name=100%&rate=5%2').query).toEqual({ name: '100%', rate: '5%2' })
  expect(readAddress('detail?x=1', '/pagesBasic/list/list').path).toBe('/pagesBasic/list/detail')
  expect(readAddress('../detail/detail', '/pagesBasic/list/list').path).toBe('/pagesBasic/detail/detail')
  expect(readAddress('/pages/index/index?').query).toEqual({})
})

test('the types accept only known routes, and no address whose query was added as text', () => {
  expectTypeOf<'pagesFilter/detail/detail'>().toExtend<Parameters<typeof pageUrl>[0]>()
  expectTypeOf<'pagesFilter/detail/details'>().not.toExtend<Parameters<typeof pageUrl>[0]>()
  expectTypeOf<'/pagesFilter/detail/details'>().not.toExtend<PageUrl>()
  expectTypeOf<'/pagesFilter/detail/detail?pid=1'>().not.toExtend<PageUrl>()
})
