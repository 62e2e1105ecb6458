import type { Batch } from '@/components/records/usePagedList'
import type { Chip } from '@/components/tags/tones'
import type { StatisticBucket } from '@/filter/options'

type Text = string | null
type Percent = number | string | null

/** The party that a clue belongs to. */
export interface RelevanceObject {
  /** Its relation to the enterprise or person whose clues are listed. */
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
  /** The options of three menus: flows, types of property, types of clues. */
  groupStatData?: (Bucket[] | null)[] | null
}

/** The directions in which property may flow: to the party, away from it, or unknown. Each has the look of its chip. */
export const flows = [
  { code: 10, name: '疑似流入', tone: 'good' },
  { code: 11, name: '疑似流出', tone: 'risk' },
  { code: 12, name: '流向未知', tone: 'faint' },
] as const satisfies (Chip & { code: number })[]

export const flowOf = (code: unknown) => flows.find(flow => String(flow.code) === String(code))

/** The figures on the clues of one flow ("疑似流入" …). */
export interface FlowStat {
  flowType?: number | null
  count?: number | null
  /** For a group, the number of types of property; for an enterprise or person, the number of types of clues. */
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
 * An option of the object menu. Its `value` is sent as `relevanceObjectType`, the `value` of the chosen kind as
 * `relevanceEntSubType`.
 */
export interface ClueObject {
  name: string
  /** The menu's title while this option is chosen, if it isn't `name`. */
  title?: string
  value: number | ''
  kinds?: ClueObject[]
}

/**
 * The options of the object menu for one enterprise or person. `kinds` are the kinds of related enterprises, in the
 * order in which the service numbers them (1, 2 …).
 */
export const objectsAround = (own: string, kinds: string[]): ClueObject[] => [
  { name: '全部对象', value: '' },
  { name: own, value: 1 },
  { name: '关联企业', value: 2, kinds: ['全部', ...kinds].map((name, place) => ({ name, value: place || '' })) },
]
