import { computed } from 'vue'
import { enterpriseFrom, type EnterpriseRecord } from '@/common/subject/enterprise'
import { useAnswer } from '@/components/records/useAnswer'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import type { RelatedItem, RiskType, SummaryEntry } from '@/components/scan/groups'
import { openScanItem, type ScanItem, type ScanSubject } from '@/components/scan/openScanItem'
import { openProfile } from '@/components/scan/parties'
import type { RoleFlags, Tie } from '@/components/scan/roles'
import { navigateTo, pageUrl } from '@/kit/pages'

export const service = '/vqr/api/v1/riskScanning'

/** A question of the scan's service that goes by POST. */
export const posted = (name: string, data: object) => ({ path: `${service}/${name}`, data, method: 'POST' as const })

/** Fields of an address that have no value are not sent on. */
export const withoutEmpty = (fields: object) => Object.fromEntries(Object.entries(fields).filter(([, value]) => value))

/** Answers without pages are asked for with these all the same. */
export const firstPage = { pageCurrent: 1, pageSize: 10, pageType: 2 }

export const useSummary = (fields: () => object) =>
  useAnswer<SummaryEntry[]>(() => posted('getSelfRiskNumInfo', fields()), { pick: data => data.riskLists })

/** The scanned enterprise as its header tells it; without that answer, as the page knows it. */
export function useScanned() {
  const context = useEnterpriseContext()
  const header = useAnswer<EnterpriseRecord>({ path: '/vqr/api/v1/business/header', data: { pid: context.pid } })
  return computed(() => (header.value?.pid ? enterpriseFrom(header.value) : context))
}

export interface Item extends ScanItem {
  riskNum?: number | null
}

/** A risk type of the enterprise itself. */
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

/** The link to all items of a type; `type` 1 is for tips. */
export function allItems(entry: TypeEntry, { pid, logo, entName }: ScanSubject, type?: 1) {
  const { riskLevel, riskType, riskTypeName, totalNum: count } = entry
  const query = { pid, riskLevel, riskType, riskTypeName, logo, entName, type }
  return { count, open: () => void navigateTo(pageUrl('pagesScan/scanListMore/whole', query)) }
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

/** The row of a related enterprise's item of a type; `type` 2 opens its list as that of a related party. */
export const enterpriseItem = (row: RelatedRecord, { riskType, riskLevel }: ScanItem, type?: 2): RelatedItem => ({
  name: row.entName,
  openName: openProfile(row.pid),
  text: row.riskItem,
  count: row.riskNum,
  open: openScanItem({ riskType, riskLevel, riskItem: row.riskItem }, { pid: row.pid, entName: row.entName }, { type }),
})

export const personOf = ({ personId, personName, FirstCode }: RelatedRecord): ScanSubject => ({
  person: true,
  pid: personId,
  entName: personName,
  FirstCode: FirstCode ?? '',
})
