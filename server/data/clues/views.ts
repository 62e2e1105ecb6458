// Types and helpers for the files that make property clues.
import type { Enterprise } from '../enterprises.ts'
import { isEnterprise, type Named, type Party } from '../parties.ts'
import type { ClueCode } from './codes.ts'

export interface Line {
  key: string
  value: string
  /** 1 if the app shows the value in red, else 0. */
  sign: number
}

/** What a clue shows of its record, and the ids by which the app opens that record. */
export interface Told {
  /** Text is sent as it is, any other content as JSON. */
  content: Line[] | { altBefore: string; altAfter: string } | string
  jump?: { id?: string; projectId?: string; associatedNo?: string; certNo?: string }
  detailData?: object
}

/** A clue made from a record. `clues.ts` adds its id and its owner. */
export interface View {
  code: ClueCode
  date: string
  /** In 10,000 yuan; 0 when unknown. */
  amount: number
  tell(): Told
}

interface Rule<Row> {
  /** A record without a date doesn't become a clue. */
  date: (row: Row) => string | undefined
  amount?: (row: Row) => number | undefined
  tell: (row: Row) => Told
}

export type Source<Owner extends Party = Party> = (owner: Owner) => View[]

const mostOfACode = 30

export const newestFirst = <Row extends { date: string }>(rows: Row[]) =>
  rows.sort((a, b) => (a.date < b.date ? 1 : a.date > b.date ? -1 : 0))

/** Makes clues of one type from the newest records. */
export function viewsOf<Row>(code: ClueCode, rows: Row[], { date, amount, tell }: Rule<Row>): View[] {
  const dated = rows.map(row => ({ row, date: date(row) ?? '' })).filter(({ date }) => date)
  return newestFirst(dated)
    .slice(0, mostOfACode)
    .map(({ row, date }) => ({ code, date, amount: amount?.(row) || 0, tell: () => tell(row) }))
}

/** Like `viewsOf`, but faster for long lists: only the first 30 records are read, so they must be the newest. */
export const firstViewsOf = <Row>(code: ClueCode, rows: Row[], rule: Rule<Row>) =>
  viewsOf(code, rows.slice(0, mostOfACode), rule)

/** A line of a clue. The service sends the text "null" for a missing value. */
export const text = (key: string, value?: string | null): Line => ({ key, value: value || 'null', sign: 0 })

export const sum = (key: string, value: number | string | undefined, unit = ''): Line => ({
  key,
  value: value ? `${value}${unit}` : '-',
  sign: 1,
})

/** An enterprise or a person that a clue mentions. Some records only contain an enterprise's name and `pid`. */
type Mentioned = Named | { pid: string; name: string }

const referenceTo = (named: Mentioned) => ({ key: 'pid' in named ? named.pid : '', value: named.name })

export const name = (key: string, named: Mentioned) => text(key, JSON.stringify(referenceTo(named)))

export const names = (key: string, all: Mentioned[]) =>
  text(key, all.length ? JSON.stringify(all.map(referenceTo)) : '')

export const ofEnterprises =
  (...sources: Source<Enterprise>[]): Source =>
  party =>
    isEnterprise(party) ? sources.flatMap(source => source(party)) : []
