import type { RiskTabRow } from '@/components/risks/riskTab'

export const pastNote =
  '数据来源于官网曾经公开的数据，不代表Veqora任何明示或是暗示的承诺及保证，也不得直接作为任何活动的依据，因参考、使用引起的争议、纠纷等由使用方自行承担。'

/** A tab of the operating risks, from what is its own. */
export const operatingRow = (own: RiskTabRow): RiskTabRow => ({
  tabs: { pos: 'fengxian', restarts: true },
  end: 'full',
  historyNote: pastNote,
  ...own,
})
