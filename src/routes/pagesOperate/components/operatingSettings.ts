import type { RiskTabSettings } from '@/components/risks/riskTab'

/** The settings of a `RiskTab` for operating risks. `own` has what only this tab needs. */
export const operatingSettings = (own?: RiskTabSettings): RiskTabSettings => ({
  tabs: { pos: 'fengxian', restarts: true },
  ...own,
})
