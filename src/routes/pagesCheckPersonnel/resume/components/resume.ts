import type { EnterpriseTag } from '@/components/tags/enterpriseTags'

type Text = string | null | undefined

export interface ResumeRisk {
  /** 1 for risks that involve the person too, 2 for those of the enterprise alone, 3 for news of its development. */
  riskCategory?: number | null
  riskCategoryDesc?: Text
  riskTypeDesc?: Text
  riskNum?: number | null
}

/** An enterprise in a person's resume. */
export interface ResumeListItem {
  pid?: Text
  personId?: Text
  entName?: Text
  jobStartTimeDesc?: Text
  jobEndTimeDesc?: Text
  entStatus?: number | string | null
  tagList?: EnterpriseTag[] | null
  introduction?: Text
  /** The number of insured employees. */
  participants?: Text
  regCap?: number | string | null
  regCapCur?: Text
  enterpriseSize?: Text
  appointList?: { jobDesc?: Text; startTime?: Text; endTime?: Text }[] | null
  riskList?: ResumeRisk[] | null
}

export function periodText(start: Text, end: Text) {
  if (start) return `${start}至${end || '今'}`
  return end ? `截止${end}` : ''
}

/**
 * Splits the description of a person's post, such as "股东|持股35%", at each "|" into parts, and each part into pieces. The
 * pieces with an odd index are percentages, which the page highlights.
 */
export const jobParts = (jobDesc: Text) => (jobDesc ?? '').split('|').map(part => part.split(/(\d+(?:\.\d+)?%)/))

export const riskTypesText = (types: Text) => (types && types.length >= 14 ? `${types.slice(0, 14)}...` : (types ?? ''))

export function staffText(participants: Text) {
  const text = String(participants ?? '')
  return text.length > 5 ? `${text.slice(0, 5)}...` : text
}
