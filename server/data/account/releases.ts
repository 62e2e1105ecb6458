/**
 * Keeps the app's versions as fixed data with ages in days instead of dates; `releaseMessage`
 * takes the first entry as the latest version, so a new version must go on top.
 */
export interface Release {
  version: string
  daysAgo: number
  /**
   * `pictures` is a count, and 0 means a text without pictures.
   */
  news: [title: string, text: string, pictures: number][]
}

/** The app's versions, newest first. */
export const releases: Release[] = [
  {
    version: '1.0.0',
    daysAgo: 12,
    news: [
      ['企业主页焕新', '工商、风险和经营信息一屏总览，常看的维度一点即达。', 3],
      ['监控分组', '把客户、供应商放进不同分组，风险动态分开查看。', 1],
      ['体验优化', '提升了弱网环境下的打开速度。', 0],
    ],
  },
  {
    version: '0.9.0',
    daysAgo: 58,
    // prettier-ignore
    news: [
      '高级搜索', '风险扫描', '股权穿透', '人员主页', '财产线索', '附近企业', '新增企业', '司法大数据', '信用大数据', '政策查询',
    ].map(title => [title, `新增${title}，可在首页的“全部服务”中找到。`, 1]),
  },
  { version: '0.8.1', daysAgo: 103, news: [['问题修复', '修复了部分机型无法保存长图的问题。', 0]] },
  { version: '0.8.0', daysAgo: 150, news: [['一键登录', '支持本机号码一键登录，无需等待短信。', 1]] },
]
