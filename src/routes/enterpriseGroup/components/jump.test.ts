/*
 * Checks which page a tap on a cell in a group's hub opens. A row gives a section, a cell, its
 * record count and the expected result. The test builds the section and cell from these, passes
 * them to `groupHubJump` and compares: a URL for pages that only groups have, an object for pages
 * shared with single enterprises, or undefined.
 */
import { expect, test } from 'vitest'
import { groupHubJump } from './jump'

const page = (path: string, query = '') => `/enterpriseGroup/${path}?groupId=g${query}`
const development = (sel?: number) => ({ page: 'pagesDevelop/developInfo/developInfo', query: { sel } })

// prettier-ignore
test.each([
  ['基本信息', '投资方', 5, page('baseInfo/investor')],
  ['基本信息', '分支机构', 5, page('baseInfo/branch', '&count=5')],
  ['基本信息', '对外投资', 5, page('baseInfo/overseaInveste', '&count=88')],
  ['基本信息', '工商信息', 5, undefined],
  ['法律诉讼', '裁判文书', 5, page('judicialCases/legalcommonTab', '&name=裁判文书&count=5&pos=1&type=t&category=c&id=7&pid=e&relCount=3&cdx=1')],
  ['经营风险', '动产抵押', 0, page('judicialCases/legalcommonTab', '&name=动产抵押&count=0&pos=2&type=t&category=c&id=7&pid=e&relCount=3&cdx=2')],
  ['法律诉讼', '开庭公告', 5, page('judicialCases/judicialCases', '&name=开庭公告&count=5&pos=1&type=t&category=c&id=7&relCount=3')],
  ['知识产权', '软件著作权', 5, page('judicialCases/judicialCases', '&name=软件著作权&count=5&pos=3&type=t&category=c&id=7')],
  ['经营信息', '招聘', 5, page('judicialCases/judicialCases', '&name=招聘&count=5&pos=4&type=t&category=c&id=7')],
  ['经营信息', '荣誉', 5, development(0)],
  ['企业发展', '产品服务', 5, page('enterpriseGroup/productServices', '&pid=e')],
  ['企业发展', '新闻舆情', 5, development(1)],
  ['企业发展', '竞品信息', 5, development(4)],
  ['企业发展', '融资信息', 5, development()],
  ['历史信息', '历史股东', 5, undefined],
])('in the section %s, the cell %s with %i records opens the right page, or none', (name, cell, count, expected) => {
  // The count of 成员企业 differs from the tapped cell's on purpose: 对外投资 must send this 88, not its
  // own 5.
  const section = { id: 1, name, pos: 'c', children: [{ id: 2, name: '成员企业', count: 88 }] }
  const jump = groupHubJump(section, { id: 7, name: cell, count, relCount: 3, pos: 't' }, { pid: 'e', groupId: 'g' })
  // Decoding lets the table spell names such as 裁判文书 in plain characters. Objects and undefined
  // are compared as they are.
  expect(typeof jump === 'string' ? decodeURIComponent(jump) : jump).toEqual(expected)
})
