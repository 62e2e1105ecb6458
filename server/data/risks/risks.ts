import { countOf, sumOfGroups } from '../dimensions.ts'
import type { Enterprise } from '../enterprises.ts'
import { newsOf } from '../business/news.ts'
import { isPerson } from '../people.ts'
import { sharesHeldBy, sharesOf } from '../shares.ts'

// prettier-ignore
const formerRisks = [
  '股权冻结', '送达公告', '法院公告', '开庭公告', '立案信息', '终本案件', '裁判文书', '限制高消费', '失信被执行人',
  '被执行人', '行政处罚', '经营异常', '严重违法', '股权出质', '欠税公告',
]

const ownRisks = (enterprise: Enterprise) => sumOfGroups(enterprise, 'susong', 'fengxian')

/** The enterprises that hold shares in one, and those in which it holds some. */
function relatives(enterprise: Enterprise) {
  const owners = sharesOf(enterprise)
    .map(({ holder }) => holder)
    .filter(holder => !isPerson(holder)) as Enterprise[]
  return [...new Set([...owners, ...sharesHeldBy(enterprise).map(share => share.enterprise)])]
}

/** The five numbers that sum up how risky an enterprise is. */
export const risksOf = (enterprise: Enterprise) => ({
  oneSelfRisk: ownRisks(enterprise),
  relevanceRisk: relatives(enterprise).reduce((sum, relative) => sum + ownRisks(relative), 0),
  historyRisk: formerRisks.reduce((sum, name) => sum + countOf(enterprise, `历史${name}`), 0),
  tipsRisk: countOf(enterprise, '变更记录') || null,
  newsRisk: newsOf(enterprise).filter(({ emotion }) => emotion === 3).length,
})
