import type { OutlineName } from '@/data/outlines'
import type { Route } from './routes'

const basic = 'pagesBasic/basicInfo/basicInfo'
const law = 'pagesLaw/lawIndex/lawIndex'
const risk = 'pagesOperate/operateRisk/operateRisk'
const intellect = 'pagesIntelle/eltappsd/eltappsd'
const business = 'pagesBussiness/bussinessInfo/bussinessInfo'
const develop = 'pagesDevelop/developInfo/developInfo'

interface GroupEntry {
  name: string
  colour: string
  /** The page of this group. A kind of record without a page of its own opens the first tab of the group's page. */
  page?: Route
}

/** Dimensions are the kinds of record in an enterprise's profile. These are their groups, by the server's code. */
export const dimensionGroups = {
  base: { name: '基本信息', colour: '#1778FF', page: basic },
  susong: { name: '法律诉讼', colour: '#F53B30', page: law },
  fengxian: { name: '经营风险', colour: '#F53B30', page: risk },
  assets: { name: '知识产权', colour: '#3DBFB1', page: intellect },
  run: { name: '经营信息', colour: '#7686DE', page: business },
  report: { name: '企业发展', colour: '#A3CB43', page: develop },
  hangye: { name: '行业信息', colour: '#96C11D' },
  history: { name: '历史信息', colour: '#F6811C' },
} satisfies Record<string, GroupEntry>

export type GroupCode = keyof typeof dimensionGroups

interface Row {
  name: string
  /** The outline of the dimension's icon. For past records such as "历史被执行人", the default is the outline of "被执行人". */
  icon?: OutlineName
  /** Another dimension, whose icon and colour are used for this one. */
  like?: `${GroupCode}:${string}`
  /** Another dimension, whose icon is used for this one while there are no records. The icon is then grey. */
  grey?: `${GroupCode}:${string}`
  /** The icon's outline is wider than high. */
  wide?: true
  page?: Route
  /** The index of the dimension's tab on `page`. */
  sel?: number
  /**
   * The server's id of the dimension. Most pages get this id from the server. The search results and the risk scan of
   * an enterprise group don't, so they need it here.
   */
  id?: number
}

interface Dimension extends Row {
  group: GroupCode
}

const rows: Record<GroupCode, Row[]> = {
  base: [
    { name: '成员企业', like: 'base:主要人员' },
    { name: '集团人员', icon: 'users-group', grey: 'base:主要人员' },
    { name: '投资方', icon: 'pig-money', grey: 'base:主要人员' },
    { name: '工商信息', icon: 'building', page: basic, sel: 0 },
    { name: '股东信息', icon: 'chart-pie', page: basic, sel: 1 },
    { name: '法定代表人', icon: 'id', page: basic, sel: 15 },
    { name: '主要人员', icon: 'users', page: basic, sel: 2 },
    { name: '对外投资', icon: 'coins', page: basic, sel: 3 },
    { name: '变更记录', icon: 'exchange', page: basic, sel: 4, id: 110 },
    { name: '企业年报', icon: 'report', page: basic, sel: 13 },
    { name: '工商自主公示', icon: 'speakerphone', page: basic, sel: 5 },
    { name: '分支机构', icon: 'sitemap', page: basic, sel: 6 },
    { name: '最终受益人', icon: 'user-heart', page: basic, sel: 7 },
    { name: '实际控制人', icon: 'crown', page: basic, sel: 8 },
    { name: '招聘', icon: 'user-search', page: basic, sel: 14 },
    { name: '关联方认定', icon: 'link' },
    { name: '协同股东', icon: 'heart-handshake', page: basic, sel: 9 },
    { name: '控制企业', icon: 'steering-wheel', page: basic, sel: 10 },
    { name: '间接持股企业', icon: 'affiliate', page: basic, sel: 11 },
    { name: '财务数据', icon: 'chart-bar' },
    { name: '新闻舆情', icon: 'news' },
    { name: '全球关联企业', icon: 'world' },
    { name: '疑似关系', icon: 'zoom-question', page: basic, sel: 12 },
    { name: '同业分析', icon: 'chart-radar' },
    { name: '创始团队', icon: 'flag', page: 'pagesNewDimension/foundTeam/foundTeam' },
    { name: '成长历程', icon: 'stairs-up' },
  ],
  susong: [
    { name: '司法案件', icon: 'gavel', page: law, sel: 12, id: 201 },
    { name: '失信被执行人', icon: 'user-off', page: law, sel: 9, id: 202 },
    { name: '被执行人', icon: 'user-scan', page: law, sel: 10, id: 203 },
    { name: '风险关系', icon: 'topology-star-3', page: law, sel: 11 },
    { name: '限制高消费', icon: 'credit-card-off', page: law, sel: 8, id: 205 },
    { name: '终本案件', icon: 'folder-off', page: law, sel: 6, id: 206 },
    { name: '裁判文书', icon: 'scale', page: law, sel: 7 },
    { name: '立案信息', icon: 'folder-open', page: law, sel: 5 },
    { name: '开庭公告', icon: 'calendar-event', page: law, sel: 3 },
    { name: '法院公告', icon: 'building-bank', page: law, sel: 2 },
    { name: '送达公告', icon: 'send', page: law, sel: 1 },
    { name: '破产重整', icon: 'recycle', page: 'pagesNewDimension/bankReorganization/bankReorganization' },
    { name: '股权冻结', icon: 'snowflake', page: law, sel: 0, id: 213 },
    { name: '司法拍卖', icon: 'home-hand', page: law, sel: 4, id: 214 },
    { name: '询价评估', icon: 'calculator' },
    { name: '诉前调解', icon: 'messages' },
    { name: '限制出境', icon: 'plane-off' },
    { name: '财产悬赏公告', icon: 'moneybag' },
  ],
  fengxian: [
    { name: '合同违约', icon: 'file-broken', page: risk, sel: 0 },
    { name: '竞争风险', icon: 'swords', page: risk, sel: 1 },
    { name: '合作风险', icon: 'unlink', page: risk, sel: 2 },
    { name: '行政处罚', icon: 'hand-stop', page: risk, sel: 3, id: 308 },
    { name: '经营异常', icon: 'alert-triangle', page: risk, sel: 4, id: 304 },
    { name: '严重违法', icon: 'alert-octagon', page: risk, sel: 6, id: 305 },
    { name: '环保处罚', icon: 'leaf' },
    { name: '欠税公告', icon: 'receipt-tax', page: risk, sel: 10, id: 321 },
    { name: '税收违法', icon: 'receipt-off', page: risk, sel: 5, id: 310 },
    { name: '黑名单', icon: 'ban' },
    { name: '担保信息', icon: 'shield-check' },
    { name: '股权出质', icon: 'chart-donut-3', page: risk, sel: 9, id: 306 },
    { name: '股权质押', icon: 'chart-pie-3', page: 'pagesNewDimension/equityPledge/equityPledge' },
    { name: '动产抵押', icon: 'truck', page: risk, sel: 8, id: 311 },
    { name: '土地抵押', icon: 'map-lock' },
    { name: '简易注销', icon: 'eraser', page: risk, sel: 11, id: 317 },
    { name: '注销备案', icon: 'archive' },
    { name: '清算信息', icon: 'abacus', page: risk, sel: 7, id: 312 },
    { name: '劳动仲裁', icon: 'helmet', page: 'pagesNewDimension/laborArbitration/laborArbitration' },
    { name: '政府约谈', icon: 'message-report' },
    { name: '软件违规', icon: 'bug' },
    { name: '未准入境', icon: 'barrier-block' },
    { name: '产品召回', icon: 'truck-return' },
    { name: '公示催告', icon: 'hourglass' },
  ],
  assets: [
    { name: '商标信息', icon: 'registered', page: intellect, sel: 11 },
    { name: '网店信息', icon: 'shopping-cart', page: 'pagesNewDimension/OnlineStoreInfor/OnlineStoreInfor' },
    { name: '参展信息', icon: 'building-pavilion', page: 'pagesNewDimension/exhibitionInfo/exhibitionInfo' },
    { name: '商标文书', icon: 'rubber-stamp' },
    { name: '专利信息', icon: 'bulb', page: intellect, sel: 10 },
    { name: '国际专利', icon: 'world-star', page: intellect, sel: 9 },
    { name: '集成电路布图', icon: 'cpu' },
    { name: '作品著作权', icon: 'copyright', page: intellect, sel: 8 },
    { name: '软件著作权', icon: 'code', page: intellect, sel: 7 },
    { name: '备案网站', icon: 'world-www', page: intellect, sel: 6 },
    { name: '标准信息', icon: 'ruler-measure', page: intellect, sel: 5 },
    { name: 'APP', icon: 'apps', page: intellect, sel: 0 },
    { name: '小程序', icon: 'brand-miniprogram', page: intellect, sel: 1 },
    { name: '微信公众号', icon: 'brand-wechat', page: intellect, sel: 3 },
    { name: '微博', icon: 'brand-weibo', page: intellect, sel: 4 },
    { name: '抖音/快手', icon: 'brand-tiktok' },
    { name: '商业特许经营', icon: 'license' },
    { name: '知识产权出质', icon: 'lock', page: intellect, sel: 2, id: 616 },
    { name: '网店', icon: 'basket', page: 'pagesNewDimension/OnlineStoreInfor/OnlineStoreInfor' },
  ],
  run: [
    { name: '相关公告', icon: 'bell' },
    { name: '政府公告', icon: 'building-arch' },
    { name: '土地转让', icon: 'map-share' },
    { name: '国有土地受让', like: 'run:土地转让' },
    { name: '企业公告', icon: 'volume', grey: 'run:土地转让' },
    { name: '招投标', icon: 'target-arrow', page: business, sel: 14 },
    { name: '资质证书', icon: 'certificate', page: business, sel: 13 },
    { name: '竞争对手', icon: 'chess-knight', page: business, sel: 4 },
    { name: '招聘', icon: 'briefcase', page: basic, sel: 14 },
    { name: '求职背调', icon: 'user-question' },
    { name: '进出口信用', icon: 'ship', page: business, sel: 5 },
    { name: '信用评价', icon: 'thumb-up', page: business, sel: 12 },
    { name: '土地信息', icon: 'map', page: 'pagesNewDimension/landInformation/landInformation' },
    { name: '店铺信息', icon: 'building-store', page: 'pagesNewDimension/storeInformation/storeInformation' },
    { name: '债券信息', icon: 'ticket', page: business, sel: 3 },
    { name: '行政许可', icon: 'rosette-discount-check', page: business, sel: 6 },
    { name: '抽查检查', icon: 'clipboard-check', page: business, sel: 1, id: 410 },
    { name: '产品抽查', icon: 'microscope' },
    { name: '经营商品', icon: 'shopping-bag', page: business, sel: 7 },
    { name: '公募基金', icon: 'chart-candle' },
    { name: '电信许可', icon: 'access-point', wide: true, page: business, sel: 8 },
    { name: '供应商', icon: 'building-factory-2', page: business, sel: 9 },
    { name: '客户', icon: 'address-book', page: business, sel: 10 },
    { name: '广告审查', icon: 'ad-2' },
    { name: '双随机抽查', icon: 'arrows-shuffle', page: business, sel: 11 },
    { name: '纳税人资质', icon: 'receipt-yuan', page: business, sel: 0 },
    { name: '产权交易', icon: 'key' },
    { name: '资产拍卖', icon: 'hammer' },
    { name: '附近企业', icon: 'map-pin' },
    { name: '企业评分', icon: 'gauge' },
    { name: '同业分析', icon: 'chart-dots' },
    { name: '食品安全', icon: 'apple' },
    { name: '假冒化妆品', icon: 'perfume' },
    { name: '上榜榜单', like: 'report:上榜榜单' },
    { name: '荣誉', like: 'report:荣誉资质' },
    { name: '游戏审批', icon: 'device-gamepad-2', page: business, sel: 2 },
    { name: '旗下商品', icon: 'packages' },
    { name: '店铺', icon: 'door', page: 'pagesNewDimension/storeInformation/storeInformation' },
  ],
  report: [
    { name: '产品服务', icon: 'box' },
    { name: '企业年报', icon: 'report-analytics', grey: 'base:企业年报', page: basic, sel: 13 },
    { name: '融资信息', icon: 'cash', page: develop, sel: 7, id: 502 },
    { name: '核心人员', icon: 'user-star', page: develop, sel: 6 },
    { name: '企业业务', icon: 'puzzle', page: develop, sel: 5 },
    { name: '竞品信息', icon: 'layers-difference', page: develop, sel: 4 },
    { name: '上榜榜单', icon: 'trophy', page: develop, sel: 3 },
    { name: '荣誉资质', icon: 'award', page: develop, sel: 0 },
    { name: '投资机构', icon: 'coin-yuan' },
    { name: '私募基金', icon: 'wallet' },
    { name: '私募基金管理', icon: 'vault' },
    { name: '科技成果', icon: 'atom' },
    { name: '相关公告', like: 'run:相关公告' },
    { name: '政府公告', like: 'run:政府公告' },
    { name: '政府奖励项目', icon: 'gift' },
    { name: '企业公告', icon: 'clipboard-text', page: develop, sel: 2 },
    { name: '新闻舆情', icon: 'article', grey: 'base:新闻舆情', page: develop, sel: 1 },
    { name: '创始团队', icon: 'rocket' },
    { name: '品牌', icon: 'tag' },
    { name: '网络推广', icon: 'ad', page: 'pagesNewDimension/onlinePromotion/onlinePromotion' },
  ],
  hangye: [
    { name: '从业人员', icon: 'id-badge', page: 'pagesNewDimension/employees/employees' },
    { name: '建筑企业信用', icon: 'shield-star', page: 'pagesNewDimension/buildCredit/buildCredit' },
    { name: '建筑信息', icon: 'crane', page: 'pagesNewDimension/buildInfor/buildInfor' },
  ],
  history: [
    { name: '历史工商信息', page: basic, sel: 0 },
    { name: '历史法定代表人', page: basic, sel: 15 },
    { name: '历史对外投资', page: basic, sel: 3 },
    { name: '历史股东', icon: 'chart-pie', page: basic, sel: 1 },
    { name: '历史股东镜像', icon: 'flip-vertical' },
    { name: '历史主要人员', page: basic, sel: 2 },
    { name: '历史经营异常', page: risk, sel: 4 },
    { name: '历史环保处罚' },
    { name: '历史严重违法', page: risk, sel: 6 },
    { name: '历史欠税公告', page: risk, sel: 10 },
    { name: '历史失信被执行人', page: law, sel: 9 },
    { name: '历史被执行人', page: law, sel: 10 },
    { name: '历史终本案件', page: law, sel: 6 },
    { name: '历史限制高消费', page: law, sel: 8 },
    { name: '历史破产重整' },
    { name: '历史诉前调解' },
    { name: '历史立案信息', page: law, sel: 5 },
    { name: '历史法院公告', page: law, sel: 2 },
    { name: '历史送达公告', page: law, sel: 1 },
    { name: '历史裁判文书', page: law, sel: 7 },
    { name: '历史行政处罚', page: risk, sel: 3 },
    { name: '历史动产抵押', page: risk, sel: 8 },
    { name: '历史土地抵押' },
    { name: '历史开庭公告', like: 'susong:开庭公告', page: law, sel: 3 },
    { name: '历史行政许可', page: business, sel: 6 },
    { name: '历史抽查检查', page: business, sel: 1 },
    { name: '历史股权出质', page: risk, sel: 9 },
    { name: '历史股权冻结', page: law, sel: 0 },
    { name: '历史知识产权出质', page: intellect, sel: 2 },
    { name: '历史商标信息', page: intellect, sel: 11 },
    { name: '历史专利信息', page: intellect, sel: 10 },
    { name: '历史荣誉资质', page: develop, sel: 0 },
    { name: '历史备案网站', page: intellect, sel: 6 },
    { name: '历史双随机抽查', page: business, sel: 11 },
  ],
}

const codes = Object.keys(dimensionGroups) as GroupCode[]

export const dimensions: Dimension[] = codes.flatMap(group => rows[group].map(row => ({ ...row, group })))

const byKey = new Map(dimensions.map(dimension => [`${dimension.group}:${dimension.name}`, dimension]))

export const findGroup = (group: string) => codes.find(code => code === group || dimensionGroups[code].name === group)

export const findDimension = (group: string, name: string) => byKey.get(`${findGroup(group)}:${name}`)

export interface DimensionPage {
  page: Route
  query: { sel?: number; selIndex?: number }
}

/**
 * The page that shows the records of a dimension, such as "股东信息". A dimension without a page opens the first tab of its
 * group's page. `group` is the group's code or name.
 */
export function findDimensionPage(group: string, name: string): DimensionPage | undefined {
  const code = findGroup(group)
  if (!code) return undefined
  const { page, sel } = findDimension(code, name) ?? {}
  if (page) return { page, query: code === 'history' ? { sel, selIndex: 1 } : { sel } }
  const { page: firstTab }: GroupEntry = dimensionGroups[code]
  return firstTab ? { page: firstTab, query: { sel: 0 } } : undefined
}
