/*
 * Answers requests for an enterprise's apps, for the page of one app and for the ranking of a
 * platform. The rows of both lists start from the same head fields and are cut into pages by
 * pageOf. The page and the ranking both rely on rankingOf, so the place shown on one agrees with
 * the other.
 */
import { about, type Answers } from '../answers.ts'
import { apps, rankingOf, releaseOf, type App, type Platform } from '../data/intellect/apps.ts'
import { byField, byText, facet, matching, pageOf, type Filters } from '../lists.ts'

const rankingFilters: Filters<App> = { appName: byText('name'), promotionName: byField('chart') }
const changes = [
  '优化了启动速度，修复了若干已知问题。',
  '1、全新的首页，常用功能一步直达；\n2、消息支持按类别筛选；\n3、新增深色模式；\n4、修复了弱网下偶尔无法登录的问题；\n5、其他体验优化。',
  '新增意见反馈入口。',
  '首个版本上线。',
]

const head = ({ id, name, logo }: App) => ({ appId: id, appName: name, logoOssId: logo })

/**
 * Rounds down to a power of ten: 5200 gives 1000+, and 34567 gives 10000, shown as 1万+. Zero has
 * no finite logarithm, so row calls this only for a non-zero count.
 */
function levelOf(downloads: number) {
  const floor = 10 ** Math.floor(Math.log10(downloads))
  return floor < 10_000 ? `${floor}+` : `${floor / 10_000}万+`
}

const row = (app: App) => ({
  ...head(app),
  iosDate: releaseOf(app, 'ios'),
  androidDate: releaseOf(app, 'android'),
  downloadLevel: app.downloads && levelOf(app.downloads),
  description: app.introduction,
})

/**
 * An app outside the ranking has index -1, so its place becomes 0 and is sent as null. The changes
 * run from the newest back, which numbers the four versions from 4.0 down to 1.0.
 */
const details = (app: App, platform: Platform) => ({
  ...row(app),
  appCategoryDesc: app.category,
  releaseDate: releaseOf(app, platform),
  downlodAm: app.downloads,
  appRank: rankingOf(platform).indexOf(app) + 1 || null,
  list: changes.map((updateContent, back) => ({
    ...head(app),
    version: `${changes.length - back}.0.${platform === 'ios' ? 0 : 1}`,
    releaseDate: releaseOf(app, platform, back),
    updateContent,
  })),
})

export const appAnswers: Answers = {
  'POST /vqr/api/v1/datalist/getBuAppInfoList': about((enterprise, asked) => pageOf(apps.of(enterprise), asked, row)),

  'GET /vqr/api/v1/datalist/getBuAppInfoDetails'({ appId, type }) {
    const app = apps.find(appId)
    return app?.platforms.includes(type) ? details(app, type) : null
  },

  'POST /vqr/api/v1/datalist/getBuAppRankingList'(asked) {
    const ranking = rankingOf(asked.type)
    const ranked = (app: App) => ({ ...head(app), authorName: app.owner.name, pid: app.owner.pid })
    // Promotions are counted under the name filter alone, so choosing one doesn't empty the rest
    // of the menu.
    return {
      ...pageOf(matching(ranking, asked, rankingFilters), asked, ranked),
      groupItems: { promotions: facet(matching(ranking, { appName: asked.appName }, rankingFilters), 'chart') },
    }
  },
}
