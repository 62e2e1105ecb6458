import type { ScanSubject } from './openScanItem'

type RiskItemPageQuery = Partial<
  Record<'pid' | 'logo' | 'entName' | 'FirstCode' | 'riskType' | 'riskLevel' | 'riskScanningItem' | 'type', string>
>

/** The item's text in the page's address, where the values null and undefined are written as words. */
const itemTextOf = (text = '') => (text === 'null' ? null : text === 'undefined' ? '' : text)

export function readItemQuery(query: RiskItemPageQuery) {
  const { pid = '', logo, entName, FirstCode, riskType = '', riskLevel = '', type } = query
  const riskScanningItem = itemTextOf(query.riskScanningItem)
  return {
    subject: { pid, logo, entName, FirstCode } satisfies ScanSubject,
    /** The fields of the request for the item's records. */
    item: { riskLevel, riskScanningItem, riskType },
    /** The part of the item's text that is marked with `<em>`. In an item about court cases, this is their cause. */
    brief: /<em>(.*?)<\/em>/s.exec(riskScanningItem ?? '')?.[1] ?? '',
    related: type === '2',
    past: type === '3',
  }
}

export type ItemQuery = ReturnType<typeof readItemQuery>
