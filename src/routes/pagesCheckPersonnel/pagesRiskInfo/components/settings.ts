import type { RiskTabSettings } from '@/components/risks/riskTab'

/** The settings of a `RiskTab` for a person: the defaults for persons, extended or replaced by those in `own`. */
export const personSettings = (own: RiskTabSettings): RiskTabSettings => ({
  tabs: { pos: 'fengxian', named: true, hideZero: true },
  keyword: {},
  shows: { note: 'counted' },
  ...own,
})

/** Tells the server that `pid` is the id of a person. Some services need that. */
export const asPerson = { fields: { isCompany: 2 } }

export const noticeFields = ['party', 'brief', 'courtYear']

/**
 * The menus for the person's role, the cause of action and the year. Each menu sends a request for the counts of its
 * options. `carries` chooses the filters in this request: it gets the menu's field, such as "brief", and returns the
 * names of the filters.
 */
export const noticeMenus = (yearTitle: string, carries: (own: string) => string[]) =>
  ['身份', '案由', yearTitle].map((title, index) => {
    const field = noticeFields[index]
    return { title, field, facet: { selectType: index + 1, carries: carries(field) } }
  })

/** The settings for the lists of debtors under enforcement (被执行人) and of dishonest debtors (失信被执行人). */
export const debtorSettings = personSettings({
  keyword: { placeholder: '请输入企业名、人名等', stays: true },
  menus: [{ title: '立案年份', field: 'courtYear', at: 'years' }],
  shows: { bar: 'always', totals: 'rows', note: 'rows' },
})
