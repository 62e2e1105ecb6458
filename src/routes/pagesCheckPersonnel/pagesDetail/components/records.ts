// What the services of a person's profile send. Any field may be null.

export interface PersonTag {
  id?: number | string | null
  name?: string | null
  /** Sets its colour and what a tap does. */
  type: number
}

export interface PersonBaseInfo {
  personId?: string | null
  personName?: string | null
  imageUrl?: string | null
  industryFirstCode?: string | null
  tags?: PersonTag[] | null
  intro?: string | null
  /** The enterprises of the resume, and those of them with a joint risk. */
  totalNum?: number | null
  relateRiskNum?: number | null
  estateClueBaseInfoBo?: { estateClueCount?: number | null } | null
}

interface LevelCount {
  riskLevelName?: string | null
  riskNum?: number | null
}

export interface PersonHomeStatistics {
  oneSelfRisk?: number | null
  riskTotalList?: LevelCount[] | null
  relevanceRisk?: number | null
  /** 1 for enterprises, any other for persons. */
  relevanceType?: number | null
  relevanceTypeNum?: number | null
  relevanceInfo?: LevelCount | null
  historyRisk?: number | null
  hisRiskTotalList?: LevelCount[] | null
  tipsRisk?: number | null
  tipsRiskTotalList?: { riskTypeName?: string | null; riskNum?: number | null }[] | null
  newsRisk?: number | null
  newsInfoList?: { newsTypeName?: string | null; newsNum?: number | null }[] | null
}
