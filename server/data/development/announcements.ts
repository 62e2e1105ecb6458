/*
 * Draws the announcements of an enterprise from a fixed set of subjects, with dates that go back
 * steadily as the record's number rises.
 */
import { stockCodeOf } from '../business/works.ts'
import { dayOf, notable, type Enterprise } from '../enterprises.ts'
import { records } from '../records.ts'

// prettier-ignore
const subjects = [
  '董事会决议公告', '监事会决议公告', '关于召开临时股东大会的通知', '关于使用闲置自有资金购买理财产品的进展公告', '权益分派实施公告',
  '关于变更会计师事务所的公告', '业绩预告',
]

/** The stock exchange announcements of an enterprise, newest first. */
export const announcementsOf = (enterprise: Enterprise) =>
  records(enterprise, '企业公告', (dice, number) => {
    // Record 10 is dated with 10 days for the bank, but with 452 for others.
    const annoDate = dayOf(enterprise, 2 + Math.floor(number * (enterprise === notable().bank ? 0.8 : 45)))
    return {
      annoTitle: `${enterprise.brand}：${dice.pick(subjects)}`,
      stockName: stockCodeOf(enterprise),
      annoDate,
      year: annoDate.slice(0, 4),
    }
  })
