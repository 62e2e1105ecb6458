import { memberSections } from '../../../src/config/groupDimensions.ts'
import { competingWith, productsOf } from '../business/products.ts'
import { remembered, sumOf } from '../dice.ts'
import { countOf, dimension, dimensionGroups } from '../dimensions.ts'
import type { EnterpriseGroup } from '../profile/groups.ts'
import { investmentsOf, investorsOf, membersWithBranches, officersOf } from './ties.ts'

export const groupProducts = remembered(({ members }: EnterpriseGroup) => {
  const inside = new Set(members)
  return {
    own: members.flatMap(productsOf),
    competing: [...new Set(members.flatMap(competingWith))].filter(({ owner }) => !inside.has(owner)),
  }
})

/**
 * A cell in the grid of a group's page, such as "裁判文书". The app recognises a cell by its `name`. To ask which members
 * have such records, it sends the cell's `pos` back as `type`.
 */
const cell = (id: number, name: string, count: number, relCount = 0) => ({
  id,
  pos: String(id),
  name,
  count,
  relCount,
  disable: !count,
  tips: relCount ? `历史${name}` : '',
})

const sectionOf = (code: string) => dimensionGroups.find(({ pos }) => pos === code)!

function section(code: string, children: ReturnType<typeof cell>[]) {
  const { id, pos, name } = sectionOf(code)
  return { id, pos, name, count: sumOf(children, ({ count }) => count), children }
}

const sumAt = ({ members }: EnterpriseGroup, name: string) => sumOf(members, member => countOf(member, name))

function basicCells(group: EnterpriseGroup) {
  const { enterprises, persons } = investorsOf(group)
  const branches = sumOf(membersWithBranches(group), ({ count }) => count)
  return [
    cell(151, '成员企业', group.members.length),
    cell(152, '成员企业图谱', 1),
    cell(153, '集团人员', officersOf(group).length),
    cell(154, '投资方', enterprises.length + persons.length),
    cell(dimension('base', '对外投资').id, '对外投资', investmentsOf(group).length),
    cell(dimension('base', '分支机构').id, '分支机构', branches),
  ]
}

function recordCells(group: EnterpriseGroup, { code, withHistory }: (typeof memberSections)[number]) {
  const cells = sectionOf(code)
    .children.filter(({ name }) => name !== 'rozo')
    .map(({ id, name }) =>
      cell(id, name, sumAt(group, name), withHistory.includes(name) ? sumAt(group, `历史${name}`) : 0),
    )
  if (code !== 'run') return cells
  return [...cells, cell(dimension('report', '荣誉资质').id, '荣誉', countOf(group.main, '荣誉资质'))]
}

const developmentCells = (group: EnterpriseGroup) => [
  cell(551, '产品服务', groupProducts(group).own.length),
  cell(dimension('report', '新闻舆情').id, '新闻舆情', sumAt(group, '新闻舆情')),
  cell(dimension('report', '竞品信息').id, '竞品信息', groupProducts(group).competing.length),
]

/**
 * The grid on the page of an enterprise group. Most cells are a kind of record, with the number of records of all
 * members. "荣誉" counts only those of the main enterprise. A section has the sum of its cells.
 */
export const groupDimensionsOf = remembered((group: EnterpriseGroup) => [
  section('base', basicCells(group)),
  ...memberSections.map(records => section(records.code, recordCells(group, records))),
  section('report', developmentCells(group)),
])

/**
 * The name of a kind of record. `type` is the id of the kind, with "his" in front for past records. Example: "202" is
 * "失信被执行人", and "his202" is "历史失信被执行人".
 */
export function dimensionNameOf(category: string, type: string) {
  const [, past, id] = /^(his)?(\d+)$/.exec(type) ?? []
  const found = sectionOf(category)?.children.find(cell => cell.id === Number(id))
  return found && `${past ? '历史' : ''}${found.name}`
}
