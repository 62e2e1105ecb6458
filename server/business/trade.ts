/*
 * Answers requests for the partners an enterprise trades with: a page of partners, counts by year,
 * and the deals with one partner. `cooperationIdentity` in the request selects the side of the
 * trade, and `partnersOf` gathers the partners on that side with their deals. `dealRow` draws a
 * deal in the same shape for the partners and for the deals.
 */
import { about, type Answers } from '../answers.ts'
import { dealsOf, partnerIn, tradesWith, type Deal, type Side } from '../data/business/trade.ts'
import type { Enterprise } from '../data/enterprises.ts'
import { byText, matching, pageOf } from '../lists.ts'
import { sifter, yearOption } from '../sifter.ts'
import { info } from './common.ts'

interface Partner {
  partner: Enterprise
  deals: Deal[]
}

function partnersOf(enterprise: Enterprise, { cooperationIdentity }: { cooperationIdentity: unknown }): Partner[] {
  // Anything but 2 means side 1, also a missing value, which becomes NaN.
  const side: Side = Number(cooperationIdentity) === 2 ? 2 : 1
  return tradesWith(enterprise, side).map(trade => ({ partner: partnerIn(trade, side), deals: dealsOf(trade) }))
}

/**
 * The map keeps one option for each year, so a partner with deals in 2022, 2022 and 2023 counts
 * once in 2022 and once in 2023.
 */
const { rows, buckets } = sifter<Partner>({
  rowsOf: partnersOf,
  menus: { year: ({ deals }) => [...new Map(deals.flatMap(({ date }) => yearOption(date)))] },
})

export const dealRow = (partner: Enterprise, { percentage, amount, date, source, affiliated }: Deal) => ({
  cooperateEntPid: partner.pid,
  cooperateEntName: partner.name,
  imgUrl: partner.logo,
  industryFirstCode: partner.industry[0].code,
  percentage,
  tradeAmount: amount,
  publishDate: date,
  linkType: source,
  affiliated,
})

/**
 * The sifter picks partners, not deals. The deals have to be narrowed again, so that a partner's
 * row shows a deal of the chosen year and not simply its first one.
 */
const ofYear = (deals: Deal[], { year }: { year?: unknown }) => matching(deals, { year }, { year: byText('date') })

export const tradeAnswers: Answers = {
  [`POST ${info}/selectSupplyBo`]: about((enterprise, asked) =>
    pageOf(rows(enterprise, asked), asked, ({ partner, deals }) => dealRow(partner, ofYear(deals, asked)[0])),
  ),
  [`POST ${info}/selectSupplyChainStatList`]: about((enterprise, asked) => buckets(enterprise, asked)),
  [`POST ${info}/selectSupplyEventList`]: about((enterprise, asked) => {
    const found = partnersOf(enterprise, asked).find(({ partner }) => partner.pid === (asked.cooperationPid ?? ''))
    // Without a matching partner the page has no deals, so the row function never runs and
    // `found!` holds whenever it is used.
    return pageOf(ofYear(found?.deals ?? [], asked), asked, deal => dealRow(found!.partner, deal))
  }),
}
