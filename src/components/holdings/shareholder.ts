import type { Enterprise, RelatedCount } from '@/common/subject/enterprise'
import { $routes } from '@/common/taps/profiles'
import { openDimension } from '@/components/dimensions/open'
import { findDimensionPage } from '@/config/dimensions'
import { navigateTo, redirectTo } from '@/kit/pages'

export interface ShareholderTag {
  type: number
  name: string
  id?: number | string | null
  /** The group of the records that a tap on the tag opens, such as "susong" (court records). */
  parentPosition?: string | null
  /** What a tap on the tag opens: 0 nothing, 1 a dimension (kind of record), 2 the profile of an enterprise. */
  jumpType?: number | null
}

export interface ShareholderListItem {
  /** Empty for a natural person. */
  invPid?: string | null
  invName: string
  imgUrl?: string | null
  industryFirstCode?: string | null
  relateEntStatInfo?: RelatedCount | null
  tagList?: ShareholderTag[] | null
  /** Share in percent. */
  invInsto?: number | null
  /** The number of shares. */
  invAmount?: number | null
  /** The subscribed capital, in 10,000 yuan. */
  invSubConAm?: number | null
  invSubConDateDesc?: string | null
  /** The beneficial share, in percent. It includes what is held through other enterprises. */
  benefitShare?: number | null
  relOrgList?: { name: string }[] | null
  relProductList?: { id?: string | null; name: string }[] | null
  pid?: string | null
}

/**
 * Handles a tap on a tag in the list of shareholders of `enterprise`. Some tags open records of `enterprise`, such as
 * its share pledges. Others open the profile of the enterprise with the row's `pid`.
 */
export function openShareholderTag(
  enterprise: Enterprise,
  { pid }: ShareholderListItem,
  { name, id, parentPosition, jumpType }: ShareholderTag,
) {
  if (jumpType === 2) return $routes.toEnterpriseDetail(pid)
  if (jumpType !== 1) return
  const group = parentPosition ?? ''
  // The page of job postings replaces the page of shareholders. Other pages open on top of it.
  const move = group === 'run' && name === '招聘' ? redirectTo : navigateTo
  openDimension(
    { ...enterprise, projectId: '', group: '0' },
    findDimensionPage(group, name),
    { id: id ?? '', name },
    { move },
  )
}
