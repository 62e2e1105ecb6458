import type { ScanSubject } from './openScanItem'

type RiskItemPageQuery = Partial<
  Record<'pid' | 'logo' | 'entName' | 'FirstCode' | 'riskType' | 'riskLevel' | 'riskScanningItem' | 'type', string>
>

/** What openers write for an item whose text is null, or missing. */
const itemTextOf = (text = '') => (text === 'null' ? null : text === 'undefined' ? '' : text)

/** What the address of an item's page says. */
export function readItemQuery(query: RiskItemPageQuery) {
  const { pid = '', logo, entName, FirstCode, riskType = '', riskLevel = '', type } = query
  const riskScanningItem = itemTextOf(query.riskScanningItem)
  return {
    subject: { pid, logo, entName, FirstCode } satisfies ScanSubject,
    /** The fields that ask for the item's records. */
    item: { riskLevel, riskScanningItem, riskType },
    /** The marked word of the item's text: of cases, their cause. */
    brief: /<em>(.*?)<\/em>/s.exec(riskScanningItem ?? '')?.[1] ?? '',
    related: type === '2',
    past: type === '3',
  }
}

export type ItemQuery = ReturnType<typeof readItemQuery>
