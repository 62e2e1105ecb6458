import { enterpriseFrom, writeEnterprise, type Enterprise, type EnterpriseRecord } from '@/common/enterprise'
import { navigateTo, pageUrl } from '@/kit/pages'

/** Opens a page about the enterprise of the profile. With `dimension` that page is one of its dimensions. */
export function openAbout (enterprise: EnterpriseRecord, route: string, query?: object, dimension?: Pick<Enterprise, 'selId' | 'selName'>) {
  writeEnterprise({ ...enterpriseFrom(enterprise), ...dimension })
  void navigateTo(pageUrl(route, query))
}
