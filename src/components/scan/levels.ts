import type { Chip } from '@/components/tags/tones'

/** The server sends a level as a number or as a text with digits. */
export type RiskLevel = number | string | null | undefined

const levels: Record<string, Required<Chip> | undefined> = {
  1: { name: '高风险', tone: 'risk' },
  2: { name: '中风险', tone: 'warn' },
  3: { name: '警示', tone: 'caution' },
  4: { name: '提示', tone: 'theme' },
  5: { name: '利好', tone: 'good' },
}

export const tipLevel = 4

export const findLevel = (level: RiskLevel) => levels[Number(level)]

/** The level as a number if it is 1, 2 or 3. Undefined for level 4 ("提示"), which is no risk, and for anything else. */
export const riskLevelOf = (level: RiskLevel) => [1, 2, 3].find(known => known === Number(level))
