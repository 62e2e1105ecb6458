import { formerNamesOf } from '../registers/changes.ts'
import { Dice, remembered } from '../dice.ts'
import { countOf, dimension } from '../dimensions.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { distinctionsOf } from './distinctions.ts'

/**
 * A chip beside an enterprise's name, such as "专利信息". `type` sets the colour. `parentPosition` and `id` stand for a
 * kind of record: in a profile, a tap on the chip opens the list of these records. If both are empty, a tap does
 * nothing, except on "曾用名": it shows the former names.
 */
export interface Tag {
  type: number
  name: string
  id: number | ''
  parentPosition: string
  historyTagEntityList?: { historyName: string; startDate: string; endDate: string }[]
}

const plain = (type: number, name: string): Tag => ({ type, name, id: '', parentPosition: '' })

/** The rounds of financing. The keys are the codes by which searches filter for them. */
// prettier-ignore
export const financingRounds: Record<number, string> = {
  1: '种子轮/天使轮', 65: 'A轮', 66: 'B轮', 67: 'C轮', 68: 'D轮', 69: 'E轮及以上', 5: 'IPO', 2: '定向增发', 3: '战略融资', 4: '并购', 6: '其他',
}

/** Most chips for an enterprise's honours have type 4. These honours have other types, and so other colours. */
const honourTypes: Record<string, number> = { A级纳税人: 5, 省级技术创新中心: 6 }

const opening = [
  [2, 'run', '招投标'],
  [2, 'assets', '专利信息'],
  [2, 'assets', '软件著作权'],
  [3, 'susong', '被执行人'],
  [7, 'fengxian', '行政处罚'],
  [7, 'fengxian', '经营异常'],
] as const

/** The chips beside an enterprise's name. Chips for a kind of record appear only if the enterprise has such records. */
export const tagsOf = remembered((enterprise: Enterprise): Tag[] => {
  const { full, bare } = notable()
  if (enterprise === bare) return []
  const dice = new Dice('opening tags', enterprise.number)
  const names = formerNamesOf(enterprise)
  const { round, honours } = distinctionsOf(enterprise)
  return [
    ...(names.length ? [{ ...plain(1, '曾用名'), historyTagEntityList: names }] : []),
    ...honours.map(name => plain(honourTypes[name] ?? 4, name)),
    ...(enterprise.size.endsWith('S') && !enterprise.parent ? [plain(2, '小微企业')] : []),
    ...(round ? [plain(6, round)] : []),
    ...opening
      .filter(([, , name]) => (enterprise === full || dice.chance(0.3)) && countOf(enterprise, name))
      .map(([type, parentPosition, name]) => ({ type, name, id: dimension(parentPosition, name).id, parentPosition })),
  ]
})

export const hasTag = (enterprise: Enterprise, name: string) => tagsOf(enterprise).some(tag => tag.name === name)
