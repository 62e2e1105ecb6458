import type { RiskTabSettings } from '@/components/risks/riskTab'

interface Differences {
  /** The menus count only records that match the keyword. */
  countsKeyword?: boolean
  /**
   * The fields of the server's answer that hold the options of the three menus: role, cause of action, year. By default,
   * the whole answer is the list of options.
   */
  at?: string[]
}

/**
 * The settings for lists of court announcements and of case filings: a search box, and menus for the enterprise's role,
 * the cause of action and the year.
 */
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
