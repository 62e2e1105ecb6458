// The answers of the services for a person's profile. Any field may be null.

export interface PersonTag {
  id?: number | string | null
  name?: string | null
  /** Decides on the tag's colour and on what a tap opens. */
  type: number
}

export interface PersonBaseInfo {
  personId?: string | null
  personName?: string | null
  imageUrl?: string | null
  industryFirstCode?: string | null
  tags?: PersonTag[] | null
  intro?: string | null
  /** The number of enterprises in the person's resume. */
  totalNum?: number | null
  /** The number of enterprises that share a risk with the person, such as a lawsuit in which both are involved. */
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
  /** 1 if the related risks are those of enterprises, any other value if they are those of persons. */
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
