import type { RiskTabSettings } from '@/components/risks/riskTab'

interface Differences {
  /** The counts in the menus depend on the keyword. */
  countsKeyword?: boolean
  /** The keys of the options for role, cause and year in the answer. By default, the answer is the list of options. */
  at?: string[]
}

/** The settings for announcements and filings: a search box, and menus for role, cause and year. */
export function noticeSettings({ countsKeyword = true, at = [] }: Differences = {}): RiskTabSettings {
  const carries = ['party', 'brief', 'courtYear', ...(countsKeyword ? ['keyword'] : [])]
  return {
    keyword: { placeholder: '请输入案号、案由、当事人等' },
    menus: [
      { title: '身份不限', field: 'party', facet: { selectType: 1, carries }, at: at[0] },
      { title: '案由不限', field: 'brief', facet: { selectType: 2, carries }, at: at[1] },
      { title: '年份不限', field: 'courtYear', facet: { selectType: 3, carries }, at: at[2] },
    ],
  }
}
