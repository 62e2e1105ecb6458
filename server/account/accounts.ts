import { firstClueSettings, firstClueVisits, firstCollectedClues, type ClueSettings } from '../data/account/clues.ts'
import type { Clue } from '../data/clues/clues.ts'
import { firstWatches, type Watches } from '../data/clues/watches.ts'
import { firstSavedSearches, firstSchemes, type Scheme } from '../data/account/schemes.ts'
import { firstSearches } from '../data/account/searches.ts'
import { firstVisits, type Visited } from '../data/account/visits.ts'
import { daysAgo } from '../data/dates.ts'
import { once } from '../data/dice.ts'
import { companies, notable, type Enterprise } from '../data/enterprises.ts'
import { firstFeedback, type Feedback } from '../data/account/feedback.ts'
import { firstCollection, type Collection } from '../data/account/collected.ts'
import { firstMessages, releaseMessage, type Message } from '../data/account/messages.ts'
import { firstAddedOn, firstCollected, firstMonitored, firstPush, firstRead } from '../data/account/monitored.ts'
import { firstMonitoredCases } from '../data/account/monitoredCases.ts'
import type { Dynamic } from '../data/dynamics.ts'
import type { Party } from '../data/parties.ts'
import { legalRepresentative } from '../data/people.ts'
import type { Case } from '../data/risks/cases.ts'
import { hotDebtors } from '../data/risks/dishonest.ts'

/** A keyword that the user searched for. `subType` says in which search, such as 3 for risks. */
export interface Search {
  id: string
  subType: number
  key: string
}

/** A page that the user opened. */
export interface Visit extends Visited {
  id: string
  browseTime: string
}

/** Search conditions that the user has saved, as the app sent them. */
export interface SavedSearch {
  id: string
  key: string
  filterArr: string
  query: string
}

/** A group of monitored parties. Parties in no group are shown in the first one, but aren't in its `members`. */
export interface Group {
  id: string
  groupName: string
  members: Set<Party>
}

export interface PushSettings {
  platPush: number
  startTime: string
  endTime: string
  /** The monitoring events that are not pushed: pairs of a category (`riskType`) and a grade. */
  settingMao: { riskType: number; riskGrade: number }[]
}

// prettier-ignore
export const cardFields = [
  'realName', 'companyName', 'companyKeyno', 'office', 'department', 'industry', 'cardPhone', 'cardEmail', 'address',
] as const

/** A user's data. Changes last until the server stops. */
export interface Account {
  phoneNumber: string
  name: string
  email: string
  password: string
  promotionSource: number
  dateLimitStatus: number
  /** Set when the user enters an invitation code. `by` is the inviting user's telephone number, `at` the time. */
  invited?: { by: string; at: string }
  /** The organisation that the user has joined, and when. */
  joined?: { id: string; at: string }
  /** The business card. It is null until the user saves one of its fields. */
  card: Partial<Record<(typeof cardFields)[number], string>> | null
  /** Newest first. */
  feedback: () => Feedback[]
  collected: () => Collection
  /** The monitored enterprises and persons, in the order in which the user added them. */
  monitored: () => Set<Party>
  /** The day on which the monitoring of each party began. */
  addedOn: () => Map<Party, string>
  /** The codes of the types of monitoring events that the user has switched off. */
  switchedOff: () => Set<number>
  /** Missing until the user saves a push setting. */
  push?: PushSettings
  /** The monitoring events that the user has read. */
  readRisks: () => Set<Dynamic>
  /** The monitoring events that the user has bookmarked ("收藏" in the app), in the order of bookmarking. */
  collectedRisks: () => Set<Dynamic>
  /** The monitored court cases, in the order of adding, each with the day when its monitoring began. */
  monitoredCases: () => Map<Case, string>
  /** The court cases that the user has opened. The one opened last is at the end. */
  viewedCases: () => Set<Case>
  /** The dishonest debtors that the user has opened. The one opened last is at the end. */
  viewedDebtors: () => Set<Enterprise>
  /** The push settings of the monitored cases: 1 on, 0 off. */
  casePush: Record<'dynamicMessage' | 'courseMessage' | 'wechatMessage', number>
  groups: () => Group[]
  clueWatches: () => Watches
  /** The enterprises and persons whose property clues the user has opened. The one opened last is at the end. */
  clueVisits: () => Set<Party>
  collectedClues: () => Set<Clue>
  clueSettings: ClueSettings
  /** The regions in which the user has looked at new enterprises: the region's code, and the day of the last look. */
  regionsOpened: () => Map<string, string>
  messages: () => (Message & { detailId: string })[]
  /** The codes of the kinds of message that the user has switched off. */
  mutedMessages: () => Set<number>
  /** This list and the three below have the newest first. */
  searches: () => Search[]
  visits: () => Visit[]
  savedSearches: () => SavedSearch[]
  schemes: () => (Scheme & { id: string })[]
}

let lastId = 5000
/** Makes the id for anything that a user adds, such as a group or a message. */
export const newId = () => String(++lastId)

export const numbered = (message: Message) => ({ ...message, detailId: newId() })

const accounts = new Map<string, Account>()
/** The telephone numbers of closed accounts. A new account with such a number can't enter an invitation code. */
const cancelled = new Set<string>()

function newAccount(phoneNumber: string, more: Partial<Account> = {}): Account {
  const account: Account = {
    phoneNumber,
    name: phoneNumber && `用户${phoneNumber.slice(-4)}`,
    email: '',
    password: '',
    promotionSource: cancelled.has(phoneNumber) ? 9 : 0,
    dateLimitStatus: 0,
    card: null,
    feedback: once(() => []),
    collected: once(() => new Map()),
    monitored: once(() => new Set()),
    addedOn: once(() => new Map()),
    switchedOff: once(() => new Set()),
    readRisks: once(() => new Set()),
    collectedRisks: once(() => new Set()),
    monitoredCases: once(() => new Map()),
    viewedCases: once(() => new Set()),
    viewedDebtors: once(() => new Set()),
    casePush: { dynamicMessage: 1, courseMessage: 1, wechatMessage: 0 },
    clueWatches: once(() => new Map()),
    clueVisits: once(() => new Set()),
    collectedClues: once(() => new Set()),
    clueSettings: { pushes: true, typesOff: [], kindsOff: [] },
    groups: once(() => [{ id: newId(), groupName: '默认分组', members: new Set() }]),
    regionsOpened: once(() => new Map()),
    messages: once(() => [numbered(releaseMessage())]),
    mutedMessages: once(() => new Set()),
    searches: once(() => []),
    visits: once(() => []),
    savedSearches: once(() => []),
    schemes: once(() => []),
    ...more,
  }
  return account
}

/** What the sample account has already collected, monitored and searched for when the server starts. */
const belongings = () => ({
  collected: once(firstCollection),
  messages: once(() => firstMessages().map(numbered)),
  monitored: once(() => new Set(firstMonitored())),
  addedOn: once(firstAddedOn),
  push: firstPush(),
  readRisks: once(() => new Set(firstRead())),
  collectedRisks: once(() => new Set(firstCollected())),
  monitoredCases: once(firstMonitoredCases),
  viewedDebtors: once(() => new Set(hotDebtors().slice(2))),
  clueWatches: once(firstWatches),
  clueVisits: once(() => new Set(firstClueVisits())),
  collectedClues: once(() => new Set(firstCollectedClues())),
  clueSettings: firstClueSettings(),
  groups: once(() => [
    { id: newId(), groupName: '默认分组', members: new Set<Party>() },
    {
      id: newId(),
      groupName: '重点客户',
      members: new Set([notable().full, companies()[60], legalRepresentative(companies()[60])]),
    },
    { id: newId(), groupName: '供应商', members: new Set<Party>() },
  ]),
  regionsOpened: once(() => new Map([['3301', daysAgo(0)]])),
  searches: once(() => firstSearches.map(search => ({ ...search, id: newId() }))),
  visits: once(() => firstVisits().map(visit => ({ ...visit, id: newId() }))),
  savedSearches: once(() => firstSavedSearches.map(saved => ({ ...saved, id: newId() }))),
  schemes: once(() => firstSchemes.map(scheme => ({ ...scheme, id: newId() }))),
})

export const guest = newAccount('')
const member = { promotionSource: 1, dateLimitStatus: 1 }
/** A new copy of the sample account, as it is when the server starts. */
export const newSample = () =>
  newAccount('13800000001', {
    ...member,
    ...belongings(),
    name: '林知远',
    email: 'lin@example.com',
    password: 'Veqora123',
    card: {
      realName: '林启明',
      companyName: '杭州知远商贸有限公司',
      industry: '批发/零售/贸易',
      department: '采购部',
      office: '2',
      address: '杭州市西湖区湖山路18号',
    },
    feedback: once(firstFeedback),
  })
export const sample = newSample()
for (const account of [
  sample,
  newAccount('13800000002', member),
  newAccount('13800000004', { ...member, name: '合作平台用户' }),
  newAccount('13800000005', { dateLimitStatus: 1 }),
]) {
  accounts.set(account.phoneNumber, account)
}

export function accountOf(phoneNumber: string) {
  let account = accounts.get(phoneNumber)
  if (!account) accounts.set(phoneNumber, (account = newAccount(phoneNumber)))
  return account
}

export const findAccount = (phoneNumber: string) => accounts.get(phoneNumber)

/**
 * The accounts that `user` sees in invitations and organisations. Tests use copies of the sample account, and each copy
 * sees only itself.
 */
export const accountsBeside = (user: Account) =>
  findAccount(user.phoneNumber) === user ? [...accounts.values()] : [user]

export const isSampleAccount = (account: Account) => account.phoneNumber === sample.phoneNumber

/** Whether this is the account for trying out refusals: it can't save settings and can monitor only a few parties. */
export const isRestricted = (account: Account) => account.phoneNumber === '13800000002'

export function removeAccount(account: Account) {
  accounts.delete(account.phoneNumber)
  cancelled.add(account.phoneNumber)
}
