import { Dice, remembered } from '../dice.ts'
import { notable, type Enterprise } from '../enterprises.ts'

const rounds = ['种子轮/天使轮', 'A轮', 'A轮', 'B轮', 'C轮', '战略融资']

const honours = ['高新技术企业', '科技型中小企业', '专精特新中小企业', 'A级纳税人', '省级技术创新中心', '瞪羚企业']

/** Few enterprises have one of these honours, and none has two. */
// prettier-ignore
const rareHonours = [
  '民营科技企业', '众创空间', '独角兽企业', '专精特新“小巨人”企业', '制造业单项冠军', '雏鹰企业', '创新型中小企业', '科技企业孵化器', '技术先进型服务企业', '企业重点实验室', '其他科技企业',
]

function rareHonoursOf({ number, parent }: Enterprise) {
  const dice = new Dice('rare honour', number)
  return !parent && dice.chance(0.06) ? [dice.pick(rareHonours)] : []
}

/** What an enterprise is known for: its latest round of financing, if any, and the honours shown beside its name. */
export const distinctionsOf = remembered((enterprise: Enterprise): { round?: string; honours: string[] } => {
  const { full, bare, debtor } = notable()
  if (enterprise === bare) return { honours: [] }
  if (enterprise === debtor) return { round: '战略融资', honours: [] }
  if (enterprise === full) return { round: 'B轮', honours: [...honours, ...rareHonoursOf(enterprise)] }
  const dice = new Dice('tags', enterprise.number)
  return {
    round: !enterprise.parent && dice.chance(0.12) ? dice.pick(rounds) : undefined,
    honours: [...dice.some(honours, dice.pick([0, 0, 1, 1, 2, 3])), ...rareHonoursOf(enterprise)],
  }
})
