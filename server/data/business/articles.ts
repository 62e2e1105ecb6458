/*
 * Writes the body of a news article for a report that `news.ts` has found. `paragraphsOf` composes
 * the plain text, and `articleOf` turns it into HTML and measures it. The dice are made from the
 * report's id, and `isOdd` picks out the reports that need an unusual length or illustrations.
 */
import { paragraphs, table } from '../../html.ts'
import { Dice } from '../dice.ts'
import { notable } from '../enterprises.ts'
import { oddReports, type reportOf } from './news.ts'

/**
 * Excludes a missing report, so callers must handle that case before they ask for an article.
 */
type Found = NonNullable<ReturnType<typeof reportOf>>

const passages = [
  '公司有关负责人在接受采访时表示，目前各项业务均按计划推进，后续进展将通过官方渠道及时对外公布，也欢迎客户与合作伙伴持续监督。',
  '业内人士分析认为，随着市场需求逐步分化，企业之间的竞争正在从规模转向效率，能否稳定交付、控制成本，将决定下一阶段的行业格局。',
  '记者走访了解到，多家上下游企业已注意到这一消息。一位长期合作的供应商表示，双方的订单与结算目前一切照常，暂时没有调整合作的打算。',
  '公开资料显示，该公司近年来持续加大在研发和人才方面的投入，并先后在多个城市设立服务网点，客户覆盖制造、零售和公共服务等领域。',
  '有专家提醒，单一事件对企业经营的影响仍需结合财务状况、履约记录等信息综合判断，不宜过度解读。',
]

const quarters = ['第一季度', '第二季度', '第三季度', '第四季度']
const columns = ['营业收入', '营业成本', '研发投入', '净利润', '经营现金流', '应收账款', '合同负债', '在手订单']

/** HTML for an article: a picture, a table that is wider than a phone, and scripts that must never run. */
const illustrations = (dice: Dice) =>
  `<p><img src="/web/banner/经营数据.svg" alt="经营数据"></p>` +
  table([['万元', ...columns], ...quarters.map(name => [name, ...columns.map(() => String(dice.whole(900, 90000)))])]) +
  '<script>window.articleScript = true</script><img src="/web/missing/chart.png" onerror="window.articleScript = true">'

/**
 * Compares the enterprise by identity, so an equal copy of it wouldn't match.
 */
export const isOdd = ({ enterprise, number }: Found, kind: keyof typeof oddReports) =>
  enterprise === notable().full && number === oddReports[kind]

/** The paragraphs of a news article. The first paragraph sums the article up. */
export function paragraphsOf(report: Found) {
  const { id, enterprise, source, newsTime, title } = report
  const dice = new Dice(`article ${id}`)
  const length = isOdd(report, 'long') ? 30 : dice.pick([1, 2, 3, 4, 24])
  // The full name replaces the brand, which the title must therefore start with. The passages
  // rotate from the report's number: number 3 takes passages 3, 4, 0, 1 and so on.
  return [
    `${source}${newsTime}讯，${enterprise.name}${title.slice(enterprise.brand.length)}。`,
    ...Array.from({ length }, (_, index) => passages[(report.number + index) % passages.length]),
  ]
}

export function articleOf(report: Found) {
  // The lead is split off so that the illustrations can go between it and the rest.
  const [lead, ...rest] = paragraphsOf(report)
  const extra = isOdd(report, 'illustrated') ? illustrations(new Dice(report.id)) : ''
  // Counts the plain text only, without tags or illustrations. 400 characters give a `readTime` of
  // 1, and 401 give 2.
  const newsNum = [lead, ...rest].join('').length
  return { newsText: paragraphs(lead) + extra + paragraphs(...rest), newsNum, readTime: Math.ceil(newsNum / 400) }
}
