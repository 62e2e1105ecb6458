// Where an enterprise is: the land that it has bought, and its stores.
import { dayOf } from '../enterprises.ts'
import { isShown, nth, optional, shelf } from '../shelf.ts'
import { road } from '../names.ts'
import { placeName, places } from '../places.ts'
import { tradeOf } from './online.ts'

/**
 * The number is the term in years for that use of land. It ends up in `fixedYear`, such as "50年".
 */
const landUses = { 工业用地: 50, 科教用地: 50, 商务金融用地: 40, 仓储用地: 50 }
const sites = ['研发中心项目', '生产基地项目', '总部大楼项目', '物流园项目']

/**
 * The region's code is that of the district, or of the city if the place has no district code. The
 * title and the region are outside `optional`.
 */
export const plots = shelf(3, '土地信息', (dice, entry) => {
  const { owner, number, id } = entry
  // About four in ten plots are at the owner's own place, the others in one of the first six
  // places.
  const place = dice.chance(0.4) ? owner.place : dice.pick(places.slice(0, 6))
  // Drawing a whole entry keeps the use and its term together.
  const [landUse, years] = dice.pick(Object.entries(landUses))
  // Plot 0 is 20 to 50 days old, plot 1 60 to 90. The ranges don't overlap, so the plots run from
  // newest to oldest, and the end of the publication, ten days after the announcement, is still in
  // the past.
  const days = number * 40 + dice.whole(20, 50)
  const landArea = dice.whole(2000, 90_000) / 10_000
  return {
    projectName: nth(owner.brand, sites, number),
    region: place.label,
    regionCode: place.districtCode || place.cityCode,
    landUse,
    ...optional(entry, {
      landArea,
      price: Math.round(landArea * dice.whole(60_000, 300_000)) / 100,
      announceDate: dayOf(owner, days),
      proclamationId: `${place.short}自然资告字${id.slice(-6)}号`,
      landCode: `${place.short}政储出${id.slice(-6)}号`,
      fixedYear: `${years}年`,
      publicStart: dayOf(owner, days - 1),
      publicEnd: dayOf(owner, days - 10),
      source: `${place.short}市规划和自然资源局`,
      landAddress: `${placeName(place)}${road(dice.whole(0, 207))}以东地块`,
      des: '成交价款已缴清，受让人应按出让合同约定的期限开工、竣工。',
      sourceUrl: '/web/site',
    }),
    title: `${place.label}国有建设用地使用权出让成交公示`,
  }
})

/**
 * `storeStatus` is an index into this list and counts from 0, unlike `source` in the shops.
 */
export const storeStatuses = ['正常营业', '暂停营业', '已关闭']
const storeKinds = ['体验店', '服务中心', '旗舰店', '社区店']
// prettier-ignore
const offers = [
  '到店体验', '新品试用', '上门安装', '以旧换新', '保养清洁', '故障检测', '延长保修', '企业团购', '礼品定制', '会员积分兑换', '配件零售',
  '周末公开课', '同城当日送达', '一对一使用指导', '旧机环保回收',
]

/**
 * Where `isShown` holds for the store's own number, the status is fixed: 2 for numbers 3, 7 and so
 * on, else 0. Other stores draw it, with 0 three times as likely as 1 or 2.
 */
export const stores = shelf(4, '店铺信息', (dice, entry) => {
  const { owner, number } = entry
  // Drawn before the fields because two of them depend on it: `Math.sign` turns 5 into the flag 1
  // and 0 into 0, so flag and count agree.
  const groupPurchaseCount = dice.pick([2, 0, 5, 0])
  return {
    storeName: isShown(entry, 1) ? `${owner.brand}R&D#1体验店` : nth(owner.brand, storeKinds, number),
    storeStatus: isShown(entry, number) ? (number % 4 === 3 ? 2 : 0) : dice.pick([0, 0, 0, 1, 2]),
    ...optional(entry, {
      businessHours: dice.pick(['周一至周日 10:00-22:00', '周一至周五 09:00-18:00']),
      address: `${placeName(owner.place)}${road(dice.whole(0, 207))}${dice.whole(1, 900)}号`,
      products: (isShown(entry, 0) ? offers : dice.some(offers, dice.whole(1, 5))).join('、'),
      stars: dice.whole(35, 50) / 10,
      storeTags: dice.some(['免费停车', '可刷卡', '可预约', '无障碍通道'], 2).join('、'),
      cityName: `${owner.place.short}市`,
      tradingArea: dice.pick(['中心广场商圈', '火车站商圈', '大学城商圈']),
      crossRoad: road(dice.whole(0, 207)),
      storeCategory: tradeOf(owner),
      avgPrice: dice.whole(30, 600),
      isTakeAway: isShown(entry, 0) ? 0 : dice.whole(0, 1),
      groupPurchase: Math.sign(groupPurchaseCount),
      groupPurchaseCount,
    }),
  }
})
