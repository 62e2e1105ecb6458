import type { Account } from './account/accounts.ts'
import { enterpriseOf, type Enterprise } from './data/enterprises.ts'
import { partyOf, type Party } from './data/parties.ts'
import { personOf, type Person } from './data/people.ts'

/**
 * The form of every answer. A handler returns an `Envelope` only to set `msg`, `code` or `success`. Any other result
 * becomes the `data`.
 */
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
  /** The signed-in account, or `guest`, which has no telephone number. */
  user: Account
  token: string
  cid: string
}

/**
 * The handlers of one service, by method and path. Each gets the fields of the query string and of the JSON body
 * in one record, and returns the data, an `Envelope`, or a promise of either. Addresses in the data that begin with
 * "/web/" are files of this server. The server puts its origin before them when it sends the answer.
 */
export type Answers = Record<`${'GET' | 'POST'} /${string}`, (asked: any, caller: Caller) => unknown>

/** Puts the handlers of all services into one table. If two services handle the same path, an error names both. */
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

/** A handler for requests about an enterprise. An unknown `pid` is refused. */
export const about =
  (answer: (enterprise: Enterprise, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const enterprise = enterpriseOf(asked.pid)
    return enterprise ? answer(enterprise, asked, caller) : refused('企业不存在')
  }

/** A handler for requests whose `pid` may be the id of an enterprise or of a person. An unknown id is refused. */
export const aboutParty =
  (answer: (party: Party, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const party = partyOf(asked.pid)
    return party ? answer(party, asked, caller) : refused('企业或人员不存在')
  }

/** A handler for requests about a person. An unknown `personId` is refused. */
export const aboutPerson =
  (answer: (person: Person, asked: any, caller: Caller) => unknown) => (asked: any, caller: Caller) => {
    const person = personOf(asked.personId)
    return person ? answer(person, asked, caller) : refused('人员不存在')
  }
