/** A kind of record in the browse history. */
export interface VisitedKind {
  /** The number that stands for this kind of record in the address of the browse history. */
  openchek: number
  label: string
  browseType: number
  look: 'enterprise' | 'person' | 'risk' | 'picture' | 'line' | 'twoLines'
  /** Which rows show the time at which the user opened the record. */
  time: 'today' | 'always' | 'never'
  /** A text that is shown instead of the records. */
  notice?: string
}

// prettier-ignore
export const visitedKinds = {
  enterprise: { openchek: 0, label: '企业', browseType: 1, look: 'enterprise', time: 'today' },
  person: { openchek: 6, label: '人员', browseType: 2, look: 'person', time: 'today' },
  risk: { openchek: 1, label: '风险', browseType: 3, look: 'risk', time: 'never' },
  trademark: { openchek: 2, label: '商标', browseType: 10, look: 'picture', time: 'today' },
  patent: { openchek: 3, label: '专利', browseType: 9, look: 'picture', time: 'today' },
  news: { openchek: 4, label: '新闻', browseType: 5, look: 'line', time: 'today' },
  policy: { openchek: 5, label: '政策', browseType: 6, look: 'twoLines', time: 'always' },
} satisfies Record<string, VisitedKind>
