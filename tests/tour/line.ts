import type { Locator } from 'playwright-core'
import type { Store } from '@/store'
import { dimensions } from '@/config/dimensions'
import { findPersonPage, personDimensions } from '@/config/personDimensions'
import { dimension } from '../../server/data/dimensions.ts'
import { notable, type Enterprise } from '../../server/data/enterprises.ts'
import { legalRepresentative, type Person } from '../../server/data/people.ts'
import { ask } from '../../server/testing.ts'

/** What takes work to find is a function, so that only the lines that run pay for it. */
type Lazy<Value> = Value | (() => Value | Promise<Value>)
export type Text = string | RegExp
/** The whole text or name of what is tapped, or anything else that a user does on the page in front. */
export type Tap = Text | ((front: Locator) => Promise<unknown>)

export interface Line {
  /** The page's path without the first "/", with the fixed part of its query. */
  address: string
  /** Tells lines of one address apart where their taps don't. */
  as?: string
  /** More of the query; lists and records travel as JSON. */
  query?: Lazy<Record<string, unknown>>
  /** Texts that only the answers bring. Without any, a row of a list must show. */
  shows?: Lazy<Text | Text[]>
  /** The enterprise in the store, `full` unless named. */
  about?: Enterprise
  /** The person in the store, the legal representative of `full` unless named. */
  person?: Person
  store?: Partial<Store>
  /** More of what is stored. The token is that of a fresh copy of the sample account; "" signs out. */
  storage?: Record<string, unknown>
  /** The address at which the taps begin, for a page that is best reached from another. */
  from?: string
  /** The page that takes its place, for one that only hands on. */
  leadsTo?: string
  /** The way to a sub-tab or a state. Only what the last tap asks is refused or emptied. */
  taps?: Tap[]
  /** Texts that look like a claim or a slip, but stand there whatever the answers are. */
  fixed?: string[]
  /** What doesn't apply to this page, each with the reason. */
  except?: {
    /** It has no failure to show and nothing to try again. */
    retry?: string
    /** It waits for good, or until it leads elsewhere. */
    wait?: string
    /** Without a usable answer it leads elsewhere. */
    stay?: string
  }
}

export const line = (address: string, more: Omit<Line, 'address'> = {}): Line => ({ address, ...more })

export const { full, bank, bare, signs } = notable()
export const boss = legalRepresentative(full) as Person

/** The data of an answer of the sample, for the ids that an address needs. */
export async function answer(method: 'GET' | 'POST', path: string, fields: object = {}) {
  const { success, msg, data } = await ask(method, path, { pid: full.pid, pageCurrent: 1, pageSize: 10, ...fields })
  if (!success) throw new Error(`The sample refuses ${path}: ${msg}`)
  return data
}

/** The first row of a list, about `full` unless the fields name another `pid`. */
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

/** What a tap on the profile's cell for this page and tab would have stored. */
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
