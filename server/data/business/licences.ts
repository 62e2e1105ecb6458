/*
 * Generates four shelves of official approvals: current and past administrative licences, telecom
 * licences and game approvals. Both kinds of administrative licence go through `permission` and
 * differ only in their date and term, which is why `licenceOf` can look up an id in either. Each
 * entry keeps its list data in `row`, and administrative licences add a `page` with further
 * details.
 */
import { daysSince } from '../dates.ts'
import type { Dice } from '../dice.ts'
import { dayOf } from '../enterprises.ts'
import { isShown, isSparse, optional, shelf, type Entry } from '../shelf.ts'
import { anyCounterpart, dateOf, officeOf, tradesOf, yearsAfter } from './common.ts'

// prettier-ignore
const permissions = [
  ['准予变更登记通知书', '营业执照', '市场监督管理局', '登记'],
  ['环境影响报告表批复', '环境影响评价批准书', '生态环境局', '普通'],
  ['公众聚集场所消防安全检查意见书', '消防安全检查合格证', '消防救援支队', '核准'],
  ['准予实行特殊工时制度决定书', '特殊工时许可证', '人力资源和社会保障局', '普通'],
  ['城镇污水排入排水管网许可决定书', '排水许可证', '城市管理局', '认可'],
]

function permission(dice: Dice, entry: Entry, date: string, years: number) {
  const { owner, number, id } = entry
  const [permissionName, certName, office, certType] = dice.pick(permissions)
  // Five days further back than the permission date. The year in `permissionNo` is taken from this
  // day, so a permission of 3 January carries the previous year.
  const decided = dayOf(owner, daysSince(date) + 5)
  const authPartyUncid = `11${owner.place.provinceCode}${dice.digits(14)}`
  return {
    row: optional(entry, {
      permissionName,
      permissionNo: `${owner.place.short}许字〔${decided.slice(0, 4)}〕第${dice.digits(4)}号`,
      permissionDate: date,
      permissionEndDate: isShown(entry, 1) ? null : yearsAfter(date, years),
      authParty: officeOf(owner, office),
      permissionContent: `准予${owner.name}在${dice.pick(tradesOf(owner))}的经营中取得${certName}。`,
    }),
    page: optional(entry, {
      certNo: `XK${id}`,
      certName,
      certDate: decided,
      certType,
      authPartyUncid,
      sourceType: 1 + (number % 2),
      permissionSourceUncid: `11${owner.place.provinceCode}00000024820891`,
    }),
  }
}

/**
 * The term of five years is longer than the 1500 days over which the dates are spread.
 */
export const licences = shelf(3, '行政许可', (dice, entry) =>
  permission(dice, entry, dateOf(entry, '行政许可', 1500, dice), 5),
)

/**
 * Dates start where those of current licences stop and go back 30 days per entry: entry 10 is 1800
 * days old, and from entry 67 on the age stays at 3500. Three years are less than 1500 days, so an
 * end date, where there is one, has passed.
 */
export const pastLicences = shelf(4, '历史行政许可', (dice, entry) =>
  permission(dice, entry, dayOf(entry.owner, 1500 + Math.min(2000, entry.number * 30)), 3),
)

export const licenceOf = (id: unknown) => licences.find(id) ?? pastLicences.find(id)

// prettier-ignore
const telecomBusinesses = [
  '信息服务业务（仅限互联网信息服务）', '在线数据处理与交易处理业务', '互联网数据中心业务', '内容分发网络业务',
  '国内呼叫中心业务', '互联网接入服务业务', '国内多方通信服务业务',
]

/** Telecom licences. To test the app, one licence allows 21 kinds of business, and another has no annual report. */
export const telecomLicences = shelf(5, '电信许可', (dice, entry) => {
  // Starts at the entry's own number and wraps around the seven businesses: entry 5 gets those at
  // indexes 5, 6 and 0. A licence with 21 items goes through the list three times.
  const item = (_: unknown, index: number) => ({
    opCategory: telecomBusinesses[(entry.number + index) % telecomBusinesses.length],
    certScope: dice.pick(['全国', entry.owner.place.provinceName, '北京市、上海市、广东省']),
    validStatusType: dice.pick([0, 1, 1, 1]),
  })
  return {
    hasReport: !isShown(entry, 1),
    row: optional(entry, {
      certNo: `B2-${entry.id.slice(1)}`,
      certBos: Array.from({ length: isShown(entry, 0) ? 21 : dice.whole(1, 3) }, item),
    }),
  }
})

const gameCategories = ['移动', '客户端', '移动-休闲益智', '网页']
const gameNames = ['山海行记', '星港物语', '方块奇旅', '云上棋局', '小镇工坊', '长风渡', '萌宠消消看']

export const games = shelf(6, '游戏审批', (dice, entry) => {
  // An index in `gameCategories`. The code in `categories` is one higher, so index 2 gives the
  // code 3, while the row holds only the name.
  const category = dice.whole(0, gameCategories.length - 1)
  // Odd entries have a publisher without a profile, hence the empty `pid`. For even ones
  // `anyCounterpart` draws again until the company isn't the owner.
  const publisher = entry.number % 2 ? { name: '临江电子音像出版社', pid: '' } : anyCounterpart(entry.owner, dice)
  return {
    categories: isSparse(entry) ? [] : [[category + 1, gameCategories[category]] as const],
    row: optional(entry, {
      gameName: entry.owner.brand + dice.pick(gameNames),
      gameCategory: gameCategories[category],
      publishEntName: publisher.name,
      publishEntPid: publisher.pid,
      approveNo: `国新出审〔${dateOf(entry, '游戏审批', 2000, dice).slice(0, 4)}〕${dice.whole(100, 2999)}号`,
      isbnNo: `ISBN 978-7-498-${dice.digits(5)}-${dice.digits(1)}`,
    }),
  }
})
