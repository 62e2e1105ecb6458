import { termsOf } from '../../marks.ts'
import { once, remembered, type Dice } from '../dice.ts'
import { enterprises, notable, type Enterprise } from '../enterprises.ts'
import { records } from '../records.ts'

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

/** The records of one dimension, by their owner and by their key. `digit` tells their ids from those of other shelves. */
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

/** A right's holder; one without a page has an empty `pid`. */
export interface Holder {
  pid: string
  name: string
}

const institutes = ['临江工业技术研究院', '东岚职业技术大学', '澄湖创新设计中心']

/** The enterprise, and now and then a second holder. */
export const holdersOf = (owner: Enterprise, dice: Dice): Holder[] =>
  dice.chance(0.12) ? [owner, { pid: '', name: dice.pick(institutes) }] : [owner]

export const namesOf = (holders: Holder[]) => holders.map(({ name }) => name).join('；')

export const agents = ['北京砚石知识产权代理有限公司', '上海岚湾专利商标事务所', '杭州槿川知识产权服务有限公司']

/** A right that the searches find. */
export interface Right {
  name: string
  owners: Holder[]
  applyNo?: string
  regNo?: string
}

/** Whether each part of a word stands in a right's name, number or owners. */
export function mentions({ name, applyNo, regNo, owners }: Right, word: unknown) {
  const text = `${name} ${applyNo ?? regNo} ${namesOf(owners)}`.toLowerCase()
  return termsOf(word).every(term => text.includes(term))
}

/** The search by a word among the records of all owners. */
export const searchOf =
  <Row extends Right>(...shelves: { all(): Row[] }[]) =>
  (word: unknown) =>
    shelves.flatMap(({ all }) => all().filter(right => mentions(right, word)))

/** A name for each number, from a stem and endings that come round with a numeral. */
export const nth = (stem: string, endings: readonly string[], number: number) =>
  stem + endings[number % endings.length] + (number < endings.length ? '' : Math.floor(number / endings.length) + 1)
