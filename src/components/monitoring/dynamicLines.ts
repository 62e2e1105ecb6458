// Functions that make the lines on the cards of monitoring events.
import dayjs from 'dayjs'
import { figure, orZero, type Figure, type Value } from '@/components/records/figure'
import { line, parties } from '@/components/records/lines'
import { linkOf } from '@/components/records/parties'
import { caseNumber } from '@/components/risks/caseNumber'
import { fromEntities, type Entity } from '@/components/risks/partyRoles'
import type { RiskDynamic } from './dynamic'

/** The parts of a sentence such as "从“…”变更为“…”". */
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
 * Classes for the colours of a line. A card turns grey once the user has read it. "blue": blue text and links stay blue
 * on a grey card. "grey": the line is always grey. "plain": links have the colour of the text around them.
 * `DynamicCard` sets the variable `--link`.
 */
const looks = {
  blue: '[--color-theme:var(--link)]',
  grey: '[--color-theme:var(--color-faint)] text-faint',
  plain: '[--color-theme:currentColor]',
}

export const always = (look: keyof typeof looks, line: Figure): Figure => ({ ...line, look: looks[look] })

/** A line whose text is a link to the court case that the monitoring event is about. */
export const caseLine = (label: string, text: Value, { referenceNo, caseName }: RiskDynamic): Figure => ({
  ...line(label, text),
  link: (text && caseNumber(label, referenceNo || caseName).link) || undefined,
})

/** If the line has links, a tap beside the links does nothing. Without `apart`, such a tap opens the card's record. */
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

export const span = (label: string, from: Value, word: string, to: Value) =>
  line(label, `${from || '-'} ${word} ${to || '-'}`)

export const dateToString = (moment: Value) => (orZero(moment) ? '' : dayjs(Number(moment)).format('YYYY年M月D日H时'))

export const withUnit = (label: string, value: Value, unit: string) => figure(label, value, unit, orZero)
