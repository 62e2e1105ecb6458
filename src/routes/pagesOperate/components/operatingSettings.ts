import type { RiskTabSettings } from '@/components/risks/riskTab'

/** The settings of a `RiskTab` that shows operating risks. `own` adds or replaces settings for a single tab. */
export const operatingSettings = (own?: RiskTabSettings): RiskTabSettings => ({
  tabs: { pos: 'fengxian', restarts: true },
  ...own,
})
