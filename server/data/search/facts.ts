import { telephonesOf, emailsOf, websiteOf } from '../profile/contacts.ts'
import { Dice } from '../dice.ts'
import { countOf } from '../dimensions.ts'
import type { Enterprise } from '../enterprises.ts'
import { hasFact } from '../records.ts'
import { hasTag } from '../profile/tags.ts'

/**
 * Each filter finds the enterprises that have records of a certain kind. The key is the filter's code in the request,
 * the value is the kind of record.
 */
// prettier-ignore
const dimensions: Record<string, string> = {
  entAlter: '变更记录', taxQualificationType: '纳税人资质', buddingStatus: '招投标', recruit: '招聘', foreignTradeDealers: '进出口信用',
  markNameStatus: '商标信息', patentNameStatus: '专利信息', internationalMonopoly: '国际专利', copyrightSoftware: '软件著作权', copyrightWorks: '作品著作权',
  applet: '小程序', wechat: '微信公众号', app: 'APP', weibo: '微博', stdInfo: '标准信息', filingWeb: '备案网站',
  dishonest: '失信被执行人', refereeDoc: '裁判文书', penalty: '行政处罚', clearance: '清算信息', mort: '动产抵押', indbus: '经营异常',
  assist: '股权冻结', enforceEntity: '被执行人', limitHighEntity: '限制高消费',
}

const others: Record<string, (enterprise: Enterprise) => boolean> = {
  contactNumber: enterprise => telephonesOf(enterprise).length > 0,
  isPhone: enterprise => telephonesOf(enterprise).some(({ mobile }) => mobile),
  isTel: enterprise => telephonesOf(enterprise).some(({ mobile }) => !mobile),
  isEmail: enterprise => emailsOf(enterprise).length > 0,
  nullNumber: enterprise => telephonesOf(enterprise).length > 0 && hasFact(enterprise, 'nullNumber'),
  // The filter is for enterprises whose telephone number doesn't belong to a bookkeeping agent.
  isAccountingAgent: enterprise => !telephonesOf(enterprise).some(({ shared }) => shared),
  isRecCap: ({ paidIn }) => paidIn > 0,
  highTechEnterprises: enterprise => hasTag(enterprise, '高新技术企业'),
  microEnterprise: enterprise => hasTag(enterprise, '小微企业'),
  taxRating: enterprise => hasTag(enterprise, 'A级纳税人'),
  officialWeb: enterprise => !!websiteOf(enterprise),
  officialWebStatus: enterprise => !!websiteOf(enterprise) && countOf(enterprise, '备案网站') > 0,
}

/**
 * Whether an enterprise meets a yes-or-no condition of the search. Example: the `key` "officialWeb" means that the
 * enterprise has a website.
 */
export const isFact = (enterprise: Enterprise, key: string) =>
  key in dimensions ? countOf(enterprise, dimensions[key]) > 0 : !!others[key]?.(enterprise)

// prettier-ignore
export const scienceKinds = [
  { code: '1', name: '高新技术企业' }, { code: '2', name: '科技型中小企业' }, { code: '3', name: '专精特新中小企业' }, { code: '4', name: '民营科技企业' },
  { code: '5', name: '省级技术创新中心' }, { code: '6', name: '瞪羚企业' }, { code: '7', name: '众创空间' }, { code: '8', name: '独角兽企业' },
  { code: '9', name: '专精特新“小巨人”企业' }, { code: '10', name: '制造业单项冠军' }, { code: '11', name: '雏鹰企业' }, { code: '12', name: '创新型中小企业' },
  { code: '14', name: '科技企业孵化器' }, { code: '15', name: '技术先进型服务企业' }, { code: '22', name: '企业重点实验室' }, { code: '28', name: '其他科技企业' },
]

/** The kinds of an enterprise's patents: 1 published invention, 2 granted invention, 3 utility model, 4 design. */
export const patentKindsOf = (enterprise: Enterprise) =>
  new Dice('patent kinds', enterprise.number).some([1, 2, 3, 4], Math.min(3, countOf(enterprise, '专利信息')))
