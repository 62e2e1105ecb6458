import type { Batch } from '@/components/records/usePagedList'
import type { Chip } from '@/components/tags/tones'
import type { StatisticBucket } from '@/filter/options'

type Text = string | null
type Percent = number | string | null

/** The party that a clue belongs to. */
export interface RelevanceObject {
  /** What it is to the list's subject. */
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
  /** Six digits. */
  clueType?: Text | number
  clueName?: Text
  pubDate?: Text
  estateTypeName?: Text
  estateFlowType?: Text | number
  relevanceObject?: RelevanceObject | null
  /** JSON; see `clueContent.ts`. */
  clueContentObj?: Text
  clueParse?: Text
  jumpParams?: { id?: Text | number; pid?: Text; projectId?: Text; associatedNo?: Text; certNo?: Text } | null
  /** Of a change of shareholders: who left and who joined. */
  detailData?: { exitEnt?: ChangedShareholder[] | null; addEnt?: ChangedShareholder[] | null } | null
}

/** What a list of clues is answered with. */
export interface Clues<Row = PropertyClueRecord, Bucket = StatisticBucket> {
  pageDate?: Batch<Row> | null
  /** In 10,000 yuan. */
  totalAmount?: number | string | null
  /** Flows, types of property, types of clue. */
  groupStatData?: (Bucket[] | null)[] | null
}

/** Where property may go. Each is a chip as it stands. */
export const flows = [
  { code: 10, name: '疑似流入', tone: 'good' },
  { code: 11, name: '疑似流出', tone: 'risk' },
  { code: 12, name: '流向未知', tone: 'faint' },
] as const satisfies (Chip & { code: number })[]

export const flowOf = (code: unknown) => flows.find(flow => String(flow.code) === String(code))

/** The figures of a subject's clues of one flow. */
export interface FlowStat {
  flowType?: number | null
  count?: number | null
  /** Of a group the types of property among them, of a party the types of clue. */
  typeCount?: number | null
  /** In 10,000 yuan. */
  totalAmount?: number | null
}

/** The party whose monitoring is about to begin. */
export interface CurClueInfo {
  pid: string
  entName: string
  /** Its logo or picture. */
  url?: Text
  industryFirstCode?: Text
  person?: boolean
}

/** An option of the object menu, with its `relevanceObjectType`; its `kinds` have their `relevanceEntSubType`. */
export interface ClueObject {
  name: string
  /** What the menu is called while it is chosen, where that isn't its name. */
  title?: string
  value: number | ''
  kinds?: ClueObject[]
}

/** The objects of one party's page. The service counts the kinds of related enterprise from 1. */
export const objectsAround = (own: string, kinds: string[]): ClueObject[] => [
  { name: '全部对象', value: '' },
  { name: own, value: 1 },
  { name: '关联企业', value: 2, kinds: ['全部', ...kinds].map((name, place) => ({ name, value: place || '' })) },
]
