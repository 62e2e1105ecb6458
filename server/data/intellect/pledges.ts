import { remembered } from '../dice.ts'
import { daysAgo } from '../dates.ts'
import { dayOf, notable, type Enterprise } from '../enterprises.ts'
import { records } from '../records.ts'
import { patents } from './patents.ts'
import { optional } from '../shelf.ts'
import { trademarks } from './trademarks.ts'

/**
 * The sample bank borrows from these two, as it can't be its own pledgee. For other enterprises
 * the bank is a third choice.
 */
const lenders = ['临江融资担保有限公司', '东岚科技小额贷款有限公司']

const pledgesUnder = (theme: string, past: boolean) =>
  remembered((owner: Enterprise) => {
    const owned = [
      { kind: '商标', rights: trademarks.of(owner) },
      { kind: '专利', rights: patents.of(owner) },
    ].filter(({ rights }) => rights.length)

    return records(owner, theme, (dice, number) => {
      const { kind = '著作权', rights = [] } = (number % 3 < 2 && owned[(number % 3) % owned.length]) || {}
      const right = rights[Math.floor(number / 3) % rights.length]
      // `until` is `days - 1090` days ago. Current pledges stay below 1090 and so end in the
      // future, while former ones, from 1200 up, are over.
      const days = past ? dice.whole(1200, 2600) : dice.whole(10, 1000)
      const date = dayOf(owner, days)
      return {
        owner,
        number,
        past,
        days,
        kind,
        /** The pledged trademark or patent. Undefined for a copyright. */
        right: right as typeof right | undefined,
        name: right?.name ?? `${owner.brand}系列美术作品`,
        ...optional(
          { owner, number },
          {
            regNo: right?.applyNo ?? `Z${dice.digits(10)}`,
            date,
            from: dayOf(owner, days + 5),
            until: daysAgo(days - 1090),
            pledgor: owner.name,
            pledgee: dice.pick(owner === notable().bank ? lenders : [notable().bank.name, ...lenders]),
          },
        ),
      }
    })
  })

const current = pledgesUnder('知识产权出质', false)
const former = pledgesUnder('历史知识产权出质', true)

export const ipPledgesOf = (enterprise: Enterprise, past = false) => (past ? former : current)(enterprise)
export type IpPledge = ReturnType<typeof ipPledgesOf>[number]
