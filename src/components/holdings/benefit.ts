import { navigateTo, pageUrl } from '@/kit/pages'
import { figure, orZero, type Figure } from '@/components/records/figure'

/** Who owns a part of an enterprise in the end. */
export interface Holder {
  invName: string
  /** Empty for a natural person. */
  invPid?: string | null
  /** In percent. */
  benefitShare?: number | null
}

/** Shows the ways in which a holder owns its part. `query` is what the page takes besides the holder. */
export function openEquityChain(item: Holder, query: { pid?: string; type?: 1 } = {}) {
  void navigateTo(pageUrl('pagesBasic/equityChain/equityChain', { item, ...query }))
}

/** What a holder owns in the end; a tap shows the ways in which it does. */
export const benefitFigure = (item: Holder, query?: Parameters<typeof openEquityChain>[1]): Figure => ({
  ...figure('最终受益股份', item.benefitShare, '%', orZero),
  chip: '股权链',
  tap: () => openEquityChain(item, query),
})
