import { Dice } from '../dice.ts'
import { countOf } from '../dimensions.ts'
import { notable, type Enterprise } from '../enterprises.ts'
import { forms } from '../forms.ts'
import { tradesOf } from './common.ts'

const wordOf = ({ industry }: Enterprise) => industry[2].words[0] ?? ''

/** The names of an enterprise's first trademarks, three at most. `intellect/trademarks.ts` makes up all others. */
export const trademarksOf = (enterprise: Enterprise) =>
  [...new Set([enterprise.brand, enterprise.latin.toUpperCase(), enterprise.brand + wordOf(enterprise)])].slice(
    0,
    countOf(enterprise, '商标信息'),
  )

export const patentsOf = (enterprise: Enterprise) =>
  tradesOf(enterprise)
    .map(trade => `一种用于${trade}的系统及方法`)
    .slice(0, countOf(enterprise, '专利信息'))

export const appsOf = (enterprise: Enterprise) =>
  [enterprise.brand, `${enterprise.brand}助手`].slice(0, countOf(enterprise, 'APP'))

/** Codes of the stock exchange boards, as the filters of a search send them. */
const boards = [6, 7, 4, 3, 5, 1, 2, 8, 9, 10]

export function listingOf(enterprise: Enterprise) {
  const { full, bank } = notable()
  const dice = new Dice('listing', enterprise.number)
  const listed = enterprise === full || enterprise === bank || (enterprise.form === forms.shares && dice.chance(0.4))
  return listed
    ? {
        board: enterprise === bank ? 6 : dice.pick(boards),
        stockName: enterprise.brand + (wordOf(enterprise) || '银行'),
      }
    : undefined
}

export const stockCodeOf = ({ number }: Enterprise) => String(880000 + number)

export const isDelisted = (enterprise: Enterprise) =>
  enterprise.form === forms.shares && !listingOf(enterprise) && new Dice('delisted', enterprise.number).chance(0.15)

export const englishNameOf = ({ latin }: Enterprise) => latin && `${latin[0].toUpperCase()}${latin.slice(1)} Co., Ltd.`

export function introductionOf(enterprise: Enterprise) {
  const { name, established, place, scope } = enterprise
  return (
    scope &&
    `${name}成立于${established.slice(0, 4)}年，总部位于${place.cityName || place.provinceName}，主要从事${tradesOf(enterprise).join('、')}。`
  )
}
