// The additional filters of the list of monitored enterprises and persons.
import { datePresets } from '@/common/text/dateChoices'

/**
 * A range that the server offers: of the registered capital, in units of 10,000 yuan, or of the enterprise's age, in
 * months. 0 means no limit. For an age, `startNum` is the greater number: 60 and 12 mean "1-5年".
 */
interface Band {
  startNum?: number | string | null
  endNum?: number | string | null
}

export interface MonitoredOptions {
  entStatus?: { name?: string; code?: string | number }[]
  regCap?: Band[]
  esDate?: Band[]
}

interface Range {
  start: number | string | null
  end: number | string | null
}

interface Conditions {
  entstatus: string | number
  regList: Range[]
  searchDateList: Range[]
}

export interface MonitoredOption {
  name: string
  /** An enterprise's age, such as "1-3年", is sent as two dates. The dates change every day, so this is a function. */
  conditions: () => Partial<Conditions>
}

/**
 * Picks the name of a range from the three `names`. 0 means no limit. Examples for the registered capital:
 * - 0 and 100: the first name, "100万以内"
 * - 100 and 500: the second name, "100-500万"
 * - 500 and 0: the third name, "500万以上"
 */
function nameOf({ startNum, endNum }: Band, names: (start: number, end: number) => [string, string, string]) {
  const [start, end] = [startNum, endNum].map(number => Number(number ?? NaN))
  const [startsOpen, closed, endsOpen] = names(start, end)
  if (start === 0) return end >= 0 ? startsOpen : undefined
  if (start > 0) return end > 0 ? closed : end === 0 ? endsOpen : undefined
}

function capitalOption(band: Band): MonitoredOption[] {
  const name = nameOf(band, (start, end) => [`${end}万以内`, `${start}-${end}万`, `${start}万以上`])
  const range = { start: band.startNum!, end: Number(band.endNum) ? band.endNum! : '' }
  return name ? [{ name, conditions: () => ({ regList: [range] }) }] : []
}

const dayBack = (months: Band['startNum']) =>
  Number(months) > 0 ? datePresets([['', `${months}M`]], { lastDay: true })[0].stratDate : null

function ageOption(band: Band): MonitoredOption[] {
  const name = nameOf(band, (start, end) => [`${end / 12}年以上`, `${end / 12}-${start / 12}年`, `${start / 12}年以内`])
  const conditions = () => ({ searchDateList: [{ start: dayBack(band.startNum), end: dayBack(band.endNum) }] })
  return name ? [{ name, conditions }] : []
}

const all = (conditions: Partial<Conditions> = {}): MonitoredOption => ({ name: '全部', conditions: () => conditions })

export const sectionsOf = ({ entStatus, regCap, esDate }: MonitoredOptions = {}) => [
  {
    title: '经营状态',
    options: [
      all(),
      ...(entStatus ?? []).map(({ name, code }) => ({
        name: name ?? '',
        conditions: () => ({ entstatus: code ?? '' }),
      })),
    ],
  },
  {
    title: '注册资本',
    options: [all({ regList: [{ start: '', end: '' }] }), ...(regCap ?? []).flatMap(capitalOption)],
  },
  { title: '成立年限', options: [all(), ...(esDate ?? []).flatMap(ageOption)] },
]

/** The `filter` to send for the options that the user has tapped. */
export const filterText = (chosen: (MonitoredOption | undefined)[]) =>
  JSON.stringify(
    Object.assign(
      { entstatus: '', regList: [], searchDateList: [], inc: [], pc: [] },
      ...chosen.map(option => option?.conditions()),
    ),
  )
