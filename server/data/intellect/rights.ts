import type { Dice } from '../dice.ts'
import type { Enterprise } from '../enterprises.ts'

/** A holder of a patent, trademark or copyright. The `pid` is empty if the holder has no profile. */
export interface Holder {
  pid: string
  name: string
}

const institutes = ['临江工业技术研究院', '东岚职业技术大学', '澄湖创新设计中心']

/** The holders of a patent, trademark or copyright: the enterprise, and sometimes an institute. */
export const holdersOf = (owner: Enterprise, dice: Dice): Holder[] =>
  dice.chance(0.12) ? [owner, { pid: '', name: dice.pick(institutes) }] : [owner]

export const namesOf = (holders: Holder[]) => holders.map(({ name }) => name).join('；')

export const agents = ['北京砚石知识产权代理有限公司', '上海岚湾专利商标事务所', '杭州槿川知识产权服务有限公司']

/** A keyword search finds a patent or trademark if one of these texts contains the keyword. */
export const textOfRight = ({ name, applyNo, owners }: { name: string; applyNo: string; owners: Holder[] }) => [
  name,
  applyNo,
  namesOf(owners),
]
