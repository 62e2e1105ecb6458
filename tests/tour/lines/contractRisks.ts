/*
 * Lists the tour's visits to the contract risk tabs and to the list and detail pages behind them.
 * List pages need just an enterprise, so `list` builds their queries at once. Detail pages need a
 * row that a list would hand over, so their queries are functions that ask the API for its first
 * row.
 */
import { notable, type Enterprise } from '../../../server/data/enterprises.ts'
import { bank, bare, firstRow, full, line } from '../line'

const tab = 'pagesOperate/operateRisk/operateRisk?sel='
const { debtor } = notable()
/**
 * The name completes the path: 'CompeteList' asks `getRiskCompeteList`.
 */
const row = (service: string, fields?: object) => firstRow(`/vqr/api/v1/datalist/getRisk${service}`, fields)

/**
 * The count must start with 1 to 9, so 共12条违约案件信息 matches and 共0条违约案件信息 does not. That makes an
 * empty list fail the visit. `debtor` replaces `full` for the one list that names it.
 */
const list = (page: string, counts: string, { pid, name, logo }: Enterprise = full) =>
  line(`pagesOperate/${page}`, { query: { pid, entName: name, logo }, shows: new RegExp(`共[1-9]\\d*条${counts}信息`) })

const cases = (page: string, service: string, fields?: object, more?: object) =>
  line(`pagesOperate/${page}`, {
    // `more` is spread after `item`, so it can add a field such as `title`; when it is left out,
    // nothing is added.
    query: async () => ({ item: await row(service, fields), ...more }),
    shows: [/共\d+条案件信息/, '案件身份'],
  })

/**
 * The page takes the `pid` of the related party from the row, not that of `full`, together with
 * the row itself.
 */
async function relatedParty() {
  const item = await row('NoPromReleList')
  return { pid: item.pid, item }
}

/**
 * Here the partner's id is in `cooperaPid`, and the page expects it as `id`.
 */
async function disputedPartner() {
  const item = await row('CooperaPartnerList')
  return { id: item.cooperaPid, item, imgUrl: item.imgUrl }
}

// prettier-ignore
export default [
  line(`${tab}0`, { shows: [/违约次数：\d+/, '查看更多违约案件', '查看更多疑似案件'] }),
  line(`${tab}0`, { as: 'bank', about: bank, shows: ['违约次数：10000', '查看更多违约案件'] }),
  line(`${tab}0`, { taps: ['按合作方'], shows: '查看更多合作方' }),
  line(`${tab}0`, { taps: ['关联方合同违约'], shows: [/关联方共\d+个/, '投资比例'] }),
  line(`${tab}1`, { shows: [/共\d+条竞争风险信息/, /查看\d+个竞争对手/, '该企业因为'] }),
  line(`${tab}1`, { as: 'bare', about: bare, shows: ['共0条竞争风险信息', '暂无数据'] }),
  line(`${tab}2`, { shows: [/合作纠纷\d+/, /合作方\d+/, '查看更多被起诉供应商信息'] }),
  line(`${tab}2`, { taps: [/^合作方/], shows: [/共\d+条合作方信息/, '次合作纠纷', '参保人数'] }),
  line('pagesOperate/contractDefault/contractDefault', { query: relatedParty, shows: [/违约次数：\d+/, '未履行金额'] }),
  list('defaultCase/defaultCase', '违约案件'),
  list('suspectedDefault/suspectedDefault', '疑似违约'),
  list('partner/partner', '合作方'),
  list('sueOther/sueOther', '起诉他人'),
  list('quiltSueOther/quiltSueOther', '被他人起诉'),
  list('cooperate/supplier', '起诉供应商'),
  list('cooperate/quitSupplier', '被供应商起诉'),
  list('cooperate/custom', '起诉客户'),
  list('cooperate/quitCustom', '被客户起诉', debtor),
  cases('partnerDetails/partnerDetails', 'NoPromisePartnerList'),
  cases('sueOther/sueOtherInfo', 'CompeteList', { partyTypeCode: 1 }),
  cases('quiltSueOther/quiltSueOtherInfo', 'CompeteList', { partyTypeCode: 2 }),
  cases('cooperate/cooperateDetails', 'CooperaList', { partyTypeCode: 1, cooperationIdentity: 2 }, { title: '起诉客户' }),
  line('pagesOperate/disputeDetails/disputeDetails', { query: disputedPartner, shows: [/共\d+条合作纠纷/, '案件身份'] }),
]
