import type { EnterpriseRecord, RelatedCount } from '@/common/subject/enterprise'

/** The main record of an enterprise, for the first card of its profile. */
export interface EnterpriseHeader extends EnterpriseRecord {
  pid: string
  entName: string
  uncid?: string | null
  entStatus?: number | string | null
  headerTagList?: HeaderTag[] | null
  introduction?: string | null
  legalPerson?: string | null
  relateEntStatInfo?: RelatedCount | null
  regCap?: string | number | null
  regCapCur?: string | null
  esLocalDate?: string | null
  /** The levels of the industry, the broadest first. */
  industry?: string[] | null
  /** "L", "M", "S", "XS"; empty or "-" when unknown. */
  enterpriseSize?: string | null
  staffNum?: string | number | null
  turnover?: string | number | null
  /** The year to which staff and turnover refer. */
  year?: string | number | null
  phoneNumber?: string | null
  phoneSize?: number | null
  officialWebsite?: string | null
  emailList?: unknown[] | null
  entEmailSize?: number | null
  address?: string | null
  lat?: string | number | null
  lon?: string | number | null
  estateClueBaseInfoBo?: { estateClueCount?: number | null } | null
  groupStatisticBO?: {
    groupName?: string | null
    mainEntName?: string | null
    memberCount?: number | null
    riskCount?: number | null
  } | null
  projectName?: string | null
  currentStage?: string | null
  investAmount?: string | null
}

export interface HeaderTag {
  type: number
  name?: string | null
  id?: number | string
  /**
   * The group of records to which the tag's page belongs, such as "fengxian" for risks. Empty if the tag has no page.
   */
  parentPosition?: string | null
  historyTagEntityList?: { historyName: string; startDate?: string | null; endDate?: string | null }[] | null
}

export interface Shareholder {
  invName: string
  /** Empty for a natural person. */
  invPid?: string | null
  imgUrl?: string | null
  industryFirstCode?: string | null
  /** Type 1 marks the largest shareholder. */
  tagList?: { type: number }[] | null
  /** Share in percent. */
  invInsto?: string | number | null
  relateEntStatInfo?: RelatedCount | null
}

export interface KeyPerson {
  name: string
  positionCn?: string | null
  relateEntStatInfo?: RelatedCount | null
}

export interface RiskCounts {
  oneSelfRisk?: number | null
  relevanceRisk?: number | null
  historyRisk?: number | null
  tipsRisk?: number | null
  newsRisk?: number | null
}

/** The tabs of an enterprise's risk scan. */
export const enterpriseAspects: { name: string; field: keyof RiskCounts }[] = [
  { name: '自身风险', field: 'oneSelfRisk' },
  { name: '关联风险', field: 'relevanceRisk' },
  { name: '历史风险', field: 'historyRisk' },
  { name: '提示信息', field: 'tipsRisk' },
  { name: '敏感舆情', field: 'newsRisk' },
]

export interface SubsidyStat {
  canApplySubsidyCount?: number | string | null
  canApplySubsidyAmount?: number | string | null
  haveSubsidyCount?: number | string | null
  haveTotalSubsidyMoney?: number | string | null
}

export interface NewsRow {
  newsTime: string
  title: string
}

export interface EnterpriseEmail {
  email: string
  source?: string | null
  relatedPiedCount?: number | null
}
