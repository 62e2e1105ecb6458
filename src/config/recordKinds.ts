// Don't import anything here: the sample API (in `server`) uses this file too, but can't resolve the app's import
// paths.

/** The server has five sets of codes for the kinds of record. Each service uses one of these sets. */
type CodeSpace = 'scan' | 'search' | 'browse' | 'flow' | 'job'

/** The parameters that a record's page may need in its address, besides `id` and `pageType`. */
export type RecordParameter = 'pid' | 'isHis' | 'isCompany'

// prettier-ignore
const table = {
  judgmentDocuments: { name: '裁判文书', page: 'pagesLaw/judgmentDocuments/judgmentDocuments', scan: 1010, search: 0, browse: 1, flow: 'wenshulist' },
  executor: { name: '被执行人', page: 'pagesLaw/executor/executor', reads: ['pid'], scan: 1005, search: 1, browse: 2, flow: 'zhixinglist', job: [3] },
  dishonestExecutor: { name: '失信被执行人', page: 'pagesLaw/dishonestExecutor/dishonestExecutor', reads: ['pid'], scan: 1002, search: 2, browse: 3, flow: 'shixinlist', job: [4] },
  courtAnnouncement: { name: '法院公告', page: 'pagesLaw/courtAnnouncement/courtAnnouncement', reads: ['pid', 'isHis'], scan: 1014, search: 3, browse: 4, flow: 'gonggaolist' },
  judicialAuction: { name: '司法拍卖', page: 'pagesLaw/judicialAuction/judicialAuction', scan: 1009, search: 4, browse: 5, flow: 'judicialsalelist' },
  opencourt: { name: '开庭公告', page: 'pagesLaw/opencourt/opencourt', reads: ['pid', 'isHis'], scan: 1013, search: 5, browse: 6, flow: 'noticelist' },
  restrictHighconsumption: { name: '限制高消费', page: 'pagesLaw/restrictHighconsumption/restrictHighconsumption', reads: ['pid', 'isHis', 'isCompany'], scan: 1003, search: 7, browse: 7, flow: 'sumptuarylist', job: [1] },
  equityfreeze: { name: '股权冻结', page: 'pagesLaw/equityfreeze/equityfreeze', reads: ['pid', 'isHis'], scan: 1007, search: 91, browse: 8, flow: 'assistancelist', job: [7] },
  filingInformation: { name: '立案信息', page: 'pagesLaw/filingInformation/filingInformation', reads: ['pid', 'isHis'], scan: 1011, search: 10, browse: 9, flow: 'lianlist' },
  deliveryAnnouncement: { name: '送达公告', page: 'pagesLaw/deliveryAnnouncement/deliveryAnnouncement', reads: ['pid', 'isHis'], scan: 1015, search: 11, browse: 10, flow: 'dnoticelist' },
  finalCase: { name: '终本案件', page: 'pagesLaw/finalCase/finalCase', reads: ['pid', 'isHis'], scan: 1006, search: 23, browse: 11, flow: 'endexecutioncaselist', job: [5] },
  simpleNotice: { name: '简易注销', page: 'pagesOperate/simpleDetails/simpleDetails', scan: 1302, search: 141, browse: 12, job: [16] },
  chattelMortgage: { name: '动产抵押', page: 'pagesOperate/movablesDetails/movablesDetails', scan: 1304, search: 151, browse: 13 },
  equityPledge: { name: '股权出质', page: 'pagesOperate/stockDetails/stockDetails', reads: ['isHis'], scan: 1306, search: 171, browse: 14, job: [6, 17] },
  randomCheck: { name: '双随机抽查', page: 'pagesBussiness/spotCheck/spotCheck', scan: 1209, search: 361, browse: 15, job: [15] },
  taxArrears: { name: '欠税公告', page: 'pagesOperate/taxArrearsDetilas/taxArrearsDetilas', scan: 1206, search: 37, browse: 16, job: [13] },
  administrativePenalty: { name: '行政处罚', page: 'pagesOperate/punishDetails/punishDetails', reads: ['isHis'], scan: 1203, search: 381, browse: 17, job: [12] },
  taxViolations: { name: '税收违法', page: 'pagesOperate/taxationDetails/taxationDetails', scan: 1205, search: 21, browse: 18 },
  seriousLllegality: { name: '严重违法', scan: 1201, search: 22, job: [10] },
  businessAnomaly: { name: '经营异常', scan: 1202, search: 39, job: [11] },
  spotCheck: { name: '抽查检查', scan: 1208, search: 311, job: [14] },
  liquidation: { name: '清算信息', search: 13 },
  // No `page` here, because the page of a case is opened with a case number, not with an id.
  judicialCases: { name: '司法案件', scan: 10001, job: [2, 8, 9] },
} as const

export type RecordKind = keyof typeof table

interface KindEntry {
  /** The name of this kind of record. `dimensions.ts` uses the same name. */
  name: string
  /** The page of one record; some kinds have none. */
  page?: Extract<(typeof table)[RecordKind], { page: string }>['page']
  reads?: readonly RecordParameter[]
  scan?: number
  search?: number
  browse?: number
  flow?: string
  job?: readonly number[]
}

export const recordKinds: Record<RecordKind, KindEntry> = table

export const allKinds = Object.keys(table) as RecordKind[]

/**
 * Finds a kind of record by its code. The server has several sets of codes: 1010 in the set "scan" and 0 in the set
 * "search" both mean judgments. `space` is the name of the set.
 */
export const findKind = (space: CodeSpace, code: unknown) =>
  allKinds.find(kind => [recordKinds[kind][space] ?? []].flat().some(own => String(own) === String(code)))
