import type { EnterpriseTag } from '@/components/tags/enterpriseTags'

type Text = string | null | undefined

export interface ResumeRisk {
  /** 1 joint risks, 2 the enterprise's own, 3 its development. */
  riskCategory?: number | null
  riskCategoryDesc?: Text
  riskTypeDesc?: Text
  riskNum?: number | null
}

/** One enterprise of a person's lifetime. */
export interface ResumeListItem {
  pid?: Text
  personId?: Text
  entName?: Text
  jobStartTimeDesc?: Text
  jobEndTimeDesc?: Text
  entStatus?: number | string | null
  tagList?: EnterpriseTag[] | null
  introduction?: Text
  /** The insured staff. */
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

/** The parts of a post's text, each cut into pieces of which every second one is a percentage. */
export const jobParts = (jobDesc: Text) => (jobDesc ?? '').split('|').map(part => part.split(/(\d+(?:\.\d+)?%)/))

export const riskTypesText = (types: Text) => (types && types.length >= 14 ? `${types.slice(0, 14)}...` : (types ?? ''))

export function staffText(participants: Text) {
  const text = String(participants ?? '')
  return text.length > 5 ? `${text.slice(0, 5)}...` : text
}
