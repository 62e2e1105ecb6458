// Kinds of lines that only the cards of dynamics use.
import dayjs from 'dayjs'
import { figure, orZero, type Figure, type Value } from '@/components/records/figure'
import { line, parties } from '@/components/records/lines'
import { linkOf } from '@/components/records/parties'
import { caseNumber } from '@/components/risks/caseNumber'
import { fromEntities, type Entity } from '@/components/risks/partyRoles'
import type { RiskDynamic } from './dynamic'

/** "从“…”变更为“…”". */
export interface ChangeWords {
  lead: string
  before?: Value
  verb: string
  after?: Value
  red?: boolean
}

export const change = ({ altBefore, altAfter }: RiskDynamic, words?: Partial<ChangeWords>): ChangeWords => ({
  lead: '从',
  before: altBefore,
  verb: '变更为',
  after: altAfter,
  ...words,
})

export const inBlue = (line: Figure): Figure => ({ ...line, tone: 'theme' })

/**
 * Classes for the colours of a line. "blue" keeps blue text blue even when the card turns grey because the user has
 * read it, "grey" is always grey, and "plain" gives links the colour of the text. `DynamicCard` sets the variable
 * `--link`.
 */
const looks = {
  blue: '[--color-theme:var(--link)]',
  grey: '[--color-theme:var(--color-faint)] text-faint',
  plain: '[--color-theme:currentColor]',
}

export const always = (look: keyof typeof looks, line: Figure): Figure => ({ ...line, look: looks[look] })

/** A line whose text opens the court case of the dynamic. */
export const caseLine = (label: string, text: Value, { referenceNo, caseName }: RiskDynamic): Figure => ({
  ...line(label, text),
  link: (text && caseNumber(label, referenceNo || caseName).link) || undefined,
})

/** In a line with links, taps beside the links do nothing: they don't open the card's record. */
export const apart = (line: Figure): Figure => ({
  ...line,
  ownsTaps: Boolean(line.link ?? line.parties?.groups.some(({ names }) => names.some(({ link }) => link))),
})

const inLine = { separator: ',', fold: 'none' } as const

export function partyBlock({ partiesEntityList }: RiskDynamic, ownsTaps = true): Figure {
  const groups = fromEntities(partiesEntityList)
  return groups.length ? { ...parties('当事人', groups, inLine), ownsTaps } : line('当事人', '')
}

export type Subjects = Entity[] | null | undefined

export function linkedNames(label: string, subjects: Subjects) {
  const names = (subjects ?? []).map(key => ({ name: key.entName || '-', link: linkOf(key, 'enterprise') }))
  return names.length ? parties(label, [{ names }], inLine) : line(label, '')
}

export const plainNames = (label: string, names: Value[] | null | undefined, none = '-') =>
  line(label, names?.map(name => name || '-').join(','), none)

/** A line with the start and the end of a period and a word between them. A missing start or end reads "-". */
export const span = (label: string, from: Value, word: string, to: Value) =>
  line(label, `${from || '-'} ${word} ${to || '-'}`)

export const dateToString = (moment: Value) => (orZero(moment) ? '' : dayjs(Number(moment)).format('YYYY年M月D日H时'))

export const withUnit = (label: string, value: Value, unit: string) => figure(label, value, unit, orZero)
