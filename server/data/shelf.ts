import { once, remembered, type Dice } from './dice.ts'
import { enterprises, notable, type Enterprise } from './enterprises.ts'
import { records } from './records.ts'

export interface Entry {
  owner: Enterprise
  number: number
  /** Ten digits: the shelf, the owner and the number. An application or registration number ends with them. */
  id: string
}

/** The record with this number of the enterprise that has something of everything. */
export const isShown = ({ owner, number }: Omit<Entry, 'id'>, place: number) =>
  owner === notable().full && number === place

/** The record of each list that lacks every value that may be missing. */
export const isSparse = (entry: Omit<Entry, 'id'>) => isShown(entry, 4)

/** Values that may be missing. */
export const optional = <Values extends object>(entry: Omit<Entry, 'id'>, values: Values): Partial<Values> =>
  isSparse(entry) ? {} : values

/** What is sent of an entry: all but its owner and number. */
export const factsOnly = <Row extends Entry>({ owner: _owner, number: _number, ...facts }: Row) => facts

/** The records of one dimension, by their owner and by their key. `digit` tells their ids from those of the other shelves in its folder. */
export function shelf<Facts>(
  digit: number,
  theme: string,
  make: (dice: Dice, entry: Entry) => Facts,
  mayHave = (_owner: Enterprise) => true,
) {
  const of = remembered((owner: Enterprise) =>
    !mayHave(owner)
      ? []
      : records(owner, theme, (dice, number) => {
          const entry = { owner, number, id: String(digit * 1e9 + owner.number * 1e4 + number).padStart(10, '0') }
          return Object.assign(entry, make(dice, entry))
        }),
  )

  function find(key: unknown) {
    const [id, owner, number] = /\d(\d{5})(\d{4})$/.exec(String(key)) ?? []
    const enterprise = enterprises()[Number(owner)]
    const record = enterprise && of(enterprise)[Number(number)]
    return record?.id === id ? record : undefined
  }

  return { of, find, all: once(() => enterprises().flatMap(of)) }
}

/** A name for each number, from a stem and endings that come round with a numeral. */
export const nth = (stem: string, endings: readonly string[], number: number) =>
  stem + endings[number % endings.length] + (number < endings.length ? '' : Math.floor(number / endings.length) + 1)
