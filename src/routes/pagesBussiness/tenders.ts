import { figure, type Figure } from '@/components/records/figure'
import { parties } from '@/components/records/lines'
import { linkOf, type Parties } from '@/components/records/parties'
import type { RegionRow } from '@/components/records/useRegionMenu'
import { integerCode } from '@/filter/options'
import { navigateTo, pageUrl } from '@/kit/pages'

interface BiddingTypeTag {
  parentType?: number | null
  parentName?: string | null
  subTypeName?: string | null
}

export interface BiddingUnit {
  /** Empty if the app has no profile of the organisation. */
  pid?: string | null
  entName?: string | null
}

/** The fields that a tender has both in the list and on its page. */
export interface Tender {
  projectName?: string | null
  biddingType?: BiddingTypeTag[] | null
  biddingWinningUnit?: BiddingUnit[] | null
  /** In 10,000 yuan. */
  biddingAmount?: string | number | null
  pubDate?: string | null
}

export const typeName = ({ parentName, subTypeName }: BiddingTypeTag) =>
  [parentName, subTypeName].filter(Boolean).join(' | ')

/**
 * A field with the names of organisations. All names are shown, unless `look` has the option `fold`, which folds long
 * lists.
 */
export function units(label: string, list?: BiddingUnit[] | null, look?: Omit<Parties, 'groups'>): Figure {
  const names = (list ?? []).map(({ entName, pid }) => ({ name: entName || '-', link: linkOf({ pid }, 'enterprise') }))
  return names.length ? parties(label, [{ role: '', names }], { fold: 'none', ...look }) : figure(label, '')
}

/**
 * The code of the chosen type of tender. The service expects the code of a main type as a number, but the code of a
 * sub-type unchanged.
 */
export function typeCode([type, subType]: readonly Pick<RegionRow, 'value'>[]) {
  if (subType) return subType.value
  return type ? integerCode({ statisticValue: type.value }).id : ''
}

export const openTender = ({ id, projectId }: { id?: string | null; projectId?: string | null }) =>
  void navigateTo(pageUrl('pagesBussiness/tenderBidd/tenderBidd', { id, projectId }))
