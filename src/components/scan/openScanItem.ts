import { navigateTo, pageUrl } from '@/kit/pages'
import type { RiskLevel } from './levels'

type Code = number | string | null
type Text = string | null

/** An item of a scan, under the names that the services give it. */
export interface ScanItem {
  riskType?: Code
  riskLevel?: RiskLevel
  riskItem?: Text
}

/** Whose item it is, as the opened page reads it. A person's id and name go as `pid` and `entName` too. */
export interface ScanSubject {
  person?: boolean
  pid?: Text
  logo?: Text
  entName?: Text
  FirstCode?: Text
}

export interface OpenOptions {
  /** 2 the risks of a related party, 3 past ones. */
  type?: 2 | 3
  /** An enterprise's changes of investment open their page, as a person's always do. */
  investments?: boolean
  /** The code that chooses the page, where that isn't the item's own. */
  code?: Code
}

const cases = 10001
const investmentChange = 1108

const pages = {
  [cases]: 'changeList/judicialCases',
  1002: 'changeList/dishonestExecutor',
  1003: 'changeList/restrictHighconsumption',
  1005: 'changeList/executor',
  1006: 'changeList/finalCase',
  1007: 'changeList/equityfreeze',
  1009: 'changeList/judicialAuction',
  1201: 'changeList/seriousLllegality',
  1202: 'changeList/businessAnomaly',
  1203: 'changeList/administrativePenalty',
  1205: 'changeList/taxViolations',
  1206: 'changeList/taxArrears',
  1302: 'changeList/simpleNotice',
  1304: 'changeList/chattelMortgage',
  1306: 'changeList/equityPledge',
  1312: 'changeList/equity',
  1313: 'changeDetail/ultimateBeneChange',
  1101: 'changeDetail/legalRepresentatChange',
  1102: 'changeDetail/enterpriseTypeChange',
  1104: 'changeDetail/actualControllChange',
  1105: 'changeDetail/ultimateBeneChange',
  1106: 'changeDetail/ultimateBeneChange',
  1107: 'changeDetail/keyPersonChange',
  [investmentChange]: 'changeDetail/externalInvestChange',
  1109: 'changeDetail/enterpriseNameChange',
  1110: 'changeDetail/businessScopeChange',
  1111: 'changeDetail/enterpriseAddressChange',
} as const

/** The address of an item's records; undefined when its code opens nothing, or nobody is named. */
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
    // The page tells an item without a text from an empty one.
    riskScanningItem: item.riskItem === null ? 'null' : item.riskItem,
    type,
  })
}

/** The tap that opens an item's records, or undefined where there is none. */
export function openScanItem(...target: Parameters<typeof scanItemUrl>) {
  const url = scanItemUrl(...target)
  return url && (() => void navigateTo(url))
}
