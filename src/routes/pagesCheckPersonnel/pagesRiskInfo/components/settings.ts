import type { RiskTabSettings } from '@/components/risks/riskTab'

/** A tab of a person's risks, from what is its own. */
export const personSettings = (own: RiskTabSettings): RiskTabSettings => ({
  tabs: { pos: 'fengxian', named: true, hideZero: true },
  keyword: {},
  shows: { note: 'counted' },
  ...own,
})

/** For the services that must be told that `pid` is a person's. */
export const asPerson = { fields: { isCompany: 2 } }

export const noticeFields = ['party', 'brief', 'courtYear']

/** Role, cause and year of announcements and filings. `carries` tells what each is counted under. */
export const noticeMenus = (yearTitle: string, carries: (own: string) => string[]) =>
  ['身份', '案由', yearTitle].map((title, place) => {
    const field = noticeFields[place]
    return { title, field, facet: { selectType: place + 1, carries: carries(field) } }
  })

/** What the tabs of both kinds of debtors have. */
export const debtorSettings = personSettings({
  keyword: { placeholder: '请输入企业名、人名等', stays: true },
  menus: [{ title: '立案年份', field: 'courtYear', at: 'years' }],
  shows: { bar: 'always', totals: 'rows', note: 'rows' },
})
