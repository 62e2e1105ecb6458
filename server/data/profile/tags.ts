import { formerNamesOf } from '../registers/changes.ts'
import { Dice, remembered } from '../dice.ts'
import { countOf, dimension } from '../dimensions.ts'
import { notable, type Enterprise } from '../enterprises.ts'

/** A chip beside an enterprise's name. Its type sets the colour; with a dimension it opens that. */
export interface Tag {
  type: number
  name: string
  id: number | ''
  parentPosition: string
  historyTagEntityList?: { historyName: string; startDate: string; endDate: string }[]
}

const plain = (type: number, name: string): Tag => ({ type, name, id: '', parentPosition: '' })

/** Rounds of financing by the code that filters ask for. */
// prettier-ignore
export const financingRounds: Record<number, string> = {
  1: '种子轮/天使轮', 65: 'A轮', 66: 'B轮', 67: 'C轮', 68: 'D轮', 69: 'E轮及以上', 5: 'IPO', 2: '定向增发', 3: '战略融资', 4: '并购', 6: '其他',
}
const rounds = ['种子轮/天使轮', 'A轮', 'A轮', 'B轮', 'C轮', '战略融资']

const honours = [
  plain(4, '高新技术企业'),
  plain(4, '科技型中小企业'),
  plain(4, '专精特新中小企业'),
  plain(5, 'A级纳税人'),
  plain(6, '省级技术创新中心'),
  plain(4, '瞪羚企业'),
]
/** Few enterprises have one of these, and none has two. */
// prettier-ignore
const rareHonours = [
  '民营科技企业', '众创空间', '独角兽企业', '专精特新“小巨人”企业', '制造业单项冠军', '雏鹰企业', '创新型中小企业', '科技企业孵化器', '技术先进型服务企业', '企业重点实验室', '其他科技企业',
].map(name => plain(4, name))

function rareHonoursOf({ number, parent }: Enterprise) {
  const dice = new Dice('rare honour', number)
  return !parent && dice.chance(0.06) ? [dice.pick(rareHonours)] : []
}

const opening = [
  [2, 'run', '招投标'],
  [2, 'assets', '专利信息'],
  [2, 'assets', '软件著作权'],
  [3, 'susong', '被执行人'],
  [7, 'fengxian', '行政处罚'],
  [7, 'fengxian', '经营异常'],
] as const

/** The chips of an enterprise. Those that name a dimension are there when it has records. */
export const tagsOf = remembered((enterprise: Enterprise): Tag[] => {
  const { full, bare } = notable()
  if (enterprise === bare) return []
  const dice = new Dice('tags', enterprise.number)
  const names = formerNamesOf(enterprise)
  const round = enterprise === full ? 'B轮' : !enterprise.parent && dice.chance(0.12) && dice.pick(rounds)
  return [
    ...(names.length ? [{ ...plain(1, '曾用名'), historyTagEntityList: names }] : []),
    ...(enterprise === full ? honours : dice.some(honours, dice.pick([0, 0, 1, 1, 2, 3]))),
    ...rareHonoursOf(enterprise),
    ...(enterprise.size.endsWith('S') && !enterprise.parent ? [plain(2, '小微企业')] : []),
    ...(round ? [plain(6, round)] : []),
    ...opening
      .filter(([, , name]) => (enterprise === full || dice.chance(0.3)) && countOf(enterprise, name))
      .map(([type, parentPosition, name]) => ({ type, name, id: dimension(parentPosition, name).id, parentPosition })),
  ]
})

export const hasTag = (enterprise: Enterprise, name: string) => tagsOf(enterprise).some(tag => tag.name === name)
