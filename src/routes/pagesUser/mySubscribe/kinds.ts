import { readJson } from '@/common/text/json'
import { advancedRows, rerunUrl, type SavedAdvanceSearch } from '@/filter/advancedSummary'
import { savedRows, searchUrl, type SavedSearch } from '@/filter/saved'
import { listsIn, summary, type SummaryRow } from '@/filter/summary'

export type Saved = SavedSearch & SavedAdvanceSearch

/**
 * The two kinds of saved searches. `map` is the name of the field with the conditions. `start` is the page on which the
 * user can make a new search.
 */
export const kinds = [
  {
    label: '查企业',
    search: 'enterprise',
    map: 'filterArr',
    groups: savedRows,
    rerun: searchUrl,
    start: '/pagesQuery/queryList/queryList',
  },
  {
    label: '高级搜索',
    search: 'advanced',
    map: 'indexFilter',
    groups: advancedRows.map((row): SummaryRow => (row[0] === 'zscq' ? ['zscq', '知识产权：'] : row)),
    rerun: rerunUrl,
    start: '/pagesFilter/filter/filter',
  },
] as const

export const linesOf = (saved: Saved, { map, groups }: (typeof kinds)[number]) =>
  [saved.key || '-', summary(listsIn(readJson(saved[map], {})), groups)] as const
