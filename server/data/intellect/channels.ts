// Where an enterprise shows itself on the internet: websites, mini programs and microblogs.
import { timeAgo } from '../dates.ts'
import { remembered } from '../dice.ts'
import { dayOf, type Enterprise } from '../enterprises.ts'
import { websiteOf } from '../profile/contacts.ts'
import { records } from '../records.ts'
import { isShown, nth, optional, shelf, type Entry } from '../shelf.ts'

const more = '在这里可以浏览产品与服务，查询订单进度，联系在线客服，并第一时间收到活动与公告。'

/** The introduction of an app, a mini program or a microblog. It is long for the first one of every enterprise. */
export const introductionOf = (name: string, { owner, number }: Omit<Entry, 'id'>) =>
  `${name}由${owner.name}运营。${more.repeat(number ? 1 : 6)}`

const sites = ['官网', '商城', '招聘网', '开放平台', '帮助中心', '社区']

/**
 * Makes the function for either current or former websites. Every value goes through `optional`,
 * so the sparse record is an empty object, and readers must expect even the name and domain to be
 * undefined.
 */
const websitesUnder = (theme: string, past: boolean) =>
  remembered((owner: Enterprise) =>
    records(owner, theme, (dice, number) => {
      const entry = { owner, number }
      // Holds the website from the contacts for record 0 of the current sites and is falsy
      // otherwise, so it also decides whether the host gets a suffix. Record 1 has `-2` in its
      // host, or `-old2` among the former sites.
      const official = !past && !number && websiteOf(owner)
      const host = `${owner.latin || 'site'}${official ? '' : `${past ? '-old' : '-'}${number + 1}`}.example.com`
      // Ones fill up the owner's number to eight digits: 42 becomes 11111142. The sites of one
      // owner differ in the suffix of `recordId`.
      const record = `ICP备${String(owner.number).padStart(8, '1')}号`
      return optional(entry, {
        siteHome: official || (isShown(entry, 1) ? '/web/site' : `www.${host}`),
        siteName: nth(owner.brand, sites, number),
        siteDomain: host,
        record,
        recordId: `${record}-${number + 1}`,
        recordExpired: Number(past),
        recordExpiredName: past ? '已失效' : '正常',
        checkDate: dayOf(owner, dice.whole(10, 1500) + (past ? 1500 : 0)),
      })
    }),
  )

const current = websitesUnder('备案网站', false)
const former = websitesUnder('历史备案网站', true)
export const websitesOf = (enterprise: Enterprise, past = false) => (past ? former : current)(enterprise)
export type Website = ReturnType<typeof websitesOf>[number]

/**
 * With shelf digit 0 the id starts with zeros: owner 12 and record 3 give 0000120003. The name
 * stays outside `optional`, so the sparse record keeps it.
 */
export const applets = shelf(0, '小程序', (dice, entry) => {
  const appletName = nth(entry.owner.brand, ['服务', '会员', '商城', '预约', '招聘', '发票助手'], entry.number)
  return {
    appletName,
    ...optional(entry, {
      categoryName: dice.pick(['商业服务', '工具', '生活服务', '电商平台']),
      description: introductionOf(appletName, entry),
      logoOssId: `/web/logo/${encodeURIComponent(appletName)}.svg`,
      qrcodeOssId: `/web/${isShown(entry, 1) ? 'missing' : 'qr'}/${entry.id}.svg`,
      rank: (dice.whole(30, 50) / 10).toFixed(1),
      score: String(dice.whole(100, 990)),
    }),
  }
})

/**
 * Built on `records` without a shelf, so a microblog has no id to be found by. In
 * `provinceCityName` the set drops a city named like its province, and `trim` removes the space
 * that an empty name leaves.
 */
export const microblogsOf = remembered((owner: Enterprise) =>
  records(owner, '微博', (dice, number) => {
    const weiboName = nth(owner.brand, ['官方微博', '客服', '招聘', '公益', '粉丝团'], number)
    return {
      weiboName,
      pid: owner.pid,
      entName: owner.name,
      ...optional(
        { owner, number },
        {
          ossId: `/web/logo/${encodeURIComponent(weiboName)}.svg`,
          followerNumDesc: dice.chance(0.5) ? `${dice.whole(1, 300)}万` : String(dice.whole(20, 9999)),
          followNumDesc: String(dice.whole(1, 900)),
          provinceCityName: [...new Set([owner.place.provinceName, owner.place.cityName])].join(' ').trim(),
          lastPostTimeStr: timeAgo(dice.whole(1, 9), dice.whole(480, 1300)),
          weiboDesc: introductionOf(weiboName, { owner, number }),
        },
      ),
    }
  }),
)
