import type { Locator } from 'playwright-core'
import type { Store } from '@/store'
import { dimensions } from '@/config/dimensions'
import { findPersonPage, personDimensions } from '@/config/personDimensions'
import { dimension } from '../../server/data/dimensions.ts'
import { notable, type Enterprise } from '../../server/data/enterprises.ts'
import { legalRepresentative, type Person } from '../../server/data/people.ts'
import { ask } from '../../server/testing.ts'

/** A value, or a function that works it out. A function runs only if its line runs. */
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
  /** Texts that show only when the answers have come. Without any, the row of a list must show. */
  shows?: Lazy<Text | Text[]>
  /** The enterprise in the store; `full` by default. */
  about?: Enterprise
  /** The person in the store; by default the legal representative of `full`. */
  person?: Person
  store?: Partial<Store>
  /** More values for the storage. By default the user is a new copy of the sample account; an empty token signs out. */
  storage?: Record<string, unknown>
  /** The address of another page where the taps begin, if the page is best opened from there. */
  from?: string
  /** The page that replaces it, for a page that only redirects. */
  leadsTo?: string
  /**
   * The taps that lead to a sub-tab or a state. Only the requests after the last tap are refused or get empty answers.
   */
  taps?: Tap[]
  /**
   * Texts such as "0" or "暂无" that the tour would take for a mistake, but that always show, whatever the answers are.
   */
  fixed?: string[]
  /** Rules that don't apply to this page, each with the reason. */
  except?: {
    /** The page offers no retry. */
    retry?: string
    /** The page never stops loading, or loads until it opens another page. */
    wait?: string
    /** Without a usable answer the page opens another one. */
    stay?: string
  }
}

export const line = (address: string, more: Omit<Line, 'address'> = {}): Line => ({ address, ...more })

export const { full, bank, bare, signs } = notable()
export const boss = legalRepresentative(full) as Person

/** The data of an answer of the sample API, to find ids for an address. */
export async function answer(method: 'GET' | 'POST', path: string, fields: object = {}) {
  const { success, msg, data } = await ask(method, path, { pid: full.pid, pageCurrent: 1, pageSize: 10, ...fields })
  if (!success) throw new Error(`The sample refuses ${path}: ${msg}`)
  return data
}

/** The first row of a list of the sample API. It is about `full`, unless `fields` has another `pid`. */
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

/** The values that the app stores when a user opens this page and tab by a cell of the profile. */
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
