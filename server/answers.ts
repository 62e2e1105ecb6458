import type { Account } from './account/accounts.ts'
import { enterpriseOf, type Enterprise } from './data/enterprises.ts'
import { partyOf, type Party } from './data/parties.ts'
import { personOf, type Person } from './data/people.ts'

/** An answer that is more than its data. */
export class Envelope {
  constructor(
    readonly data: unknown,
    readonly msg = '',
    readonly code = '0000',
    readonly success = code === '0000',
  ) {}
}

export const refused = (msg: string, code = '1001') => new Envelope(null, msg, code)

export interface Caller {
  /** Who asks: an account without a telephone number when nobody is signed in. */
  user: Account
  token: string
  cid: string
}

/**
 * The answers of one service by method and path. Each gets the fields of the query string
 * and of the JSON body in one record, and gives the data, an `Envelope`, or a promise of either.
 * Addresses of the sample's own files begin with "/web/"; the app gets them whole.
 */
export type Answers = Record<`${'GET' | 'POST'} /${string}`, (asked: any, caller: Caller) => unknown>

/** The answers of all services, which come with their names, as one table. No path may be answered twice. */
export function joined(services: [name: string, answers: Answers][]) {
  const owners = new Map<string, string>()
  for (const [name, answers] of services) {
    for (const path of Object.keys(answers)) {
      if (owners.has(path)) throw new Error(`${path} is answered twice: by ${owners.get(path)} and by ${name}`)
      owners.set(path, name)
    }
  }
  return new Map(services.flatMap(([, answers]) => Object.entries(answers)))
}

/** An answer about the enterprise whose `pid` is asked for. */
export const about =
  (answer: (enterprise: Enterprise, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const enterprise = enterpriseOf(asked.pid)
    return enterprise ? answer(enterprise, asked, caller) : refused('企业不存在')
  }

/** The same where `pid` may also hold a `personId`. */
export const aboutParty =
  (answer: (party: Party, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const party = partyOf(asked.pid)
    return party ? answer(party, asked, caller) : refused('企业或人员不存在')
  }

/** An answer about the person whose `personId` is asked for. */
export const aboutPerson =
  (answer: (person: Person, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const person = personOf(asked.personId)
    return person ? answer(person, asked, caller) : refused('人员不存在')
  }
