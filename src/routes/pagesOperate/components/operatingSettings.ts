import type { RiskTabSettings } from '@/components/risks/riskTab'

/** A tab of the operating risks, from what is its own. */
export const operatingSettings = (own?: RiskTabSettings): RiskTabSettings => ({
  tabs: { pos: 'fengxian', restarts: true },
  ...own,
})
