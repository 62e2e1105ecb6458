/*
 * Lists the tour's pages on an enterprise's business: first the numbered tabs, then the pages of
 * single records. A tab needs just its number, whereas a record's page needs an id, which
 * `firstOf` and `rivalIn` fetch from the sample API when the tour opens the page.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { answer, bank, firstRow, full, line } from '../line'

/**
 * Ends with "sel=", so the number follows directly. `6&selIndex=1` is tab 6 with its history, for
 * which `cellOf` prefers the cell of the history group.
 */
const tab = 'pagesBussiness/bussinessInfo/bussinessInfo?sel='
const page = (name: string) => `pagesBussiness/${name}/${name}`
const info = '/vqr/manage/info/'
const { debtor } = notable()

/**
 * `field` is both the key that is read from the first row and the name of the parameter. With
 * `certNo`, the query becomes the row's `certNo` and the `pid` of `full`.
 */
const firstOf =
  (service: string, field = 'id') =>
  async () => ({
    [field]: (await firstRow(info + service))[field],
    pid: full.pid,
  })

/**
 * The same number goes into `type` in the address, so the page shows a competitor of the matching
 * kind. `firstRow` can't be used, because this answer keeps its list inside `bos`.
 */
const rivalIn = (statType: number) => async () => {
  const { bos } = await answer('POST', `${info}selectCompetitorStatsList`, { statType })
  return { id: bos.list[0].competitorPid }
}

// prettier-ignore
export default [
  line(`${tab}0`, { shows: [/共\d+条纳税人资质信息/, '主管税务机关'] }),
  line(`${tab}1`, { shows: [/共\d+条抽查检查信息/, '检查实施机关'] }),
  line(`${tab}2`, { shows: [/共\d+条游戏审批信息/, 'ISBN'] }),
  line(`${tab}3`, { shows: [/共\d+条债券明细/, '债券代码'] }),
  line(`${tab}4`, { shows: [/共\d+条竞争对手信息/, '有竞争纠纷案件', /查看\d+个竞争风险/] }),
  line(`${tab}5`, { shows: ['杭州海关', '关缉违字'] }),
  line(`${tab}6`, { shows: [/共\d+条行政许可信息/, '许可机关'] }),
  line(`${tab}6&selIndex=1`, { shows: [/共\d+条历史行政许可信息/, '许可机关'] }),
  line(`${tab}7`, { shows: [/共\d+个经营商品信息/, '净含量'] }),
  line(`${tab}8`, { shows: [/共\d+条电信许可信息/, '覆盖范围'] }),
  line(`${tab}9`, { shows: [/共\d+条供应商信息/, '查看全部采购数据'] }),
  line(`${tab}10`, { shows: [/共\d+条客户信息/, '查看全部交易数据'] }),
  line(`${tab}11`, { shows: [/共\d+条双随机抽查信息/, '任务编号'] }),
  line(`${tab}12`, { shows: [/共\d+条信用评价信息/, '评价年度'] }),
  line(`${tab}13`, { shows: [/共\d+个资质证书信息/, '证书编号'] }),
  line(`${tab}14`, { shows: [/共\d+条招投标信息/, '中标单位'] }),
  line(`${tab}14`, { as: 'bank', about: bank, shows: '共10000条招投标信息' }),
  line(page('spotCheck'), { query: firstOf('selectRandomCheckList'), shows: '抽查计划' }),
  line(page('administratelicense'), { query: firstOf('selectPermissionList'), shows: '数据来源单位工商' }),
  line(page('telLicense'), { query: firstOf('selectTelecomCertList', 'certNo'), shows: '21 第二十一类' }),
  line(page('qualificateCertificate'), { query: firstOf('selectCertInfoList'), shows: 'CNCA-R' }),
  line(page('tenderBidd'), { query: firstOf('selectBuddingList', 'projectId'), shows: '二、标的信息' }),
  line(page('bondInfo'), { query: firstOf('selectBondList'), shows: '每年付息一次' }),
  line(page('allProcure'), { query: { cooperateEntPid: debtor.pid }, shows: '采购占比' }),
  line(page('allTransaction'), { query: { id: debtor.pid }, shows: '销售占比' }),
  line(`${page('competitor')}?type=1`, { query: rivalIn(1), shows: '最新案件进展' }),
  line(`${page('competitor')}?type=2`, { query: rivalIn(2), shows: '招标/采购单位' }),
  line(`${page('competitor')}?type=3`, { query: rivalIn(3), shows: '示例产品' }),
  line(`${page('competitor')}?type=4`, { query: rivalIn(4), shows: '发证机构' }),
]
