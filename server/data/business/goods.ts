/*
 * Generates the goods that an enterprise sells. One pick from `classes` supplies the name, size
 * and quantity together, so that they fit each other, and the barcode is derived from the entry's
 * id.
 */
import { daysSince } from '../dates.ts'
import { optional, shelf } from '../shelf.ts'
import { dateOf } from './common.ts'

// prettier-ignore
const classes = [
  { code: '43210000', name: '计算机设备及配件', goods: ['智能终端', '无线网关', '扫码器'], sizes: ['标准版', '专业版'], net: '1台' },
  { code: '43230000', name: '软件', goods: ['管理系统安装盘', '授权密钥'], sizes: ['单用户', '企业版'], net: '1套' },
  { code: '44120000', name: '办公用品', goods: ['记事本', '签字笔礼盒'], sizes: ['A5', '12支装'], net: '280克' },
  { code: '50200000', name: '饮料', goods: ['定制饮用水', '礼盒绿茶'], sizes: ['24瓶/箱', '2罐/盒'], net: '550毫升' },
]

/** Adds the check digit to twelve digits, which makes them an EAN-13 barcode. */
function withCheckDigit(digits: string) {
  // Digits at odd indexes count three times. For 697000000001 the sum is 6 + 27 + 7 + 3 = 43, so
  // the check digit is 7. The outer remainder turns 10 into 0 when the sum is a multiple of ten.
  const sum = Array.from(digits).reduce((sum, digit, index) => sum + Number(digit) * (index % 2 ? 3 : 1), 0)
  return digits + ((10 - (sum % 10)) % 10)
}

export const goods = shelf(8, '经营商品', (dice, entry) => {
  const { owner, id } = entry
  const { code, name, goods, sizes, net } = dice.pick(classes)
  // The id without its first character must have nine digits, because the check digit is computed
  // for twelve.
  const barcode = withCheckDigit(`697${id.slice(1)}`)
  const marketDate = dateOf(entry, '经营商品', 2600, dice)
  return {
    ...optional(entry, { classCode: code, years: daysSince(marketDate) / 365 }),
    row: optional(entry, {
      commodityName: owner.brand + dice.pick(goods),
      barcodeStatusType: dice.pick([1, 1, 1, 1, 2, 3] as const),
      barcode,
      barcodeOssid: `/web/barcode/${barcode}`,
      brandName: owner.brand,
      commodityClassification: name,
      marketDate,
      specification: dice.pick(sizes),
      netQuantity: net,
    }),
  }
})
