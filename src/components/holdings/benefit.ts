import { navigateTo, pageUrl } from '@/kit/pages'
import { figure, orZero, type Figure } from '@/components/records/figure'

/** A beneficial owner of an enterprise: the owner's shares may be held through other enterprises. */
export interface Holder {
  invName: string
  /** Empty for a natural person. */
  invPid?: string | null
  /** The part of the enterprise that this owner holds directly and through other enterprises, in percent. */
  benefitShare?: number | null
}

/**
 * Opens the page with the paths through which a holder owns the enterprise. `query` holds further parameters of that
 * page.
 */
export function openEquityChain(item: Holder, query: { pid?: string; type?: 1 | 2 } = {}) {
  void navigateTo(pageUrl('pagesBasic/equityChain/equityChain', { item, ...query }))
}

/** The figure with an owner's beneficial share. A tap opens the page with the paths through which the share is held. */
export const benefitFigure = (item: Holder, query?: Parameters<typeof openEquityChain>[1]): Figure => ({
  ...figure('最终受益股份', item.benefitShare, '%', orZero),
  chip: '股权链',
  tap: () => openEquityChain(item, query),
})
