// Converts the risks in the answers of the scan services into the types of "groups.ts", which the components draw.
import { linkOf } from '@/components/records/parties'
import type { RelatedGroup, RelatedItem, RiskGroup, RiskType } from './groups'
import { riskLevelOf } from './levels'
import { openScanItem, type OpenOptions, type ScanItem, type ScanSubject } from './openScanItem'
import { bracketed, enterpriseRoles, type RoleFlags, type Tie } from './roles'

export interface Item extends ScanItem {
  riskNum?: number | null
}

/** A type of risk that the scanned enterprise or person itself has. */
export interface TypeEntry extends Item {
  riskTypeName?: string | null
  riskLevelName?: string | null
  pos?: string | null
  totalNum?: number | null
  riskItemList?: Item[] | null
}

/** Converts the server's entry for one type of risk that concerns the scanned enterprise or person itself. */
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

/** A category of past risks, with its types of risk. */
export interface PastEntry {
  parentTypeName?: string | null
  riskNum?: number | null
  riskTypeListList?: PastType[] | null
}

type PastType = TypeEntry & { riskScanningItem?: string | null }

/**
 * Turns a category of past risks into a `RiskGroup`. For each type of risk, `rowOf` returns the text and the page that
 * a tap on the text opens. Both are different in the scans of enterprises and of persons.
 */
export function pastCategory(entry: PastEntry, rowOf: (type: PastType) => RiskType): RiskGroup {
  const types = (entry.riskTypeListList ?? []).map(type => ({
    name: type.riskTypeName,
    count: type.riskNum,
    ...rowOf(type),
  }))
  return { name: entry.parentTypeName, count: entry.riskNum, marked: types.length > 1, types }
}

/** An item of a related enterprise or person. */
export interface RelatedRecord extends Item, Tie, RoleFlags {
  pid?: string | null
  entName?: string | null
  personId?: string | null
  personName?: string | null
  FirstCode?: string | null
  riskTypeName?: string | null
}

/**
 * A type of risk that related enterprises or persons have. The server sends only the first ten rows. The number of all
 * rows is `totalCount` or, in the scan of a person, `totalNum`.
 */
export interface RelatedEntry extends Omit<TypeEntry, 'riskItemList'> {
  totalCount?: number | null
  parentTypeNum?: number | null
  riskInfoPageList?: RelatedRecord[] | null
  pageTotal?: number | null
  riskInfoList?: RelatedRecord[] | null
}

/** Converts the server's entry for one type of risk. `rows` are the items of this type. */
export const relatedGroup = (entry: RelatedEntry, rows: RelatedItem[] = []): RelatedGroup => ({
  name: entry.riskTypeName,
  level: riskLevelOf(entry.riskLevel),
  pos: entry.pos,
  folds: rows.length > 2,
  rows,
})

/** Options for the page that opens when the user taps an item of a related enterprise. */
export type Opening = Pick<ScanSubject, 'FirstCode'> & Pick<OpenOptions, 'type' | 'investments'>

/** Turns an item of a related enterprise into a row. */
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

/** Turns an item of a related enterprise into a row. A note after its name says how it is related, such as "任职的企业". */
export const itemWithRoles: typeof enterpriseItem = (row, ...target) => ({
  ...enterpriseItem(row, ...target),
  note: bracketed(enterpriseRoles(row)),
})
