import { computed } from 'vue'
import { enterpriseFrom, type EnterpriseRecord } from '@/common/subject/enterprise'
import { useAnswer } from '@/components/records/useAnswer'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import type { RelatedRecord, TypeEntry } from '@/components/scan/entries'
import type { ScanSubject } from '@/components/scan/openScanItem'
import { navigateTo, pageUrl } from '@/kit/pages'

/** Removes the fields without a value, for example parameters that the page's address doesn't have. */
export const withoutEmpty = (fields: object) => Object.fromEntries(Object.entries(fields).filter(([, value]) => value))

/** The scanned enterprise. While its profile is loading, its data come from the store. */
export function useScanned() {
  const context = useEnterpriseContext()
  const header = useAnswer<EnterpriseRecord>({ path: '/vqr/api/v1/business/header', data: { pid: context.pid } })
  return computed(() => (header.value?.pid ? enterpriseFrom(header.value) : context))
}

/** The link to the page with all findings of one risk type. `type` is 1 for tips, which are less serious than risks. */
export function allItems(entry: TypeEntry, { pid, logo, entName }: ScanSubject, type?: 1) {
  const { riskLevel, riskType, riskTypeName, totalNum: count } = entry
  const query = { pid, riskLevel, riskType, riskTypeName, logo, entName, type }
  return { count, open: () => void navigateTo(pageUrl('pagesScan/scanListMore/whole', query)) }
}

export const personOf = ({ personId, personName, FirstCode }: RelatedRecord): ScanSubject => ({
  person: true,
  pid: personId,
  entName: personName,
  FirstCode: FirstCode ?? '',
})
