// Turns the server's answers for a person's risk scan into the data that `RiskGroups` and `RelatedGroups` draw.
import type { Person } from '@/common/subject/person'
import { itemWithRoles, ownType, pastCategory, relatedGroup } from '@/components/scan/entries'
import type { PastEntry, RelatedEntry, TypeEntry } from '@/components/scan/entries'
import type { AllLink, RelatedGroup, RiskGroup } from '@/components/scan/groups'
import { riskLevelOf, tipLevel } from '@/components/scan/levels'
import { openScanItem, type ScanSubject } from '@/components/scan/openScanItem'
import type { Code } from '@/filter/scan'
import { navigateTo, pageUrl } from '@/kit/pages'

/** A category of risks or notices ("提示信息") about the person, not about related enterprises. */
export interface OwnEntry {
  parentTypeName?: string | null
  parentTypeNum?: number | null
  totalNum?: number | null
  riskInfoList?: TypeEntry[] | null
}

/** The chosen filters of a tab. They are passed on to the page that lists all rows of a group. */
type Filtered = Record<'startTime' | 'endTime' | 'scanningObjectsSecondType', Code>

const subjectOf = ({ personId, personName, code }: Person): ScanSubject => ({
  person: true,
  pid: personId,
  entName: personName,
  FirstCode: code,
})

export function ownGroup({ parentTypeName, parentTypeNum, riskInfoList }: OwnEntry, person: Person): RiskGroup {
  const types = (riskInfoList ?? []).map(entry => ({
    ...ownType(entry, subjectOf(person)),
    level: riskLevelOf(entry.riskLevel),
    levelName: undefined,
  }))
  return { name: parentTypeName, count: parentTypeNum, folds: types.length > 5, types }
}

export const ownTipGroup = ({ riskInfoList }: OwnEntry, person: Person): RiskGroup => ({
  types: (riskInfoList ?? []).map(entry => ({ ...ownType(entry, subjectOf(person), tipLevel), level: tipLevel })),
})

export function pastGroup(entry: PastEntry, person: Person): RiskGroup {
  const subject = { ...subjectOf(person), logo: person.imageUrl }
  return pastCategory(entry, type => ({
    level: riskLevelOf(type.riskLevel),
    levelName: type.riskLevelName,
    text: type.riskScanningItem,
    open: openScanItem({ ...type, riskItem: type.riskScanningItem }, subject, { type: 3 }),
  }))
}

/**
 * The link to the page with all rows of a group. Only a group with more than ten rows has this link. `scanNum` chooses
 * the title of the linked page: 1 is "关联提醒", 3 is "提示信息".
 */
function allRows(
  entry: RelatedEntry,
  count: RelatedEntry['totalNum'],
  { personId }: Person,
  filtered: Filtered,
  scanNum: 1 | 3,
): AllLink | undefined {
  if (!(Number(entry.totalNum) > 10)) return undefined
  const { riskLevel, riskType: secondRiskType } = entry
  const { endTime, startTime, scanningObjectsSecondType } = filtered
  const query = { personId, riskLevel, endTime, startTime, scanningObjectsSecondType, secondRiskType, scanNum }
  const url = pageUrl('pagesCheckPersonnel/pagesRiskScan/scanListMore/scanListMore', query)
  return { count: ` ${count ?? ''} `, open: () => void navigateTo(url) }
}

export function relatedRiskGroup(entry: RelatedEntry, person: Person, filtered: Filtered): RelatedGroup {
  const opening = { FirstCode: person.code, investments: true, type: 2 } as const
  const rows = (entry.riskInfoList ?? []).map(row => itemWithRoles(row, entry, opening))
  return { ...relatedGroup(entry, rows), all: allRows(entry, entry.totalNum, person, filtered, 1) }
}

export function relatedTipGroup(entry: RelatedEntry, person: Person, filtered: Filtered): RelatedGroup {
  const { riskType, riskTypeName: name } = entry
  const rows = (entry.riskInfoList ?? []).map(row => ({
    ...itemWithRoles(row, { riskType, riskLevel: tipLevel }, { FirstCode: person.code, investments: true }),
    text: row.riskItem || name,
  }))
  const all = allRows(entry, entry.pageTotal, person, filtered, 3)
  return { name, level: tipLevel, folds: rows.length > 5, rows, all }
}
