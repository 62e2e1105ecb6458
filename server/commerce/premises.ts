/*
 * Answers requests about the land and the stores of an enterprise. For both there is a list,
 * totals over all entries regardless of filters, and counts for the menus. The land list and its
 * two menus share `plotFilters`, while `sum` and `average` deal with values that some entries
 * lack.
 */
import { about, type Answers } from '../answers.ts'
import { plots, stores, storeStatuses } from '../data/commerce/premises.ts'
import { factsOnly } from '../data/shelf.ts'
import { twoDecimals } from '../data/numbers.ts'
import { byField, byText, facet, matching, pageOf, type Filters } from '../lists.ts'

type Plot = ReturnType<typeof plots.of>[number]

/**
 * Each menu of plots passes only the other menu's choice to these filters. Choosing a region
 * therefore changes the counts of the land uses, but not those of the regions.
 */
const plotFilters: Filters<Plot> = {
  region: byField('regionCode'),
  landUse: byField('landUse'),
  // Without the default, a plot that has no address would be found by the word "undefined".
  keyword: ({ projectName, landAddress = '' }, word) => `${projectName} ${landAddress}`.includes(word.trim()),
}

const sum = (values: (number | undefined)[]) => values.reduce<number>((total, value = 0) => total + value, 0)

/**
 * Missing values are removed before dividing, or they would count as 0. Ratings of 4, undefined
 * and 5 give 9 / 2 = 4.5, not 3. If no value is known, the result is null, because 0 / 0 would be
 * NaN.
 */
function average(values: (number | undefined)[]) {
  const known = values.filter(value => value !== undefined)
  return known.length ? twoDecimals(sum(known) / known.length) : null
}

export const premisesAnswers: Answers = {
  'POST /vqr/manage/info/getXlbLaLandTransList': about((enterprise, asked) =>
    pageOf(matching(plots.of(enterprise), asked, plotFilters), asked, factsOnly),
  ),

  'POST /vqr/manage/info/getXlbLaLandTransStat': about(enterprise => {
    const all = plots.of(enterprise)
    // The keys are sent as the names of the totals, and their order here is the order in the
    // answer.
    const totals = {
      地块总数: all.length,
      总面积: sum(all.map(({ landArea }) => landArea)),
      总成交价格: sum(all.map(({ price }) => price)),
    }
    return Object.entries(totals).map(([statisticName, total]) => ({
      statisticName,
      statisticCount: twoDecimals(total),
    }))
  }),

  'POST /vqr/manage/info/getXlbLaLandTransStatList': about((enterprise, { selectType, region, landUse }) =>
    Number(selectType) === 1
      ? facet(matching(plots.of(enterprise), { landUse }, plotFilters), plot => [plot.regionCode, plot.region])
      : facet(matching(plots.of(enterprise), { region }, plotFilters), 'landUse'),
  ),

  'GET /vqr/manage/info/getXlbLaLandTransDetail': ({ id }) => {
    // An unknown ID gives undefined, which `factsOnly` never receives.
    const plot = plots.find(id)
    return plot && factsOnly(plot)
  },

  'POST /vqr/manage/info/selectShopInfoList': about((enterprise, asked) => {
    const found = matching(stores.of(enterprise), asked, {
      storeName: byText('storeName'),
      storeStatus: byField('storeStatus'),
    })
    return pageOf(found, asked, store => ({ ...factsOnly(store), storeStatusName: storeStatuses[store.storeStatus] }))
  }),

  'GET /vqr/manage/info/selectShopStatistics': about(enterprise => {
    const all = stores.of(enterprise)
    return {
      totalNum: all.length,
      avgStars: average(all.map(({ stars }) => stars)),
      avgPrice: average(all.map(({ avgPrice }) => avgPrice)),
    }
  }),

  'GET /vqr/manage/info/selectShopStatusList': about(enterprise =>
    facet(stores.of(enterprise), ({ storeStatus }) => [storeStatus, storeStatuses[storeStatus]]),
  ),
}
