import { computed, inject, provide, type ComputedRef, type InjectionKey } from 'vue'
import { enterpriseFrom, type Enterprise } from '@/common/subject/enterprise'
import { useAnswer } from '@/components/records/useAnswer'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import type { GroupEnterprise } from '../../components/group'

const scannedKey: InjectionKey<ComputedRef<Partial<Enterprise>>> = Symbol('scanned')

/**
 * Loads the scanned enterprise's own name and logo, for the pages with its records. The store has only those of its
 * group.
 */
export function provideScanned() {
  const context = useEnterpriseContext()
  const { pid } = context
  const overview = useAnswer<GroupEnterprise>(
    pid && { path: '/vqr/api/v1/graph/getEntOverview', data: { pid }, method: 'POST' },
  )
  const scanned = computed(() => {
    const { entName, imgUrl, industryFirstCode } = overview.value ?? {}
    const logo = imgUrl === 'default' ? '' : imgUrl?.trim()
    return entName ? enterpriseFrom({ pid, entName, logo, industryFirstCode }) : context
  })
  provide(scannedKey, scanned)
}

/** The scanned enterprise. Until its own name has loaded, it has that of the group. */
export const useScanned = () => inject(scannedKey)!
