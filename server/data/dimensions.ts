import { competitorsOf } from './business/competitors.ts'
import { tradesWith } from './business/trade.ts'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { financingCount } from './business/financing.ts'
import { competingWith, productsOf } from './business/products.ts'
import { corePeopleOf } from './development/corePeople.ts'
import { honourCount } from './development/honours.ts'
import { rankingsOf } from './development/rankings.ts'
import { exhibitionsOf } from './commerce/exhibitions.ts'
import { branchesOf, type Enterprise } from './enterprises.ts'
import { reportYearsOf } from './registers/annualReports.ts'
import { formerValuesOf } from './registers/changes.ts'
import { controlledBy, heldIndirectlyBy } from './registers/holdings.ts'
import { accountCount } from './profile/officialAccounts.ts'
import { formerPostsOf, postsOf } from './people.ts'
import { recordCount } from './records.ts'
import { heldTogether, reachedTogether } from './registers/relations.ts'
import { casesOf } from './risks/cases.ts'
import { bankruptciesOf, labourNoticesOf } from './risks/caseViews.ts'
import { competitionDisputesOf, defaultsOf, tradeDisputesOf } from './risks/disputes.ts'
import { recordsOf, sampleKinds } from './risks/riskRecords.ts'
import { relationsOf } from './risks/riskRelations.ts'
import { stockPledgeCount } from './risks/stockPledges.ts'
import { beneficiariesOf, controllersOf, formerSharesOf, sharesHeldBy, sharesOf } from './shares.ts'

// The grid on an enterprise's page. Each line has a group's id, code and name, and the names of its cells (kinds of
// record). The ids of the cells follow the group's id: 工商信息 is 101, 法定代表人 is 102. A number before a name sets the id:
// 经营异常 is 304, and the next cell, 严重违法, is 305.
const table = `
100 base 基本信息: 工商信息 法定代表人 实际控制人 最终受益人 创始团队 企业年报 股东信息 主要人员 对外投资 变更记录 工商自主公示 分支机构 招聘 协同股东 控制企业 间接持股企业 疑似关系
200 susong 法律诉讼: 司法案件 失信被执行人 被执行人 风险关系 限制高消费 终本案件 裁判文书 立案信息 开庭公告 法院公告 送达公告 破产重整 股权冻结 司法拍卖
300 fengxian 经营风险: 合同违约 303竞争风险 302合作风险 308行政处罚 304经营异常 严重违法 321欠税公告 310税收违法 306股权出质 股权质押 311动产抵押 317简易注销 312清算信息 劳动仲裁
400 run 经营信息: 招投标 资质证书 招聘 竞争对手 进出口信用 信用评价 土地信息 店铺信息 债券信息 411行政许可 410抽查检查 412经营商品 电信许可 供应商 客户 双随机抽查 纳税人资质 游戏审批
500 report 企业发展: 502融资信息 501核心人员 503企业业务 竞品信息 上榜榜单 荣誉资质 企业公告 企业年报 网络推广 514新闻舆情
600 assets 知识产权: 商标信息 专利信息 国际专利 作品著作权 软件著作权 备案网站 标准信息 APP 小程序 微信公众号 微博 616知识产权出质 网店信息 参展信息 rozo
700 hangye 行业信息: 从业人员 建筑企业信用 建筑信息
800 history 历史信息: 历史工商信息 历史股东 历史主要人员 历史对外投资 历史法定代表人 历史股权冻结 历史送达公告 历史法院公告 历史开庭公告 历史立案信息 历史终本案件 历史裁判文书 历史限制高消费 历史失信被执行人 历史被执行人 历史行政处罚 历史经营异常 历史严重违法 历史股权出质 历史欠税公告 历史动产抵押 历史行政许可 历史荣誉资质 历史知识产权出质 历史备案网站 历史专利信息 历史商标信息
900 atlas Veqo图谱: 股权穿透图 企业关系图`

const groups = table
  .trim()
  .split('\n')
  .map(line => {
    const [, id, pos, name, cells] = /^(\d+) (\w+) (.+): (.+)$/.exec(line)!
    let last = +id
    const children = cells.split(' ').map(cell => {
      const [, number, name] = /^(\d*)(.+)$/.exec(cell)!
      return { id: (last = +number || last + 1), name }
    })
    return { id: +id, pos, name, children }
  })

export { groups as dimensionGroups }

export const dimension = (pos: string, name: string) =>
  groups.find(group => group.pos === pos)!.children.find(cell => cell.name === name)!

/**
 * The names of the kinds of past record. "历史破产重整" (past bankruptcies) is added here, because an enterprise's page has
 * no cell for it.
 */
const history = new Set(groups.find(({ pos }) => pos === 'history')!.children.map(({ name }) => name)).add(
  '历史破产重整',
)

/** For each kind of risk record, a function that counts an enterprise's records. Past kinds begin with "历史". */
const riskCounts = sampleKinds.flatMap(kind => [
  [recordKinds[kind].name, (enterprise: Enterprise) => recordsOf(enterprise, kind).length],
  [`历史${recordKinds[kind].name}`, (enterprise: Enterprise) => recordsOf(enterprise, kind, true).length],
])

/** How to count the records of each kind. Kinds that are missing here are counted by `recordCount`. */
const counts: Record<string, (enterprise: Enterprise) => number> = {
  工商信息: () => 1,
  法定代表人: () => 1,
  企业年报: enterprise => reportYearsOf(enterprise).length,
  股东信息: enterprise => sharesOf(enterprise).length,
  主要人员: enterprise => postsOf(enterprise).length,
  对外投资: enterprise => sharesHeldBy(enterprise).length,
  工商自主公示: enterprise => sharesOf(enterprise).length,
  实际控制人: enterprise => controllersOf(enterprise).length,
  分支机构: enterprise => branchesOf(enterprise).length,
  协同股东: enterprise => heldTogether(enterprise).length,
  疑似关系: enterprise => reachedTogether(enterprise).length,
  控制企业: enterprise => controlledBy(enterprise).length,
  间接持股企业: enterprise => heldIndirectlyBy(enterprise).length,
  微信公众号: enterprise => accountCount(enterprise),
  最终受益人: enterprise => beneficiariesOf(enterprise).length,
  历史工商信息: enterprise => formerValuesOf(enterprise).flatMap(({ changes }) => changes).length,
  历史股东: enterprise => formerSharesOf(enterprise).length,
  历史主要人员: enterprise => formerPostsOf(enterprise).length,
  历史法定代表人: enterprise => Math.min(1, formerPostsOf(enterprise).length),
  融资信息: financingCount,
  核心人员: enterprise => corePeopleOf(enterprise).length,
  企业业务: enterprise => productsOf(enterprise).length,
  竞品信息: enterprise => competingWith(enterprise).length,
  上榜榜单: enterprise => rankingsOf(enterprise).length,
  荣誉资质: enterprise => honourCount(enterprise),
  历史荣誉资质: enterprise => honourCount(enterprise, true),
  进出口信用: enterprise => Math.min(1, recordCount(enterprise, '进出口信用')),
  供应商: enterprise => tradesWith(enterprise, 1).length,
  客户: enterprise => tradesWith(enterprise, 2).length,
  竞争对手: enterprise => competitorsOf(enterprise).length,
  司法案件: enterprise => casesOf(enterprise, false).length,
  合同违约: enterprise => defaultsOf(enterprise).length,
  竞争风险: enterprise => competitionDisputesOf(enterprise).length,
  合作风险: enterprise => tradeDisputesOf(enterprise).length,
  破产重整: enterprise => bankruptciesOf(enterprise).length,
  历史破产重整: enterprise => bankruptciesOf(enterprise, true).length,
  劳动仲裁: enterprise => labourNoticesOf(enterprise).length,
  股权质押: stockPledgeCount,
  参展信息: enterprise => exhibitionsOf(enterprise).length,
  风险关系: enterprise => relationsOf(enterprise).length,
  ...Object.fromEntries(riskCounts),
}

/** How many records of one kind an enterprise has. `name` is the name of the kind, such as "股东信息". */
export const countOf = (enterprise: Enterprise, name: string) =>
  (counts[name] ?? (() => recordCount(enterprise, name)))(enterprise)

/** The grid on an enterprise's page: the kinds of record in their groups, each with its number of records. */
export const dimensionsOf = (enterprise: Enterprise) =>
  groups.map(group => ({
    ...group,
    children: group.children.map(({ id, name }) => {
      const count = countOf(enterprise, name)
      const former = `历史${name === '股东信息' ? '股东' : name}`
      const relCount = history.has(former) ? countOf(enterprise, former) : 0
      return { id, name, count, disable: !count, relCount, tips: relCount ? former : '' }
    }),
  }))
