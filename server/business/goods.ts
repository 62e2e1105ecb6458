/*
 * Answers requests for the goods of an enterprise, as a list and as menu counts by class, barcode
 * status and years on the market.
 */
import { goods } from '../data/business/goods.ts'
import { listAnswers, option } from '../sifter.ts'
import { info, withId } from './common.ts'

const statuses = { 1: '已注册', 2: '已注销', 3: '其他' }

// prettier-ignore
const ages = [[1, '1年以内'], [3, '1-3年'], [5, '3-5年'], [Infinity, '5年以上']] as const

/**
 * The upper bounds are exclusive and the first that fits wins: 0.5 gives option 1, exactly 1 gives
 * option 2, and 7 gives option 4. Missing years fail even the comparison with Infinity, so such an
 * item falls under no option.
 */
function ageOption(years?: number) {
  const index = ages.findIndex(([below]) => years! < below)
  return index < 0 ? [] : option(String(index + 1), ages[index][1])
}

export const goodsAnswers = listAnswers(info, {
  paths: ['selectCommodityList', 'selectCommodityInfoStatList'],
  rowsOf: goods.of,
  menus: {
    commodityClassificationCode: ({ classCode, row }) => option(classCode, row.commodityClassification),
    barcodeStatus: ({ row: { barcodeStatusType: status } }) => (status ? option(String(status), statuses[status]) : []),
    marketYearLimit: ({ years }) => ageOption(years),
  },
  textOf: ({ row }) => [row.commodityName, row.barcode],
  draw: withId,
})
