import { expect, test } from 'vitest'
import { summary } from './summary'

const rows = [
  ['hy', '所属行业：'],
  ['dq', '所属地区：'],
  ['qygm', '企业规模：'],
  ['fzjg', '', '/'],
] as const

// prettier-ignore
test.each([
  [{ hy: ['制造业'], dq: ['北京市', '上海市'], qygm: ['大型'], fzjg: [] }, '所属行业：制造业/所属地区：北京市、上海市/企业规模：大型'],
  [{ hy: [], fzjg: ['有分支机构', '是分支机构'] }, '有分支机构/是分支机构'],
  [{}, ''],
])('the summary of the conditions %j is "%s"', (map, line) => expect(summary(map, rows)).toBe(line))

test('a page can choose the separator between the groups', () => {
  expect(summary({ hy: ['制造业'], qygm: ['大型'] }, rows, ' / ')).toBe('所属行业：制造业 / 企业规模：大型')
})
