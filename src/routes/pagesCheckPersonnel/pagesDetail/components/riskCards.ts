/*
 * Turns the risk counts of a person into cards with a title, a capped number and rows of labels
 * with counts.
 */
import type { PersonHomeStatistics } from './records'

type Row = [label: string | null | undefined, num: number | null | undefined]

const levels = (rows: PersonHomeStatistics['riskTotalList']) =>
  (rows ?? []).map(({ riskLevelName, riskNum }): Row => [riskLevelName, riskNum])

function relatedRows({ relevanceType, relevanceTypeNum, relevanceInfo }: PersonHomeStatistics): Row[] {
  // A null type becomes 0 and a missing one NaN. Both are falsy, so no row for the parties is
  // added.
  const type = Number(relevanceType)
  const parties: Row[] = type ? [[type === 1 ? '关联企业' : '关联人员', relevanceTypeNum]] : []
  return [...parties, ...levels(relevanceInfo && [relevanceInfo])]
}

/**
 * By default the count decides: without a count above 0, a filled list is dropped. A count of 3
 * with a null list gives an empty array, not undefined.
 */
function card(title: string, num: number | null | undefined, rows: Row[], hasRows = Number(num) > 0) {
  return { title, count: Number(num) >= 9999 ? '9999+' : String(num || 0), rows: hasRows ? rows : undefined }
}
export type RiskCard = ReturnType<typeof card>

/** The five cards, in the order of the tabs of the risk scan. A card without `rows` says that there are no records. */
export function riskCardsOf(risks: PersonHomeStatistics) {
  // `relevanceInfo` is enough by itself, even if the count is 0. Without it, both numbers must
  // differ from zero: 5 risks with 0 parties give no rows.
  const hasRelated = Boolean((Number(risks.relevanceRisk) && Number(risks.relevanceTypeNum)) || risks.relevanceInfo)
  const tips = (risks.tipsRiskTotalList ?? []).map(({ riskTypeName, riskNum }): Row => [riskTypeName, riskNum])
  const news = (risks.newsInfoList ?? []).map(({ newsTypeName, newsNum }): Row => [newsTypeName, newsNum])
  return [
    card('自身风险', risks.oneSelfRisk, levels(risks.riskTotalList)),
    card('关联提醒', risks.relevanceRisk, relatedRows(risks), hasRelated),
    card('历史风险', risks.historyRisk, levels(risks.hisRiskTotalList)),
    card('提示信息', risks.tipsRisk, tips),
    card('敏感舆情', risks.newsRisk, news),
  ]
}
