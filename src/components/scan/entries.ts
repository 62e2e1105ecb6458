// The entries that the services of all scans send alike, and what the blocks draw of them.
import { linkOf } from '@/components/records/parties'
import type { RelatedGroup, RelatedItem, RiskGroup, RiskType } from './groups'
import { riskLevelOf } from './levels'
import { openScanItem, type OpenOptions, type ScanItem, type ScanSubject } from './openScanItem'
import { bracketed, enterpriseRoles, type RoleFlags, type Tie } from './roles'

export interface Item extends ScanItem {
  riskNum?: number | null
}

/** A risk type of the scanned enterprise or person itself. */
export interface TypeEntry extends Item {
  riskTypeName?: string | null
  riskLevelName?: string | null
  pos?: string | null
  totalNum?: number | null
  riskItemList?: Item[] | null
}

/** What an own risk type and an own tip type have in common. */
export const ownType = (entry: TypeEntry, subject: ScanSubject, riskLevel = entry.riskLevel): RiskType => ({
  name: entry.riskTypeName,
  levelName: entry.riskLevelName,
  pos: entry.pos,
  count: entry.riskNum,
  items: entry.riskItemList?.map(({ riskItem, riskNum }) => ({
    text: riskItem,
    count: riskNum,
    open: openScanItem({ riskType: entry.riskType, riskLevel, riskItem }, subject),
  })),
})

/** A category of past risks. */
export interface PastEntry {
  parentTypeName?: string | null
  riskNum?: number | null
  riskTypeListList?: PastType[] | null
}

type PastType = TypeEntry & { riskScanningItem?: string | null }

/** Its group. Each of its types is a row, to which `rowOf` adds what its scan shows and opens. */
export function pastCategory(entry: PastEntry, rowOf: (type: PastType) => RiskType): RiskGroup {
  const types = (entry.riskTypeListList ?? []).map(type => ({
    name: type.riskTypeName,
    count: type.riskNum,
    ...rowOf(type),
  }))
  return { name: entry.parentTypeName, count: entry.riskNum, marked: types.length > 1, types }
}

/** An item of a related enterprise, or of a related person. */
export interface RelatedRecord extends Item, Tie, RoleFlags {
  pid?: string | null
  entName?: string | null
  personId?: string | null
  personName?: string | null
  FirstCode?: string | null
  riskTypeName?: string | null
}

/** A risk type with the items of related enterprises, or with those of related persons. */
export interface RelatedEntry extends Omit<TypeEntry, 'riskItemList'> {
  totalCount?: number | null
  parentTypeNum?: number | null
  riskInfoPageList?: RelatedRecord[] | null
  pageTotal?: number | null
  riskInfoList?: RelatedRecord[] | null
}

/** The group of such a risk type. */
export const relatedGroup = (entry: RelatedEntry, rows: RelatedItem[] = []): RelatedGroup => ({
  name: entry.riskTypeName,
  level: riskLevelOf(entry.riskLevel),
  pos: entry.pos,
  folds: rows.length > 2,
  rows,
})

/** How the row of a related enterprise opens its records. */
export type Opening = Pick<ScanSubject, 'FirstCode'> & Pick<OpenOptions, 'type' | 'investments'>

/** The row of a related enterprise's item of a type. */
export function enterpriseItem(
  row: RelatedRecord,
  { riskType, riskLevel }: ScanItem,
  opening: Opening = {},
): RelatedItem {
  const { pid, entName, riskItem } = row
  const { FirstCode, ...options } = opening
  return {
    name: entName,
    openName: linkOf({ pid, name: entName }, 'enterprise'),
    text: riskItem,
    count: row.riskNum,
    open: openScanItem({ riskType, riskLevel, riskItem }, { pid, entName, FirstCode }, options),
  }
}

/** The same with the roles behind the name. */
export const itemWithRoles: typeof enterpriseItem = (row, ...target) => ({
  ...enterpriseItem(row, ...target),
  note: bracketed(enterpriseRoles(row)),
})
