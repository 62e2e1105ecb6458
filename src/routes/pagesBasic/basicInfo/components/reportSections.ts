import { openWebsite } from '@/common/taps/website'
import type { Fields } from '@/components/records/fields'
import { figure, orZero, type FieldRow, type Figure, type Value } from '@/components/records/figure'
import { enterprise, line } from '@/components/records/lines'
import { openMail } from '@/kit/device/mail'

type Insurance = keyof typeof insurances
type Contribution = 'Base' | 'Real' | 'Unpaid'
type Amount = number | string

/** A record of an annual report, or a row of one of its lists. Each section has only some of these fields. */
export type ReportRecord = Fields<'reportId' | 'uncid' | 'regNo' | 'busSt' | 'tel' | 'email' | 'postalCode' | 'addr'> &
  Fields<'webType' | 'webName' | 'webDomain' | 'invName' | 'invPid' | 'industryFirstCode' | 'entName' | 'pid'> &
  Fields<'subConDate' | 'subConForm' | 'acConDate' | 'acConForm'> &
  Fields<'altItem' | 'altDate' | 'altBefore' | 'altAfter'> &
  Fields<'empNum' | 'stockChangeAm' | 'investAm' | 'subConAm' | 'acConAm', Amount> &
  Fields<'totalAssetNum' | 'totalEquityNum' | 'mainIncomeNum' | 'totalProfitNum' | 'netProfitNum', Amount> &
  Fields<'totalTaxNum' | 'totalDebtNum' | 'hasSoUnpaid' | 'hasSoReal', Amount> &
  Fields<Insurance | `${Insurance}${Contribution}`, Amount> &
  Fields<'years', Fields<'year', Amount>[]>

export interface ReportSection {
  title: string
  /** The name of the service below "/vqr/api/v1/development/". */
  service: string
  /** The rows of a section with a single record. `blocks` are more rows below them, each block with a title. */
  fields?: (record: ReportRecord) => FieldRow[]
  blocks?: (record: ReportRecord) => { title: string; rows: Figure[] }[]
  /** The labels and values of a row, for a section with a list. */
  figures?: (row: ReportRecord) => Figure[]
  /** Adds the number of rows to the title. */
  counted?: boolean
  /** Each row begins with the name of a shareholder. */
  holder?: boolean
  /** The fields of the request besides `reportId`. By default, this is the enterprise's `pid`. */
  sends?: object
}

const wide = (cell: Figure): Figure => ({ ...cell, wide: true })
const asItComes = (label: string, value: Value) => figure(label, value ?? '', '', () => false)

const linked = (label: string, address: string | null | undefined, open: (address: string) => void): Figure => ({
  ...line(label, address),
  link: address ? () => open(address) : undefined,
})

/**
 * A line that reads "是" or "否". The server sends the text "0" for "no", but the number 0 if the enterprise hasn't
 * answered the question.
 */
function yesOrNo(label: string, value: Value, isYes: (count: number) => boolean): Figure {
  if (!value) return { label, text: '-' }
  return { label, text: value === '0' ? '否' : isYes(Number(value)) ? '是' : '' }
}

const insurances = {
  retireSo: '城镇职工基本养老保险',
  unemploySo: '失业保险',
  medicalSo: '职工基本医疗保险',
  injurySo: '工伤保险',
  birthSo: '生育保险',
}

/**
 * The lines with an amount for each social insurance. `disclosed` is 1 if the enterprise publishes these amounts, and 0
 * if it hides them. For any other value, the lines are blank.
 */
const contributions = (record: ReportRecord, words: string, ending: Contribution, disclosed: Value) =>
  (Object.entries(insurances) as [Insurance, string][]).map(([field, name]) => {
    const label = `单位参加${name}${words}`
    if (String(disclosed) === '1') return line(label, record[`${field}${ending}`])
    return { label, text: String(disclosed) === '0' ? '企业选择不公示' : '' }
  })

function headCounts(record: ReportRecord): FieldRow[] {
  const heads = (field: Insurance) => figure(insurances[field], record[field], '人', orZero)
  return [[heads('retireSo'), heads('medicalSo')], [heads('birthSo'), heads('unemploySo')], heads('injurySo')]
}

/**
 * The sections in their order on the page. The first section is loaded first, because its answer has the `reportId` for
 * the requests of all others.
 */
export const reportSections: ReportSection[] = [
  {
    title: '企业基本信息',
    service: 'getEnterpriseBasicInfo',
    fields: record => [
      [line('统一社会信用代码', record.uncid), line('注册号', record.regNo)],
      [line('企业经营状态', record.busSt), line('企业联系电话', record.tel)],
      [linked('电子邮箱', record.email, openMail), line('邮政编码', record.postalCode)],
      line('从业人数', record.empNum),
      yesOrNo('有限责任公司本年度是否发生股东股权转让', record.stockChangeAm, count => count === 1),
      yesOrNo('企业是否有投资信息或购买其他公司股权', record.investAm, count => count >= 1),
      line('通讯地址', record.addr),
    ],
  },
  {
    title: '网站或网店信息',
    service: 'getEntWebsiteInfo',
    figures: row => [
      line('类型', row.webType),
      line('名称', row.webName),
      wide(linked('网址', row.webDomain, openWebsite)),
    ],
  },
  {
    title: '股东（发起人）出资信息',
    service: 'getEntSponsorInfo',
    counted: true,
    holder: true,
    figures: row => [
      asItComes('认缴出资额（万元）', row.subConAm),
      asItComes('认缴出资日期', row.subConDate),
      asItComes('认缴出资方式', row.subConForm),
      asItComes('实缴出资额（万元）', row.acConAm),
      asItComes('实缴出资日期', row.acConDate),
      asItComes('实缴出资方式', row.acConForm),
    ],
  },
  {
    title: '企业对外投资',
    service: 'getAnnualInvestmentInfo',
    figures: row =>
      [
        enterprise('被投资企业名称', row.entName, row.pid),
        line('被投资企业注册号', row.regNo),
        line('被投资企业信用代码', row.uncid),
      ].map(wide),
  },
  {
    title: '企业资产状况信息',
    service: 'getEntAssetInfo',
    fields: record => [
      [line('资产总额', record.totalAssetNum), line('所有者权益合计', record.totalEquityNum)],
      [line('企业经营状态', record.busSt), line('主营业务收入', record.mainIncomeNum)],
      [line('利润总额', record.totalProfitNum), line('净利润', record.netProfitNum)],
      [line('纳税总额', record.totalTaxNum), line('负债总额', record.totalDebtNum)],
    ],
  },
  {
    title: '修改记录',
    service: 'getEntAlterInfo',
    sends: { sort: '', sortField: '' },
    counted: true,
    figures: row => [
      line('修改事项', row.altItem),
      line('修改日期', row.altDate),
      line('修改前', row.altBefore),
      line('修改后', row.altAfter),
    ],
  },
  {
    title: '社保信息',
    service: 'getAnnualSocialInsuranceInfo',
    fields: headCounts,
    blocks: record => [
      { title: '单位缴纳基数', rows: contributions(record, '缴费基数', 'Base', record.hasSoUnpaid) },
      { title: '本期实际缴费金额', rows: contributions(record, '本期实际缴费金额', 'Real', record.hasSoReal) },
      { title: '单位累计欠缴金额', rows: contributions(record, '累计欠缴金额', 'Unpaid', record.hasSoUnpaid) },
    ],
  },
]
