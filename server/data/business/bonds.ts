/*
 * Makes the bonds of an enterprise and the details that belong to them: facts, ratings and
 * announcements. The `bonds` shelf settles the type, dates and rating, and the other functions
 * take a finished bond and add to it with dice of their own. `isUnrated` decides in one place
 * which bonds go without ratings, so that the facts, the current rating and the earlier ratings
 * agree.
 */
import { dateAfter, daysSince } from '../dates.ts'
import { Dice } from '../dice.ts'
import { dayOf } from '../enterprises.ts'
import { isShown, isSparse, optional, shelf } from '../shelf.ts'
import { dateOf, yearsAfter } from './common.ts'
import { listingOf, stockCodeOf } from './works.ts'

// prettier-ignore
const types = [
  { code: 1, name: '公司债', short: '债' }, { code: 2, name: '中期票据', short: 'MTN' },
  { code: 3, name: '短期融资券', short: 'CP' }, { code: 4, name: '可转换债券', short: '转债' },
]
const agency = '衡岳资信评估有限公司'
/** The rating of every issuer. A bond can be rated higher or lower than its issuer. */
const issuerRating = 'AA+'

/**
 * `rating` and `starts` stay outside `optional`, because `bondFactsOf` and `ratingOf` read them
 * from the bond itself, while the fields of `row` can be absent.
 */
export const bonds = shelf(0, '债券信息', (dice, entry) => {
  const { owner, number } = entry
  const type = dice.pick(types)
  // Short-term paper runs for one year, the other types for three, five or seven.
  const years = type.short === 'CP' ? 1 : dice.pick([3, 5, 7])
  const issued = dateOf(entry, '债券信息', 3000, dice)
  const starts = dateAfter(issued, 2)
  // Counted from the start of interest, two days after the issue. On this very day the bond
  // doesn't yet count as matured, since `daysSince` must be above 0.
  const matures = yearsAfter(starts, years)
  // At least 2, so that the actual amount, which is up to 1 lower, never falls below 1.
  const planned = dice.whole(2, 30)
  return {
    ...optional(entry, { type, isMatured: daysSince(matures) > 0 }),
    rating: dice.pick(['AAA', 'AA+', 'AA']),
    starts,
    row: optional(entry, {
      bondName: `${issued.slice(2, 4)}${owner.brand}${type.short}${String(number + 1).padStart(2, '0')}`,
      bondCode: `1${dice.digits(5)}`,
      bondType: type.name,
      bondPeriod: String(years),
      planIssueAm: String(planned),
      actualIssueAm: String(planned - dice.pick([0.5, 0.5, 0, 1])),
      bondIssueDate: issued,
      bondTradeDate: matures,
    }),
  }
})

export type Bond = ReturnType<typeof bonds.of>[number]

/** Whether a bond has neither ratings nor announcements. The second bond of `notable().full` is such a bond. */
const isUnrated = (bond: Bond) => isShown(bond, 1) || isSparse(bond)
/**
 * The theme gives each topic its own dice, so another draw for the facts leaves the announcements
 * as they are.
 */
const diceOf = ({ id }: Bond, theme: string) => new Dice(theme + id)

export function bondFactsOf(bond: Bond) {
  const { owner, row } = bond
  const dice = diceOf(bond, 'facts')
  // Null also passes through `rating && issuerRating`, so an unrated bond shows no issuer rating
  // either.
  const rating = isUnrated(bond) ? null : bond.rating
  // A floating rate must equal its benchmark plus the difference: 3.45% + 0.35% = 3.8%. Change
  // these three together. A fixed rate lies between 2.2% and 5.8%.
  const floats = dice.chance(0.3) || isShown(bond, 0)
  return {
    baseInfoBo: {
      ...row,
      issuer: owner.name,
      pid: owner.pid,
      ...optional(bond, {
        bondFullName: `${owner.name}${row.bondIssueDate?.slice(0, 4)}年度第${bond.number + 1}期${row.bondType}`,
        listDate: dateAfter(bond.starts, 5),
        bondInterestStartDate: bond.starts,
        interestRate: floats ? '3.8%' : `${dice.whole(220, 580) / 100}%`,
        issuePrice: '100',
        couponType: floats ? '浮动利率' : '固定利率',
        interestPayFrequency: '每年付息一次',
        ...(floats && {
          benchmarkInterestRate: '3.45%',
          benchmarkInterestRateDiff: '0.35%',
          benchmarkInterestRateName: '一年期贷款市场报价利率',
        }),
        rating,
        companyRate: rating && issuerRating,
      }),
    },
    issueInfoBo: optional(bond, {
      ...row,
      bondTradeDate: bond.starts, // here the last day of the issue, not the day on which the bond matures
      issuePrice: '100',
      trusteeAgency: '临江证券登记结算有限公司',
    }),
  }
}

export const ratingOf = (bond: Bond) =>
  isUnrated(bond)
    ? null
    : { bondCode: bond.row.bondCode, ratingCompany: agency, rating: bond.rating, companyRating: issuerRating }

/** Makes `count` dates between the issue of a bond and today, newest first. */
function datesOf({ owner, row }: Bond, count: number) {
  const age = daysSince(row.bondIssueDate!)
  // Splits the bond's age into equal steps. For an age of 400 days and a count of 4, the offsets
  // are 100, 200, 300 and 400, so the last date goes back to the issue. A count of 0 gives an
  // empty list, and `age` isn't used.
  return Array.from({ length: count }, (_, index) => dayOf(owner, Math.round((age * (index + 1)) / count)))
}

/**
 * The dates run from new to old, so the last entry is the first rating, and a single entry is
 * marked as the first too. The ratings are those of the issuer, not of the bond.
 */
export const earlierRatingsOf = (bond: Bond) =>
  datesOf(bond, isUnrated(bond) ? 0 : diceOf(bond, 'ratings').whole(1, 4)).map((ratingDate, index, all) => ({
    bondName: bond.row.bondName,
    rating: issuerRating,
    ratingChange: index === all.length - 1 ? '首次' : '维持',
    ratingMethod: '长期信用评级',
    ratingCompany: agency,
    ratingDate,
  }))

const announcementTitles = [
  '付息公告',
  '跟踪评级报告',
  '受托管理事务报告',
  '募集资金使用情况的公告',
  '持有人会议决议公告',
]

export function announcementsOf(bond: Bond) {
  const dice = diceOf(bond, 'announcements')
  const listing = listingOf(bond.owner)
  // The order matters: the first bond of the sample enterprise gets 23 announcements before
  // `isUnrated` is asked. Other rated bonds can have none as well, because the draw starts at 0.
  const count = isShown(bond, 0) ? 23 : isUnrated(bond) ? 0 : dice.whole(0, 12)
  // Without a listing, the stock name and code stay empty, and `stockCodeOf` isn't called.
  return datesOf(bond, count).map(annoDate => ({
    annoTitle: `${bond.owner.name}关于“${bond.row.bondName}”的${dice.pick(announcementTitles)}`,
    stockName: listing?.stockName,
    stockCode: listing && stockCodeOf(bond.owner),
    annoDate,
  }))
}
