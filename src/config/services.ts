/*
 * Builds the catalogue of services that the app can show, in titled groups, and picks the nine
 * that stand for a user without a choice. `service` makes each entry while the module loads: it
 * turns the picture name into a path and joins the route and query into an address, so 政策查查 gets
 * "/pagesQuery/queryList/queryList?active=1". A query without a route is dropped.
 * `defaultServices` then searches the finished catalogue by name, so it has to stay below it.
 */
import type { Route } from './routes'

/** One service of the app, identified by its `subtitle`. */
export interface ServiceEntry {
  icon: string
  /**
   * `defaultServices` finds its entries by an exact match with this text, and the first match
   * wins. Rename a service in both places: the `!` there only quiets the type checker, so a name
   * without a match leaves undefined in the list.
   */
  subtitle: string
  /** Empty for a service that has no page yet. */
  url: string
}

/**
 * The order of the groups, and of the entries in them, is the order of display.
 */
export interface ServiceGroup {
  /**
   * May equal the subtitle of an entry, as 司法大数据 does, because the search by name looks only at
   * `children`.
   */
  title: string
  /**
   * The default services are these same objects, not copies, so a change to one shows in both
   * lists.
   */
  children: ServiceEntry[]
}

export const servicePicture = (name: string) => `/static/imgs/sy/${name}@2x.png`
/** Makes an entry of the service catalogue. Without a `route` the service has no page yet. */
export const service = (subtitle: string, picture: string, route?: Route, query?: `?${string}`): ServiceEntry => ({
  icon: servicePicture(picture),
  subtitle,
  url: route ? `/${route}${query ?? ''}` : '',
})

/** The catalogue of all services, in the order of their display. */
// prettier-ignore
export const serviceCatalogue: ServiceGroup[] = [
  { title: '场景应用', children: [
    service('高级搜索', 'gjsss', 'pagesFilter/filter/filter'),
    service('新增企业', 'xzqy', 'pagesScenario/newlyEnterprise/regionSelection'),
    service('风险监控', 'fxjk', 'pagesMonitore/monitoreIndex/monitoreIndex'),
    service('查招聘', 'czp'),
    service('企业核名', 'qyhm'),
    service('找电话', 'zdh'),
    service('财产线索', 'ccxs', 'pagesScenario/propertyClues/home/index'),
    service('政策查查', 'zccc', 'pagesQuery/queryList/queryList', '?active=1'),
    service('附近企业', 'fjqy', 'pagesScenario/vicinityEnterprise/vicinityEnterpriseApp'),
  ] },
  { title: '知识产权', children: [
    service('查商标', 'csbs', 'pagesQuery/queryList/queryList', '?active=3'),
    service('查专利', 'czl', 'pagesQuery/queryList/queryList', '?active=4'),
    service('查版权', 'csb', 'pagesQuery/copyright/copyrightList'),
    service('查网站', 'cwz'),
  ] },
  { title: '司法大数据', children: [
    service('司法大数据', 'sfdsj', 'pagesJudicial/judicialData/index'),
    service('失信被执行人', 'sxbzxr', 'pagesJudicial/dishonestDebtor/dishonestDebtor'),
    service('被执行人', 'bzxr', 'pagesJudicial/executedPerson/executedPerson'),
    service('诉讼查询', 'sscx', 'pagesJudicial/judicialData/list/index', '?dataType=0'),
    service('司法拍卖', 'sfpm', 'pagesJudicial/judicialData/list/index', '?dataType=9'),
    service('开庭公告', 'ktgg', 'pagesJudicial/judicialData/list/index', '?dataType=6'),
    service('终本案件', 'zbanj', 'pagesJudicial/judicialData/list/index', '?dataType=3'),
  ] },
  { title: '信用大数据', children: [
    service('信用大数据', 'xydsj', 'pagesJudicial/creditDigData/index'),
    service('行政处罚', 'xzcf', 'pagesJudicial/creditDigData/list', '?rts=381'),
    service('环保处罚', 'hbcf'),
    service('严重违法', 'yzwf', 'pagesJudicial/creditDigData/list', '?rts=22'),
    service('经营异常', 'jyyc', 'pagesJudicial/creditDigData/list', '?rts=39'),
    service('欠税公告', 'qsgg', 'pagesJudicial/creditDigData/list', '?rts=37'),
    service('税收违法', 'sswf', 'pagesJudicial/creditDigData/list', '?rts=21'),
    service('黑名单', 'hmd'),
  ] },
  { title: '特色机构', children: [
    service('科技型企业', 'kjxqy'),
    service('培训机构', 'pxjg'),
    service('医疗机构', 'yljg'),
    service('协会信息', 'xhxx'),
    service('建筑企业', 'jzqy'),
  ] },
  { title: '创投库', children: [service('创投数据库', 'ctsjk')] },
  { title: '产品中心', children: [service('VeqoraCRM', 'vqrcrm')] },
  { title: '便民服务', children: [service('发票抬头', 'fptt')] },
]

/** The services on the home page until the user chooses others. */
// prettier-ignore
export const defaultServices = ['高级搜索', '查商标', '风险监控', '查版权', '政策查查', '查专利', '被执行人', '新增企业', '附近企业']
  .map(name => serviceCatalogue.flatMap(group => group.children).find(entry => entry.subtitle === name)!)
