// Pledges of shares that are traded on a stock exchange (股权质押). Pledges in the equity register (股权出质) are another kind
// of record: `equityPledge`.
import type { Dice } from '../dice.ts'
import { branchesOf, dayOf, notable, type Enterprise } from '../enterprises.ts'
import { isShown, optional, shelf, type Entry } from '../shelf.ts'
import { twoDecimals } from '../numbers.ts'
import { idOf, isEnterprise } from '../parties.ts'
import { recordCount } from '../records.ts'
import { sharesOf } from '../shares.ts'

/**
 * Branches and household businesses have an empty `sharesOf`, and `pledge` needs at least one
 * share to pick from.
 */
const hasHolders = (enterprise: Enterprise) => sharesOf(enterprise).length > 0

/**
 * `days` counts back from today and grows with `number`: record 0 gets 5 to 40, record 1 gets 50
 * to 85, so the ranges never overlap and the newest comes first. Above 365 the pledge is released,
 * at `days - 363`, which is 365 days after its start and still in the past. `amount` is in units
 * of 10,000, so 360 with a `part` of 0.25 gives a `pfNum` of 900,000.
 */
function pledge(dice: Dice, entry: Entry) {
  const { owner, number } = entry
  const { holder, amount, percent } = dice.pick(sharesOf(owner))
  const pledgee = dice.pick(branchesOf(notable().bank).slice(0, 4))
  const part = dice.whole(5, 60) / 100
  const closePrice = dice.whole(500, 6000) / 100
  const pfNum = Math.round(amount * 10_000 * part)
  const days = number * 45 + dice.whole(5, 40)
  const isReleased = days > 365
  return {
    holderName: holder.name,
    holderNameXid: isShown(entry, 2) ? '' : idOf(holder),
    isCompany: isEnterprise(holder) ? 1 : 2,
    entName: owner.name,
    pid: owner.pid,
    ...optional(entry, {
      pfOrg: pledgee.name,
      pfOrgPid: pledgee.pid,
      pfNum,
      pfMarketValue: twoDecimals(pfNum * closePrice),
      unfreezeState: isReleased ? '已解押' : '未达预警线',
      noticeDate: dayOf(owner, days),
      pfHoldRatio: `${Math.round(part * 100)}%`,
      pfTsr: `${twoDecimals(percent * part)}%`,
      pfReason: `${holder.name}将其持有的部分股份质押给${pledgee.name}。`,
      pfPurpose: dice.pick(['补充流动资金', '为借款提供担保', '自身融资需求']),
      closePrice,
      warningLine: twoDecimals(closePrice * 0.64),
      openLine: twoDecimals(closePrice * 0.56),
      pfStartDate: dayOf(owner, days + 2),
      pfUnfreezeDate: isReleased ? dayOf(owner, days - 363) : '',
    }),
  }
}

/**
 * `hasHolders` keeps `pledge` from running on an empty list of shares.
 */
export const stockPledges = shelf(5, '股权质押', pledge, hasHolders)

/**
 * Repeats the `hasHolders` check because `recordCount` gets only the owner and the theme; the
 * count has to match the list in `stockPledges`.
 */
export const stockPledgeCount = (enterprise: Enterprise) =>
  hasHolders(enterprise) ? recordCount(enterprise, '股权质押') : 0
