import { computed, inject, provide, type ComputedRef, type InjectionKey } from 'vue'
import { enterpriseFrom, type Enterprise } from '@/common/subject/enterprise'
import { useAnswer } from '@/components/records/useAnswer'
import { useEnterpriseContext } from '@/components/records/useEnterpriseContext'
import type { GroupEnterprise } from '../../components/group'

const scannedKey: InjectionKey<ComputedRef<Partial<Enterprise>>> = Symbol('scanned')

/** The context has the group's name and logo. The records behind a row are one enterprise's, so its own are asked for. */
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

/** The enterprise whose risks are listed; under the group's name while its own isn't known. */
export const useScanned = () => inject(scannedKey)!
