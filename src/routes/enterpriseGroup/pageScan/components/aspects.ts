// The three tabs of a group's risk scan that show types of risks by category: their requests, and how to read the
// answers.
import type { Question } from '@/components/records/question'
import type { TypeEntry } from '@/components/scan/entries'
import { firstPage, scanQuestion, scanService } from '@/components/scan/service'
import type { PresetRow } from '@/common/text/dateChoices'
import { periods, type Code } from '@/filter/scan'
import type { PresetTitle } from './TimeMenu.vue'

/** What is chosen in a tab's three menus: level, type and time of the risks. */
export interface Choice {
  riskLevel: Code
  type: Code
  startTime: string
  endTime: string
}

/** A category with its types of risks. Each type is a row. */
export interface Category {
  name?: string | null
  count?: number | null
  rows: TypeEntry[]
}

export interface Aspect {
  list: (pid: string, choice: Choice) => Question
  /** Reads the categories from the server's answer, and applies the filters that the server doesn't support. */
  categories: (answer: any, choice: Choice) => Category[]
  /**
   * The request for the options of the type menu. By default, the options are the categories of the unfiltered list.
   */
  types?: (pid: string) => Question
  /** The request for the total in the count line. Without this request, the categories' counts are added up. */
  total?: (pid: string) => Question
  count: string
  presets: PresetRow[]
  presetTitle: PresetTitle
  /** Whether a tap on a row for registration changes or financing opens its records. */
  withTips: boolean
  /** A tap on a row opens past records of its risk type, not the current ones. */
  isPast?: boolean
  /** Categories can't be folded, and the rows have no tag for the level of the risk. */
  plain?: boolean
}

interface Entry {
  parentTypeName?: string | null
  parentTypeNum?: number | null
  totalNum?: number | null
  riskNum?: number | null
  riskInfoListList?: TypeEntry[] | null
  riskTypeListList?: (TypeEntry & { riskScanningItem?: string | null })[] | null
}

const sumOf = (rows: { riskNum?: number | null }[]) =>
  rows.reduce((sum, { riskNum }) => sum + (Number(riskNum) || 0), 0)

// prettier-ignore
const unfiltered = { endTime: '', enterpriseType: '', oneRiskType: '', relevanceType: '', riskLevel: '', startTime: '', twoRiskType: '' }

export const own: Aspect = {
  list: (pid, { type, ...choice }) => scanQuestion('getOneSelfScanningInfo', { ...choice, pid, riskCodes: type }),
  categories: ({ listBOS }: { listBOS?: Entry[] | null }) =>
    (listBOS ?? []).map(entry => ({
      name: entry.parentTypeName,
      count: entry.parentTypeNum,
      rows: entry.riskInfoListList ?? [],
    })),
  types: pid => ({ path: `${scanService}/getRelevanceRiskFilter`, data: { status: 1, pid } }),
  total: pid => scanQuestion('getSelfRiskNumInfo', { ...unfiltered, pid, status: '1' }),
  count: '条成员企业自身风险信息',
  presets: periods.threeYears,
  presetTitle: 'untilConfirmed',
  withTips: false,
}

function tipRow(type: TypeEntry): TypeEntry {
  const items = type.riskItemList ?? []
  return items.length ? { ...type, riskNum: sumOf(items), riskItem: items[0].riskItem } : type
}

export const tips: Aspect = {
  list: (pid, { type, startTime, endTime }) =>
    scanQuestion('getPromptMessage', {
      ...firstPage,
      pid,
      enterpriseType: '0',
      oneRiskType: type,
      twoRiskType: '',
      startTime,
      endTime,
    }),
  categories: (entries: Entry[], { riskLevel }) =>
    entries.flatMap(({ parentTypeName: name, totalNum, riskInfoListList }) => {
      const all = (riskInfoListList ?? []).map(tipRow)
      if (!riskLevel) return { name, count: totalNum, rows: all }
      const rows = all.filter(row => Number(row.riskLevel) === riskLevel)
      return rows.length ? { name, count: sumOf(rows), rows } : []
    }),
  types: pid => scanQuestion('getPromptMessageAllFilter', { pid, relevanceType: 1 }),
  count: '条成员企业提示风险信息',
  presets: periods.threeYears,
  presetTitle: 'always',
  withTips: true,
}

export const past: Aspect = {
  list: (pid, { riskLevel, startTime, endTime }) => ({
    path: `${scanService}/getHistoryInfo`,
    data: { pid, riskLevel: riskLevel || undefined, startTime: startTime || undefined, endTime: endTime || undefined },
  }),
  categories: (entries: Entry[], { type }) =>
    entries
      .filter(({ parentTypeName }) => !type || parentTypeName === type)
      .map(({ parentTypeName, riskNum, riskTypeListList }) => ({
        name: parentTypeName,
        count: riskNum,
        rows: (riskTypeListList ?? []).map(row => ({ ...row, riskItem: row.riskScanningItem })),
      })),
  count: '历史风险信息',
  presets: periods.fromToday,
  presetTitle: 'never',
  withTips: true,
  isPast: true,
  plain: true,
}
