/*
 * Answers the list of an enterprise's stock pledges, filtered by pfOrgPid, and the details of a
 * single pledge.
 */
import { about, type Answers } from '../answers.ts'
import { factsOnly } from '../data/shelf.ts'
import { stockPledges } from '../data/risks/stockPledges.ts'
import { byField, facet, matching, pageOf } from '../lists.ts'

export const stockPledgeAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getStockPledgeList': about((enterprise, asked) => {
    // Kept unfiltered for the menu below, so choosing one pfOrgPid doesn't remove the other
    // options.
    const all = stockPledges.of(enterprise)
    return {
      ...pageOf(matching(all, asked, { pfOrgPid: byField('pfOrgPid') }), asked, factsOnly),
      groupItems: { pfOrgList: facet(all, ({ pfOrgPid = '', pfOrg = '' }) => [pfOrgPid, pfOrg]) },
    }
  }),

  'GET /vqr/api/v1/datalist/getStockPledgeDetails': ({ id }) => {
    // An id without a pledge gives no facts, since factsOnly is skipped.
    const pledge = stockPledges.find(id)
    return pledge && factsOnly(pledge)
  },
}
