import type { Fields } from '@/components/records/fields'
import { sameValue } from '@/filter/options'

/** A category and grade of risks about which the user gets no messages. */
interface PushScopeEntry {
  riskType?: string | number
  riskGrade?: string | number
}

export interface PushSettings {
  platPush: boolean
  startTime: string
  endTime: string
  excluded: PushScopeEntry[]
}

export const defaultSettings: PushSettings = { platPush: true, startTime: '9:00', endTime: '13:00', excluded: [] }

type Saved = Fields<'startTime' | 'endTime'> & Fields<'platPush', number | string>

/** Reads the settings from an answer. The server sends the times and the switch either in `data` or outside of it. */
export function settingsOf(body: Saved & Fields<'data', Saved & Fields<'settingMao', PushScopeEntry[]>>): PushSettings {
  const field = <Name extends keyof Saved>(name: Name) => body.data?.[name] ?? body[name]
  return {
    platPush: Number(field('platPush')) === 1,
    startTime: field('startTime') ?? '',
    endTime: field('endTime') ?? '',
    excluded: body.data?.settingMao ?? [],
  }
}

/** Whether an entry is about this category and grade. Grade 0 means all grades. */
const isOf = (entry: PushScopeEntry, riskType: number, riskGrade: number) =>
  sameValue(entry.riskType, riskType) && (!riskGrade || sameValue(entry.riskGrade, riskGrade))

export const isPushed = ({ excluded }: PushSettings, riskType: number, riskGrade: number) =>
  !excluded.some(entry => isOf(entry, riskType, riskGrade))

export function withPush(settings: PushSettings, riskType: number, riskGrade: number, on: boolean): PushSettings {
  const others = settings.excluded.filter(entry => !isOf(entry, riskType, riskGrade))
  const grades = on ? [] : riskGrade ? [riskGrade] : [1, 2, 3, 4, 5]
  return { ...settings, excluded: [...others, ...grades.map(riskGrade => ({ riskType, riskGrade }))] }
}
