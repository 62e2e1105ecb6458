import { navigateTo, pageUrl } from '@/kit/pages'
import type { RiskLevel } from './levels'

type Code = number | string | null
type Text = string | null

/**
 * An item of a risk scan. The fields have the same names as in the answers of most scan services. If a service has
 * another name for a field, such as `riskScanningItem`, the caller of `openScanItem` renames the field.
 */
export interface ScanItem {
  riskType?: Code
  riskLevel?: RiskLevel
  riskItem?: Text
}

/**
 * The enterprise or person that the risk is about. For a person, `pid` has the person's id, and `entName` the person's
 * name.
 */
export interface ScanSubject {
  person?: boolean
  pid?: Text
  logo?: Text
  entName?: Text
  FirstCode?: Text
}

export interface OpenOptions {
  /** 2 for a risk of a related enterprise or person, 3 for a past risk. */
  type?: 2 | 3
  /**
   * Lets an item about an enterprise's changed investments open a page. By default, only a person's items of this kind
   * do.
   */
  investments?: boolean
  /** The code that chooses the page, if it isn't the item's `riskType`. */
  code?: Code
}

const cases = 10001
const investmentChange = 1108

/**
 * The page for each risk type. It is intended that 1105 and 1313 open the page of changed beneficial owners, as 1106
 * does.
 */
const pages = {
  [cases]: 'changeList/judicialCases',
  1002: 'changeList/dishonestExecutor', // 失信被执行人
  1003: 'changeList/restrictHighconsumption', // 限制高消费
  1005: 'changeList/executor', // 被执行人
  1006: 'changeList/finalCase', // 终本案件
  1007: 'changeList/equityfreeze', // 股权冻结
  1009: 'changeList/judicialAuction', // 司法拍卖
  1201: 'changeList/seriousLllegality', // 严重违法
  1202: 'changeList/businessAnomaly', // 经营异常
  1203: 'changeList/administrativePenalty', // 行政处罚
  1205: 'changeList/taxViolations', // 税收违法
  1206: 'changeList/taxArrears', // 欠税公告
  1302: 'changeList/simpleNotice', // 简易注销
  1304: 'changeList/chattelMortgage', // 动产抵押
  1306: 'changeList/equityPledge', // 股权出质
  1312: 'changeList/equity', // 融资动态
  1313: 'changeDetail/ultimateBeneChange', // 经营状态变更
  1101: 'changeDetail/legalRepresentatChange', // 法定代表人变更
  1102: 'changeDetail/enterpriseTypeChange', // 企业类型变更
  1104: 'changeDetail/actualControllChange', // 实际控制人变更
  1105: 'changeDetail/ultimateBeneChange', // 股东变更
  1106: 'changeDetail/ultimateBeneChange', // 最终受益人变更
  1107: 'changeDetail/keyPersonChange', // 主要人员变更
  [investmentChange]: 'changeDetail/externalInvestChange',
  1109: 'changeDetail/enterpriseNameChange', // 企业名称变更
  1110: 'changeDetail/businessScopeChange', // 经营范围变更
  1111: 'changeDetail/enterpriseAddressChange', // 企业地址变更
} as const

/**
 * The address of the page with an item's records. Undefined if the item's risk type has no page, or if the id of the
 * enterprise or person is missing.
 */
export function scanItemUrl(
  item: ScanItem,
  subject: ScanSubject,
  { type, investments, code = item.riskType }: OpenOptions = {},
) {
  const { person, pid, logo, entName, FirstCode } = subject
  const known = Number(code) as keyof typeof pages
  if (!pid || !(known in pages) || (known === investmentChange && !person && !investments)) return undefined
  return pageUrl(`${person ? 'pagesCheckPersonnel/pagesRiskScan' : 'pagesScan'}/${pages[known]}`, {
    pid,
    logo,
    entName,
    FirstCode,
    riskType: known === cases ? undefined : item.riskType,
    riskLevel: item.riskLevel,
    // An address can only contain text, so the word "null" replaces the value null.
    riskScanningItem: item.riskItem === null ? 'null' : item.riskItem,
    type,
  })
}

/** Returns a function that opens the page with an item's records. Undefined if there is no such page. */
export function openScanItem(...target: Parameters<typeof scanItemUrl>) {
  const url = scanItemUrl(...target)
  return url && (() => void navigateTo(url))
}
