// What an enterprise does on the web: its advertisements, and its shops with their goods.
import { Dice } from '../dice.ts'
import { dayOf, type Enterprise } from '../enterprises.ts'
import { isShown, isSparse, nth, optional, shelf } from '../shelf.ts'

/**
 * The first word listed for the enterprise's industry, or a general term if the list is empty.
 * Advertisements, goods and store categories all use it.
 */
export const tradeOf = ({ industry: [, , { words }] }: Enterprise) => words[0] ?? '综合'

/**
 * A promotion's `source` is a position in this list counted from 1, so a new order would change
 * which engine the existing numbers mean.
 */
export const searchEngines = ['觅知搜索', '星图搜索', '快搜']
const pitches = ['官方网站', '源头厂家直供', '一站式解决方案', '免费获取报价', '十年品牌，值得信赖']
// prettier-ignore
const searchWords = [
  '哪家好', '价格', '厂家', '定制', '批发', '加盟', '排名', '方案', '报价单', '服务商', '联系电话', '案例', '多少钱', '品牌推荐', '上门服务',
]

export const promotions = shelf(1, '网络推广', (dice, entry) => {
  const { owner } = entry
  const trade = tradeOf(owner)
  // The entry that `isShown` picks for 0 gets all 15 search words, which makes a long keyword
  // list. The others get one to six.
  const keywords = isShown(entry, 0) ? searchWords : dice.some(searchWords, dice.whole(1, 6))
  const script = isShown(entry, 7) ? '<script>alert(1)</script><img src="" onerror="alert(1)">' : ''
  return {
    semTitle: `${owner.brand}${trade} - ${dice.pick(pitches)}${script}`,
    source: dice.whole(1, searchEngines.length),
    ...optional(entry, {
      semDateStr: dayOf(owner, entry.number * 9 + dice.whole(1, 8)),
      sourceTypeName: dice.pick(['搜索推广', '信息流推广', '品牌专区']),
      semKeywords: keywords.map(word => trade + word).join('，'),
      semUrl: '/web/site',
    }),
  }
})

/**
 * `source` in a shop counts from 1 in this list. `goodsOf` subtracts 1 to get the name back: 2
 * gives the second marketplace.
 */
export const marketplaces = ['集优商城', '万货通', '邻选']
const shopKinds = ['官方旗舰店', '专营店', '企业店', '工厂直营店']

/**
 * A shop's logo can be a single space, a path or an empty string. `productNum` isn't optional,
 * because `goodsOf` uses it as the length of its list; sparse entries get 0.
 */
export const shops = shelf(2, '网店信息', (dice, entry) => {
  const { owner, number } = entry
  const shopName = nth(owner.brand, shopKinds, number)
  return {
    shopName,
    shopLogoOssId: isShown(entry, 1) ? ' ' : dice.chance(0.5) ? `/web/logo/${encodeURIComponent(shopName)}.svg` : '',
    source: dice.whole(1, marketplaces.length),
    productNum: isShown(entry, 2) || isSparse(entry) ? 0 : dice.whole(3, 45),
    ...optional(entry, {
      shopCategoryName: dice.pick(['数码办公', '家居日用', '五金工具', '企业服务']),
      establishDate: dayOf(owner, dice.whole(60, 3000)),
      shopRate: (dice.whole(42, 50) / 10).toFixed(1),
      shopUrl: `/web/site?shop=${entry.id}`,
    }),
  }
})

export type Shop = ReturnType<typeof shops.of>[number]

const goodsKinds = ['标准套装', '家用便携款', '企业定制版（含一年上门服务与全套配件）', '替换配件', '体验装']

/**
 * Makes as many goods as the shop's `productNum` says, so a shop with 0 has an empty list. Prices
 * are drawn in hundredths: 990 becomes 9.9.
 */
export const goodsOf = ({ id, owner, productNum, source }: Shop) =>
  Array.from({ length: productNum }, (_, number) => {
    // The shop's id and the item's number identify the dice, so each item has its own draws,
    // whatever the other items use.
    const dice = new Dice(`goods ${id}`, number)
    return {
      goodsName: nth(owner.brand + tradeOf(owner), goodsKinds, number),
      ...optional(
        { owner, number },
        {
          price: dice.whole(990, 299_900) / 100,
          saleVolume: dice.whole(0, 9000),
          favoriteNum: dice.whole(0, 2000),
          commentNum: dice.whole(0, 1500),
          pubDate: dayOf(owner, dice.whole(1, 60)),
          source: marketplaces[source - 1],
          goodsUrl: '/web/site',
        },
      ),
    }
  })
