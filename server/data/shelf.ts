import { once, remembered, type Dice } from './dice.ts'
import { enterprises, notable, type Enterprise } from './enterprises.ts'
import { records } from './records.ts'

export interface Entry {
  owner: Enterprise
  number: number
  /**
   * Ten digits. Example: in 9000120003, 9 is the kind of record, 00012 the enterprise's number and 0003 the record's
   * number.
   */
  id: string
}

/**
 * Whether a record stands at `index` in the list of the sample enterprise `notable().full`. Some of these records get
 * unusual values, such as a missing date, to test the app.
 */
export const isShown = ({ owner, number }: Omit<Entry, 'id'>, index: number) =>
  owner === notable().full && number === index

/**
 * Whether a record lacks all its optional values. True only for the fifth record in each list of the sample enterprise
 * `notable().full`, which has something of every kind.
 */
export const isSparse = (entry: Omit<Entry, 'id'>) => isShown(entry, 4)

/** Returns `values`. For the few sample records that lack all optional values, returns an empty object. */
export const optional = <Values extends object>(entry: Omit<Entry, 'id'>, values: Values): Partial<Values> =>
  isSparse(entry) ? {} : values

/** The fields of a record that are sent: all except its owner and its number. */
export const factsOnly = <Row extends Entry>({ owner: _owner, number: _number, ...facts }: Row) => facts

/**
 * The records of one kind. `of` lists the records of an enterprise. `find` finds a record by its id, or by a text that
 * ends with the id. All ids begin with `digit`. Within a folder such as `server/data/business`, each kind needs its own
 * digit.
 */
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

/** A different name for each number: `stem` and an ending. Once all endings are used, they repeat with a numeral. */
export const nth = (stem: string, endings: readonly string[], number: number) =>
  stem + endings[number % endings.length] + (number < endings.length ? '' : Math.floor(number / endings.length) + 1)
