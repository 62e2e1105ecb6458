/*
 * Answers requests about an enterprise's search engine promotions and online shops. Each list has
 * a companion service that counts the entries by source for its menu. The rows of the shop list
 * carry the `shopId` with which the goods of a shop are then requested.
 */
import { about, type Answers } from '../answers.ts'
import { goodsOf, marketplaces, promotions, searchEngines, shops } from '../data/commerce/online.ts'
import { factsOnly } from '../data/shelf.ts'
import { byField, byText, facet, matching, pageOf } from '../lists.ts'
import { marker, termsOf } from '../marks.ts'

export const onlineAnswers: Answers = {
  'POST /vqr/api/v1/development/networkPromotionPage': about((enterprise, asked) => {
    const terms = termsOf(asked.promotionKeyword)
    const mark = marker(terms)
    const found = matching(promotions.of(enterprise), asked, {
      source: byField('source'),
      // Every term must occur in the title or the keywords, in any order. Only the text is put in
      // lower case here, so the terms must already be. Without terms, every promotion matches.
      promotionKeyword: ({ semTitle, semKeywords = '' }) =>
        terms.every(term => `${semTitle} ${semKeywords}`.toLowerCase().includes(term)),
    })
    // The marked texts come after `factsOnly(row)` so that they replace the plain ones. Sources
    // count from 1 and the array from 0, so source 1 has the name at index 0.
    return pageOf(found, asked, row => ({
      ...factsOnly(row),
      semTitle: mark(row.semTitle),
      semKeywords: row.semKeywords && mark(row.semKeywords),
      sourceName: searchEngines[row.source - 1],
    }))
  }),

  'GET /vqr/api/v1/development/networkPromotionPlatform': about(enterprise =>
    facet(promotions.of(enterprise), ({ source }) => [source, searchEngines[source - 1]]).map(bucket => ({
      sourceName: bucket.statisticName,
      source: bucket.statisticValue,
      sourceCount: bucket.statisticCount,
    })),
  ),

  'POST /vqr/manage/info/selectOnlineShopList': about((enterprise, asked) => {
    const found = matching(shops.of(enterprise), asked, { shopName: byText('shopName'), source: byField('source') })
    return pageOf(found, asked, shop => ({
      ...factsOnly(shop),
      shopId: shop.id,
      sourceCn: marketplaces[shop.source - 1],
    }))
  }),

  'GET /vqr/manage/info/selectOnlineShopSourceList': about(enterprise =>
    facet(shops.of(enterprise), ({ source }) => [source, marketplaces[source - 1]]),
  ),

  'POST /vqr/manage/info/selectOnlineShopGoodsList': asked => {
    // An unknown shop gives an empty page instead of an error.
    const shop = shops.find(asked.shopId)
    return pageOf(matching(shop ? goodsOf(shop) : [], asked, { goodsName: byText('goodsName') }), asked)
  },
}
