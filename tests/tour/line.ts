import type { Locator } from 'playwright-core'
import type { Store } from '@/store'
import { dimensions } from '@/config/dimensions'
import { findPersonPage, personDimensions } from '@/config/personDimensions'
import { dimension } from '../../server/data/dimensions.ts'
import { notable, type Enterprise } from '../../server/data/enterprises.ts'
import { legalRepresentative, type Person } from '../../server/data/people.ts'
import { ask } from '../../server/testing.ts'

/** A value, or a function that returns the value. The function isn't called if the tour leaves out this page. */
type Lazy<Value> = Value | (() => Value | Promise<Value>)
export type Text = string | RegExp
/** The whole text or name of the element to tap, or a function for any other action. */
export type Tap = Text | ((front: Locator) => Promise<unknown>)

export interface Line {
  /** The page's path without the first "/". It may end with a query, such as "?isToday=1". */
  address: string
  /** A name that tells this line from others with the same address and taps. */
  as?: string
  /** More parameters for the address. Lists and objects become JSON. */
  query?: Lazy<Record<string, unknown>>
  /**
   * Texts that the page can show only with the answers of the API. The tour waits for them. If `shows` is missing, it
   * waits for a row of a list.
   */
  shows?: Lazy<Text | Text[]>
  /**
   * The enterprise that the page is about. By default `full`, the sample enterprise with nearly every kind of record.
   */
  about?: Enterprise
  /** The person in the store; by default the legal representative of `full`. */
  person?: Person
  store?: Partial<Store>
  /**
   * More values for `localStorage`. By default a new copy of the sample account is signed in. With `{ token: '' }`,
   * nobody is signed in.
   */
  storage?: Record<string, unknown>
  /** The address of another page where the taps begin, if the page is best opened from there. */
  from?: string
  /** The path of the page that opens instead, if this page only redirects. */
  leadsTo?: string
  /**
   * Taps that the tour makes before it checks the page, for example to open a sub-tab. Refused requests and empty
   * answers are simulated only after the last tap.
   */
  taps?: Tap[]
  /**
   * Correct texts that look like a mistake, such as "0/500" below an empty text field. The test of the page ignores
   * them.
   */
  fixed?: string[]
  /** The number of a countdown. It isn't compared, because it depends on how fast the page loads. */
  countdown?: RegExp
  /** The reason why the page needs no retry button if its requests fail. */
  noRetry?: string
}

export const line = (address: string, more: Omit<Line, 'address'> = {}): Line => ({ address, ...more })

export const { full, bank, bare, signs } = notable()
export const boss = legalRepresentative(full) as Person

/** Asks the sample API for data, for example to find the id of a record. */
export async function answer(method: 'GET' | 'POST', path: string, fields: object = {}) {
  const { success, msg, data } = await ask(method, path, { pid: full.pid, pageCurrent: 1, pageSize: 10, ...fields })
  if (!success) throw new Error(`The sample refuses ${path}: ${msg}`)
  return data
}

/** The first row that the sample API returns for a list. By default, it is a list of the enterprise `full`. */
export const firstRow = async (path: string, fields?: object) => (await answer('POST', path, fields)).list[0]

export const typeInto =
  (placeholder: Text, text: string): Tap =>
  front =>
    front.getByPlaceholder(placeholder).fill(text)

export const valueOf = async <Value>(lazy: Lazy<Value>) =>
  (typeof lazy === 'function' ? await (lazy as () => unknown)() : lazy) as Value

export function addressOf({ address }: Line) {
  const [page, search] = address.split('?')
  return { page, query: new URLSearchParams(search) }
}

export const nameOf = ({ address, as, taps = [] }: Line) =>
  [address, ...(as ? [as] : taps.filter(tap => typeof tap !== 'function'))].join(' › ')

/**
 * Finds the cell on an enterprise's profile that opens the page of `line`. Returns the values that the app stores when
 * the user taps this cell: its name and id.
 */
function cellOf(line: Line) {
  const { page, query } = addressOf(line)
  const cells = dimensions.filter(cell => cell.page === page && String(cell.sel ?? null) === String(query.get('sel')))
  const cell = cells.find(({ group }) => (group === 'history') === (query.get('selIndex') === '1')) ?? cells[0]
  return cell && { vuex_selName: cell.name, vuex_selId: String(dimension(cell.group, cell.name)?.id ?? '') }
}

function personCellOf(line: Line) {
  const { page, query } = addressOf(line)
  const cell = personDimensions.find(({ group, names }) => {
    const target = findPersonPage(group, names[0])
    return target?.page === page && String(target.query.sel) === query.get('sel')
  })
  return cell && { vuex_pelName: cell.names[0] }
}

export function storeOf(line: Line): Partial<Store> {
  const { about = full, person = boss } = line
  return {
    vuex_pid: about.pid,
    vuex_entName: about.name,
    vuex_entLogo: about.logo,
    vuex_entCode: about.industry[0].code,
    vuex_industryFirstCode: about.industry[0].code,
    vuex_group: '0',
    vuex_personId: person.personId,
    vuex_personName: person.name,
    ...cellOf(line),
    ...personCellOf(line),
    ...line.store,
  }
}
