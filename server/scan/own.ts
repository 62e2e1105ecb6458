// The risk scan of an enterprise itself, without the risks of related enterprises and persons.
import { about, type Answers } from '../answers.ts'
import { daysAgo } from '../data/dates.ts'
import { groupBy } from '../data/dice.ts'
import type { Party } from '../data/parties.ts'
import { isRisk, isTip, scanItemsOf, typeOf, type Finding } from '../data/risks/findings.ts'
import { pageOf } from '../lists.ts'
import { byCategory, byType, filtered, itemsOf, typeFields, type TypeGroup } from './grouping.ts'
import { itemPage } from './items.ts'

export const risksAt = (party: Party) => scanItemsOf(party).filter(isRisk)
export const tipsAt = (party: Party) => scanItemsOf(party).filter(isTip)

function typeEntry({ type, findings }: TypeGroup) {
  const items = itemsOf(findings)
  return {
    ...typeFields(type),
    riskNum: findings.length,
    riskItem: items[0].riskItem,
    totalNum: items.length,
    riskItemList: items.slice(0, 10),
  }
}

/**
 * An entry for each type of past finding, with the number of findings at all levels together. Its text names the day of
 * the latest finding. Court cases have no text.
 */
const pastEntries = (types: TypeGroup[]) =>
  [
    ...groupBy(
      types.flatMap(({ findings }) => findings),
      ({ code }) => code,
    ).values(),
  ].map(findings => ({
    ...typeFields(typeOf(findings[0])),
    riskNum: findings.length,
    riskScanningItem: findings[0].case ? '' : `最近一次发生于${daysAgo(findings[0].days)}`,
  }))

const allItems = (findingsAt: (party: Party) => Finding[]) =>
  about((enterprise, asked) => pageOf(itemsOf(filtered(findingsAt(enterprise), asked)), asked))

/**
 * The rows of the list with all risks. Each row has a risk type, a text such as "因合同纠纷被起诉", and the number of such
 * risks. In this list, the risk level "警示" has the code 4. In all other lists, "警示" has the code 3.
 */
const ownItems = (findings: Finding[]) =>
  byType(findings).flatMap(({ type: { code, name, level }, findings }) =>
    itemsOf(findings).map(({ riskItem, riskNum }) => ({
      riskType: String(code),
      riskLevel: level === 3 ? 4 : level,
      altItem: name,
      altExplain: riskItem,
      num: riskNum,
    })),
  )

export const ownRiskAnswers: Answers = {
  'POST /vqr/api/v1/riskScanning/getOneSelfScanningInfo': about((enterprise, asked) => ({
    listBOS: byCategory(filtered(risksAt(enterprise), asked)).map(({ name, count, types }) => ({
      parentTypeName: name,
      parentTypeNum: count,
      riskInfoListList: types.map(typeEntry),
    })),
  })),

  'POST /vqr/api/v1/riskScanning/getPromptMessage': about((enterprise, asked) =>
    byCategory(filtered(tipsAt(enterprise), asked)).map(({ name, count, types }) => ({
      parentTypeName: name,
      totalNum: count,
      riskInfoListList: types.map(typeEntry),
    })),
  ),

  'GET /vqr/api/v1/riskScanning/getHistoryInfo': about((enterprise, asked) =>
    byCategory(filtered(scanItemsOf(enterprise, true), asked)).map(({ name, count, types }) => ({
      parentTypeName: name,
      riskNum: count,
      riskTypeListList: pastEntries(types),
    })),
  ),

  'POST /vqr/api/v1/riskScanning/riskItemList': allItems(risksAt),
  'POST /vqr/api/v1/riskScanning/getPromptMessagePage': allItems(tipsAt),

  'POST /vqr/api/v1/riskScanning/getOneSelfScanningList': about((enterprise, asked) =>
    asked.riskType ? itemPage(scanItemsOf(enterprise), asked) : pageOf(ownItems(risksAt(enterprise)), asked),
  ),
}
