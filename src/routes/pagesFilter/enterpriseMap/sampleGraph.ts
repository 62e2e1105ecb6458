// An invented group of enterprises, to show what a relation graph looks like.
import { palette, type RelationGraphData } from '../components/charts/relations/relations'

/**
 * The id of the enterprise in the middle of the group. `idOf` puts it on the node and on both ends
 * of links, so they keep matching.
 */
export const centreId = '7c1e52a4-93b8-4d06-a5f1-2e6b0c8d4f37'

const centre = '杭州青岚控股有限公司'

// prettier-ignore
const enterprises: [name: string, investors: string[], posts: Record<string, string>][] = [
  [centre, ['沈知远', '顾晚晴', '宁波望潮投资合伙企业'], { 沈知远: '董事长', 陆一舟: '监事' }],
  ['宁波望潮投资合伙企业', ['温如松', '许清和'], { 温如松: '' }],
  ['杭州青岚软件有限公司', [centre, '程以宁'], { 程以宁: '总经理', 叶书瑶: '监事' }],
  ['苏州青岚智能装备制造有限公司', [centre], { 江叙白: '执行董事' }],
  ['上海青岚贸易有限公司', [centre, '唐映雪'], { 顾晚晴: '董事' }],
  ['青岚物流', [centre], { 孟长川: '经理' }],
  ['成都栖云数据有限公司', ['杭州青岚软件有限公司', '罗景行'], { 罗景行: '总经理' }],
  ['武汉知微科技有限公司', ['杭州青岚软件有限公司'], { 夏语冰: '' }],
  ['无锡砺石精工有限公司', ['苏州青岚智能装备制造有限公司', '韩立秋'], { 江叙白: '董事' }],
  ['厦门远帆商行', ['上海青岚贸易有限公司'], { 林听澜: '经理' }],
  ['嘉兴通渠仓储有限公司', ['青岚物流', '宋怀瑾'], { 孟长川: '监事' }],
  ['绍兴稻香农业有限公司', ['沈知远'], { 方念初: '执行董事' }],
  ['杭州晚晴文化有限公司', ['顾晚晴'], { 白芷: '监事' }],
]

/**
 * Names other than the centre's serve as ids themselves, so two people with the same name would
 * become one node.
 */
const idOf = (name: string) => (name === centre ? centreId : name)
/**
 * The set gives a name one node, however many rows mention it: 沈知远 invests in two enterprises and
 * chairs one.
 */
const names = new Set(enterprises.flatMap(([name, investors, posts]) => [name, ...investors, ...Object.keys(posts)]))

/**
 * A name counts as a person unless a row begins with it. An enterprise that only invests therefore
 * needs a row of its own, as 宁波望潮投资合伙企业 has.
 */
export const sampleGraph: RelationGraphData = {
  nodes: [...names].map(name => ({ id: idOf(name), name, isPerson: !enterprises.some(([other]) => other === name) })),
  links: enterprises.flatMap(([name, investors, posts]) => {
    const link = (from: string, label: string, color: string) => ({
      sourceId: idOf(from),
      targetId: idOf(name),
      label,
      color,
    })
    // Investing and holding a post give separate links. 温如松 gets two to the same enterprise: 投资,
    // and 任职 because his post is empty.
    return [
      ...investors.map(investor => link(investor, '投资', palette.person)),
      ...Object.entries(posts).map(([person, post]) => link(person, post || '任职', palette.enterprise)),
    ]
  }),
}
