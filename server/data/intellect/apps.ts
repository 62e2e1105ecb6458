import { appsOf } from '../business/works.ts'
import { once, remembered } from '../dice.ts'
import { companies, dayOf } from '../enterprises.ts'
import { introductionOf } from './channels.ts'
import { isSparse, nth, optional, shelf } from '../shelf.ts'

export type Platform = 'ios' | 'android'

const rounds: Platform[][] = [['ios', 'android'], ['android'], ['ios']]
const endings = ['商家版', '办公', '商城', '学堂', '极速版', '管家', '出行']
const categories = ['商务', '工具', '购物', '教育', '生活', '效率']
const charts = ['免费榜', '付费榜', '畅销榜']
const firstNames = remembered(appsOf)

export const apps = shelf(9, 'APP', (dice, entry) => {
  const { owner, number } = entry
  const name = firstNames(owner)[number] ?? nth(owner.brand, endings, number - 2)
  const days = dice.whole(5, 700)
  return {
    name,
    days,
    platforms: isSparse(entry) ? [] : rounds[number % rounds.length],
    chart: dice.pick(charts),
    ...optional(entry, {
      logo: `/web/logo/${encodeURIComponent(name)}.svg`,
      category: dice.pick(categories),
      downloads: Math.floor(10 ** (3 + dice.next() * 5)),
      introduction: introductionOf(name, entry),
    }),
  }
})

export type App = ReturnType<typeof apps.of>[number]

/**
 * The day on which a version was released. `back` is 0 for the latest version, 1 for the one before it, and so on.
 * Android gets each version three days before iOS.
 */
export const releaseOf = ({ owner, days, platforms }: App, platform: Platform, back = 0) =>
  platforms.includes(platform) ? dayOf(owner, days + back * 45 + (platform === 'ios' ? 0 : 3)) : undefined

const ranked = once(() =>
  companies()
    .filter(({ pid }) => pid)
    .flatMap(company => apps.of(company).slice(0, 3))
    .sort((a, b) => b.downloads! - a.downloads!),
)

/** The ranking of apps for this platform, most downloaded first. Each company has at most three apps in the ranking. */
export const rankingOf = (platform: Platform) => ranked().filter(({ platforms }) => platforms.includes(platform))
