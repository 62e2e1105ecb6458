/*
 * Checks the summary line of a saved search: its parts follow the order of the rows and not that
 * of the JSON, and a value that isn't a list, broken JSON or null adds nothing.
 */
import { expect, test } from 'vitest'
import { savedLine } from './saved'

// prettier-ignore
test.each([
  ['{"qygm":["大型"],"dq":["北京市","上海市"],"hy":["制造业"],"zczb":[]}', '所属行业：制造业/所属地区：北京市、上海市/企业规模：大型'],
  ['{"hy":["所属行业"],"ztb":["有招投标"]}', '招投标：有招投标'],
  ['{"hy":"制造业","dq":null,"zczb":["1万至5万"]}', '注册资本：1万至5万'],
  ['{"djzt":["存', ''],
  [null, ''],
])('a search that was saved with %s has the summary "%s"', (filterArr, line) => {
  expect(savedLine(filterArr)).toBe(line)
})
