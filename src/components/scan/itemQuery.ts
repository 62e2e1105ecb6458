import type { ScanSubject } from './openScanItem'

type RiskItemPageQuery = Partial<
  Record<'pid' | 'logo' | 'entName' | 'FirstCode' | 'riskType' | 'riskLevel' | 'riskScanningItem' | 'type', string>
>

/**
 * In the page's address, the words "null" and "undefined" stand for a missing text. This function converts them to null
 * and to an empty text.
 */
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
