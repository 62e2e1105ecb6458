import type { Enterprise, RelatedCount } from '@/common/subject/enterprise'
import { $routes } from '@/common/taps/profiles'
import { openDimension } from '@/components/dimensions/open'
import { findDimensionPage } from '@/config/dimensions'
import { navigateTo, redirectTo } from '@/kit/pages'

export interface ShareholderTag {
  type: number
  name: string
  id?: number | string | null
  /** The group of the dimension that the tag opens. */
  parentPosition?: string | null
  /** What a tap opens: 0 nothing, 1 a dimension, 2 an enterprise. */
  jumpType?: number | null
}

/** A row of an enterprise's shareholders. */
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
  /** The final share, including what is held through other enterprises, in percent. */
  benefitShare?: number | null
  relOrgList?: { name: string }[] | null
  relProductList?: { id?: string | null; name: string }[] | null
  pid?: string | null
}

/**
 * Handles a tap on a shareholder's tag. It opens a dimension of `enterprise`, which belongs to the shareholder in part,
 * or the profile of the shareholder.
 */
export function openShareholderTag(
  enterprise: Enterprise,
  { pid }: ShareholderListItem,
  { name, id, parentPosition, jumpType }: ShareholderTag,
) {
  if (jumpType === 2) return $routes.toEnterpriseDetail(pid)
  if (jumpType !== 1) return
  const group = parentPosition ?? ''
  // The page of job postings replaces the current one.
  const move = group === 'run' && name === '招聘' ? redirectTo : navigateTo
  openDimension(
    { ...enterprise, projectId: '', group: '0' },
    findDimensionPage(group, name),
    { id: id ?? '', name },
    { move },
  )
}
