// The records and changes that the app lists after a tap on an item of the risk scan.
import { itemTextOf, type Finding } from '../data/risks/findings.ts'
import { withoutColour, type Change } from '../data/registers/changes.ts'
import type { ShareChange } from '../data/registers/shareChanges.ts'
import { pageOf } from '../lists.ts'
import { indexRow } from '../risks/indexRows.ts'
import { filtered } from './grouping.ts'

const changeRow = ({ typeName, date, before, after }: Change) => ({
  altItem: typeName,
  pubLocalDate: date,
  altBefore: before,
  altAfter: withoutColour(after),
})

const shareChangeRow = ({ typeName, enterprise, date, before, after }: ShareChange) => ({
  altItem: typeName,
  altDateTime: date,
  entName: enterprise.name,
  beforeShareRatio: before,
  afterShareRatio: typeName === '撤出对外投资' ? `${before}%` : after,
  isShareholder: before >= 50 && after < 50 ? 0 : null,
})

const rowOf = ({ party, record, change, shareChange }: Finding) =>
  record ? indexRow(record, party) : change ? changeRow(change) : shareChangeRow(shareChange!)

/**
 * Returns one page of the findings of a risk type. If `riskScanningItem` is a text such as "被法院限制高消费", only the
 * findings with this text are returned. Court cases and financing events have their own services.
 */
export function itemPage(findings: Finding[], asked: Record<string, any>) {
  const { riskType, riskLevel, riskScanningItem } = asked
  const ofItem = filtered(findings, { riskType, riskLevel })
    .filter(({ record, change, shareChange }) => record ?? change ?? shareChange)
    .filter(finding => !riskScanningItem || itemTextOf(finding) === riskScanningItem)
  return pageOf(ofItem, asked, rowOf)
}
