import type { Batch } from '@/components/records/usePagedList'
import type { Chip } from '@/components/tags/tones'
import type { StatisticBucket } from '@/filter/options'

type Text = string | null
type Percent = number | string | null

/** The enterprise or person that a clue belongs to: the one whose clues are listed, or a related one. */
export interface RelevanceObject {
  /** How this enterprise or person is related to the one whose clues are listed. */
  displayName?: Text
  entName?: Text
  entPid?: Text
  insto?: Percent
  industryFirstCode?: Text
}

interface ChangedShareholder {
  entName?: Text
  insto?: Percent
  pid?: Text
}

/** A public record that points to somebody's property. */
export interface PropertyClueRecord {
  /** The code of the clue's type, with six digits. */
  clueType?: Text | number
  clueName?: Text
  pubDate?: Text
  estateTypeName?: Text
  estateFlowType?: Text | number
  relevanceObject?: RelevanceObject | null
  /** JSON that `clueContent.ts` reads. */
  clueContentObj?: Text
  clueParse?: Text
  jumpParams?: { id?: Text | number; pid?: Text; projectId?: Text; associatedNo?: Text; certNo?: Text } | null
  /** For a change of shareholders: those who left and those who joined. */
  detailData?: { exitEnt?: ChangedShareholder[] | null; addEnt?: ChangedShareholder[] | null } | null
}

/** The answer to a request for a list of clues. */
export interface Clues<Row = PropertyClueRecord, Bucket = StatisticBucket> {
  pageDate?: Batch<Row> | null
  /** In 10,000 yuan. */
  totalAmount?: number | string | null
  /** The options of three menus, in this order: flow of property ("疑似流入" …), type of property, type of clue. */
  groupStatData?: (Bucket[] | null)[] | null
}

/**
 * Where property may have moved: to an enterprise or person, away from them, or in an unknown direction. `name` and
 * `tone` are the text and the colour of the chip on a clue.
 */
export const flows = [
  { code: 10, name: '疑似流入', tone: 'good' },
  { code: 11, name: '疑似流出', tone: 'risk' },
  { code: 12, name: '流向未知', tone: 'faint' },
] as const satisfies (Chip & { code: number })[]

export const flowOf = (code: unknown) => flows.find(flow => String(flow.code) === String(code))

/** Sums up all clues with the same `flowType`, such as "疑似流入" (property that may have come in). */
export interface FlowStat {
  flowType?: number | null
  count?: number | null
  /**
   * For an enterprise group, this counts the types of property. For a single enterprise or person, it counts the types
   * of clues.
   */
  typeCount?: number | null
  /** In 10,000 yuan. */
  totalAmount?: number | null
}

/** The enterprise or person whose clues are shown, or are about to be monitored. */
export interface CurClueInfo {
  pid: string
  entName: string
  /** The address of the logo or photo. */
  url?: Text
  industryFirstCode?: Text
  person?: boolean
}

/**
 * An option of the menu "全部对象". The request for clues sends its `value` as `relevanceObjectType`. If the option has
 * `kinds`, the `value` of the chosen kind is sent as `relevanceEntSubType`.
 */
export interface ClueObject {
  name: string
  /** The menu's title while this option is chosen, if it isn't `name`. */
  title?: string
  value: number | ''
  kinds?: ClueObject[]
}

/**
 * The options of the menu "全部对象" for the clues of an enterprise or person. `own` is the label of the option for this
 * enterprise or person itself. `kinds` are the kinds of related enterprises, in the order in which the service numbers
 * them (1, 2 …).
 */
export const objectsAround = (own: string, kinds: string[]): ClueObject[] => [
  { name: '全部对象', value: '' },
  { name: own, value: 1 },
  { name: '关联企业', value: 2, kinds: ['全部', ...kinds].map((name, index) => ({ name, value: index || '' })) },
]
