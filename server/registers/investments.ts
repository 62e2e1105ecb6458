/*
 * Answers the list of the enterprises in which an enterprise has or had a share, and the menus
 * that filter it. Both requests start from `investmentsOf`, so the counts in a menu refer to the
 * same investments as the list.
 */
import { about, type Answers } from '../answers.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { formerHoldingsOf } from '../data/registers/holdings.ts'
import { sharesHeldBy } from '../data/shares.ts'
import { enterpriseFacets, heldRow, holdingFilters, relatedTo, type Holding } from '../enterpriseRows.ts'
import { matching, pageOf } from '../lists.ts'

const investmentsOf = (enterprise: Enterprise, isHistory: boolean): Holding[] =>
  isHistory ? formerHoldingsOf(enterprise) : sharesHeldBy(enterprise)

/**
 * The tag for control needs more than half: 50 gets none, 50.1 does.
 */
const investmentRow = ({ enterprise, percent, amount }: Holding) => ({
  ...heldRow(enterprise),
  ...relatedTo(enterprise),
  tagList: percent > 50 ? [{ type: 20, name: '控股' }] : [],
  invInsto: percent,
  invSubConAm: amount,
})

export const investmentAnswers: Answers = {
  'POST /vqr/api/v1/business/investList': about((enterprise, asked) => {
    const all = investmentsOf(enterprise, asked.isHistory)
    // Only the former investments bring their menus along, counted before the filter. For the
    // current ones, the client asks for each menu separately.
    const groupItems = asked.isHistory
      ? { entStatus: enterpriseFacets.status(all), industries: enterpriseFacets.industry(all) }
      : undefined
    return { ...pageOf(matching(all, asked, holdingFilters), asked, investmentRow), groupItems }
  }),

  'POST /vqr/api/v1/business/investListStat': about((enterprise, { selectType, isHistory }) => {
    // `selectType` counts from 1. With any other value there is no menu, and the answer is
    // undefined.
    const menu = [enterpriseFacets.status, enterpriseFacets.region, enterpriseFacets.industry][selectType - 1]
    return menu?.(investmentsOf(enterprise, isHistory))
  }),
}
