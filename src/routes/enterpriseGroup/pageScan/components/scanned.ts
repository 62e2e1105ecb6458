import { computed, inject, provide, type ComputedRef, type InjectionKey } from 'vue'
import { enterpriseFrom, type Enterprise } from '@/common/subject/enterprise'
import { useAnswer } from '@/components/records/useAnswer'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import type { GroupEnterprise } from '../../components/group'

const scannedKey: InjectionKey<ComputedRef<Partial<Enterprise>>> = Symbol('scanned')

/**
 * Loads the name and logo of the enterprise whose risks the page lists. `useEnterpriseContext` can't give them, because
 * it has the name and logo of the enterprise's group.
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

/** The scanned enterprise. It has the name and logo of its group until its own name and logo have loaded. */
export const useScanned = () => inject(scannedKey)!
