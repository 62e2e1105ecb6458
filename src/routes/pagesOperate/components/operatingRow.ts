import type { RiskTabRow } from '@/components/risks/riskTab'

/** A tab of the operating risks, from what is its own. */
export const operatingRow = (own?: RiskTabRow): RiskTabRow => ({
  tabs: { pos: 'fengxian', restarts: true },
  ...own,
})
