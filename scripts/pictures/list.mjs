import { dimensionIcons } from './dimensionIcons.mjs'
import { drawing, icon, qrCode, tile } from './markup.mjs'

/** The pictures that are part of the app. They are saved under public/static/imgs. */
export const packaged = {
  'sy/gjsss@2x': tile('blue', 'filter-search'), // 高级搜索
  'sy/xzqy@2x': tile('green', 'building-plus'), // 新增企业
  'sy/fxjk@2x': tile('risk', 'heart-rate-monitor'), // 风险监控
  'sy/czp@2x': tile('violet', 'briefcase'), // 查招聘
  'sy/qyhm@2x': tile('teal', 'rubber-stamp'), // 企业核名
  'sy/zdh@2x': tile('green', 'phone-call'), // 找电话
  'sy/ccxs@2x': tile('amber', 'coins'), // 财产线索
  'sy/zccc@2x': tile('blue', 'building-bank'), // 政策查查
  'sy/fjqy@2x': tile('teal', 'map-pin'), // 附近企业
  'sy/csbs@2x': tile('violet', 'registered'), // 查商标
  'sy/czl@2x': tile('amber', 'bulb'), // 查专利
  'sy/csb@2x': tile('teal', 'copyright'), // 查版权
  'sy/cwz@2x': tile('blue', 'world'), // 查网站
  'sy/sfdsj@2x': tile('blue', 'scale'), // 司法大数据
  'sy/sxbzxr@2x': tile('risk', 'user-x'), // 失信被执行人
  'sy/bzxr@2x': tile('risk', 'user-exclamation'), // 被执行人
  'sy/sscx@2x': tile('violet', 'file-search'), // 诉讼查询
  'sy/sfpm@2x': tile('amber', 'gavel'), // 司法拍卖
  'sy/ktgg@2x': tile('teal', 'calendar-event'), // 开庭公告
  'sy/zbanj@2x': tile('slate', 'archive'), // 终本案件
  'sy/xydsj@2x': tile('blue', 'shield-check'), // 信用大数据
  'sy/xzcf@2x': tile('amber', 'file-alert'), // 行政处罚
  'sy/hbcf@2x': tile('green', 'leaf'), // 环保处罚
  'sy/yzwf@2x': tile('risk', 'alert-octagon'), // 严重违法
  'sy/jyyc@2x': tile('amber', 'alert-triangle'), // 经营异常
  'sy/qsgg@2x': tile('violet', 'receipt-tax'), // 欠税公告
  'sy/sswf@2x': tile('risk', 'receipt-off'), // 税收违法
  'sy/hmd@2x': tile('slate', 'ban'), // 黑名单
  'sy/kjxqy@2x': tile('blue', 'cpu'), // 科技型企业
  'sy/pxjg@2x': tile('amber', 'school'), // 培训机构
  'sy/yljg@2x': tile('green', 'first-aid-kit'), // 医疗机构
  'sy/xhxx@2x': tile('violet', 'users'), // 协会信息
  'sy/jzqy@2x': tile('teal', 'crane'), // 建筑企业
  'sy/ctsjk@2x': tile('violet', 'rocket'), // 创投数据库
  'sy/vqrcrm@2x': tile('blue', 'address-book'), // VeqoraCRM
  'sy/fptt@2x': tile('green', 'file-invoice'), // 发票抬头
  'sy/cll@2x': tile('risk', 'coin-yuan'), // 查老赖
  'sy/all@2x': tile('slate', 'layout-grid'), // 全部
  'detail/charts/chart1': tile('blue', 'topology-star-3'), // 企业图谱
  'detail/charts/chart2': tile('green', 'sitemap'), // 股权结构图
  'detail/charts/chart3': tile('violet', 'hierarchy-3'), // 股权穿透图
  'detail/charts/chart4': tile('amber', 'user-star'), // 实际控制人
  'detail/charts/chart5': tile('teal', 'diamond'), // 企业受益股东
  'detail/charts/chart6': tile('blue', 'chart-pie'), // 企业股权分布

  'sy/sy': icon(88, 'grey', 'home'),
  'sy/sy_a': icon(88, 'blue', 'home-filled'),
  'sy/dt': icon(88, 'grey', 'bell'),
  'sy/dt_a': icon(88, 'blue', 'bell-filled'),
  'sy/my': icon(88, 'grey', 'user'),
  'sy/my_a': icon(88, 'blue', 'user-filled'),
  'sy/chekgd@2x': icon(72, 'grey', 'dots'),
  'sy/chekedit@2x': icon(72, 'blue', 'edit'),
  'login/wxz': icon(60, 'grey', 'circle', '2 2 20 20'),
  'login/xz': icon(60, 'blue', 'circle-check-filled', '2 2 20 20'),
  'my/xl': icon(51, 'grey', 'chevron-down', '5 7.5 14 9'),
  'my/dian': icon(30, 'risk', 'circle-filled', '2 2 20 20'),
  'my/card/px': icon(60, 'ink', 'sort-descending'),

  'sy/shanj@2x': drawing('remove'),
  'sy/zengj@2x': drawing('add'),
  'login/logo': drawing('logo'),
  'my/newMy/monitorSet1': drawing('monitorInGroup'),
  'my/newMy/monitorSet2': drawing('monitorAtOnce'),
  'my/photo': drawing('person'),
  default: drawing('default'),
  'judicial/code': qrCode('Veqora'),
  'basic/nodata': drawing('emptyBox'),
  '../xxx': drawing('cross'),
}

/** The pictures in `server/web/pictures/imgs`. The sample API serves them at `/web/imgs/`. */
export const served = {
  ...dimensionIcons,
  'basic/nullrepresentate': drawing('emptyBox'),
  'allserve/blanktext@2x': drawing('emptyBox'),
  'allserve/xydsj1': tile('blue', 'file-invoice'),
  'my/feedback/fkzwsj': drawing('nothingFound'),
  'sy/zwsj': drawing('nothingFound'),
  'sy/jkanli': drawing('dynamicsFeed'),
  'detail/icon/xqgth': icon(64, 'pale', 'info-circle', '2 2 20 20'),
  'my/card/tx': drawing('person'),
  'my/card/bcz': drawing('emptyBox'),
  'my/mpj': drawing('businessCard'),
  'my/connections/rmmp': drawing('businessCard'),
  'my/connections/zwsj': drawing('nothingFound'),
  'my/newMy/bg01': drawing('cardGround'),
  'my/newMy/sz': icon(72, 'ink', 'settings'),
  'my/newMy/hy': drawing('crown'),
  'my/newMy/xk': drawing('diamond'),
}
