/*
 * Checks which services a keyword finds, in which order and under which group name.
 */
import { expect, test } from 'vitest'
import { findServices } from './searchTable'

// The names of services contain no space and the keyword isn't trimmed, so " 高级" finds nothing.
test.each([
  ['数据', '信用大数据(最近使用) 司法大数据(司法大数据) 信用大数据(信用大数据) 创投数据库(创投库)'],
  ['高级', '高级搜索(最近使用) 高级搜索(场景应用)'],
  ['发票', '发票抬头(最近使用) 发票抬头(发票抬头)'],
  ['老赖', '查老赖(最近使用) 查老赖(场景应用)'],
  ['处罚', '行政处罚(信用大数据)'],
  [' 高级', ''],
  ['', ''],
])('the keyword "%s" finds the services "%s"', (word, found) => {
  expect(
    findServices(word)
      .map(({ subtitle, substext }) => `${subtitle}(${substext})`)
      .join(' '),
  ).toBe(found)
})

test('a service that was found can open another page than in the catalogue', () => {
  expect(findServices('政策查查').map(({ url }) => url)).toEqual([''])
  // The first hit comes from the recent services, the second from the catalogue.
  expect(findServices('查商标').map(({ url }) => url)).toEqual(['', '/pagesQuery/queryList/queryList?active=3'])
})
