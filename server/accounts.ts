import { once } from './data/dice.ts'
import { companies, notable, type Enterprise } from './data/enterprises.ts'
import { messagesFor, type Message } from './data/messages.ts'
import { policies } from './data/policies.ts'

export interface Collected {
  refId: string
  /** 1 a policy, 2 a policy project. */
  collectType: number
  projectName: string
  departmentName: string
  pubDate: string
}

/** What a user has and changes. It lives until the server stops. */
export interface Account {
  phoneNumber: string
  name: string
  email: string
  password: string
  promotionSource: number
  dateLimitStatus: number
  /** Policies and projects by type and id, such as "1:260013", last collected last. */
  collected: () => Map<string, Collected>
  monitored: () => Set<Enterprise>
  messages: () => Message[]
}

const accounts = new Map<string, Account>()
const sessions = new Map<string, { account: Account; cid: string; replaced?: boolean }>()

function newAccount (phoneNumber: string, more: Partial<Account> = {}): Account {
  const account: Account = {
    phoneNumber,
    name: phoneNumber && `用户${phoneNumber.slice(-4)}`,
    email: '',
    password: '',
    promotionSource: 0,
    dateLimitStatus: 0,
    collected: once(() => new Map()),
    monitored: once(() => new Set()),
    messages: once(() => messagesFor([...account.monitored()])),
    ...more,
  }
  return account
}

/** What the sample account has collected and monitors from the start. */
const belongings = {
  collected: once(() => new Map(policies().slice(5, 8).map(({ applyId, name, departmentName, pubDate }) =>
    [`1:${applyId}`, { refId: applyId, collectType: 1, projectName: name, departmentName, pubDate }]))),
  monitored: once(() => new Set([notable().full, ...companies().slice(60, 66)])),
}

const guest = newAccount('')
const member = { promotionSource: 1, dateLimitStatus: 1 }
const sample = newAccount('13800000001', { ...member, ...belongings, name: '林知远', email: 'lin@example.com', password: 'Veqora123' })
for (const account of [sample, newAccount('13800000002', member), newAccount('13800000004', { ...member, name: '合作平台用户' })]) {
  accounts.set(account.phoneNumber, account)
}

/** The account of a telephone number; an unknown number gets a new one. */
export function accountOf (phoneNumber: string) {
  let account = accounts.get(phoneNumber)
  if (!account) accounts.set(phoneNumber, account = newAccount(phoneNumber))
  return account
}

export const findAccount = (phoneNumber: string) => accounts.get(phoneNumber)

/** Signs in and gives the token. The account's tokens on other devices end. */
export function signIn (account: Account, cid: string) {
  for (const session of sessions.values()) {
    if (session.account === account && session.cid !== cid) session.replaced = true
  }
  const token = crypto.randomUUID().replaceAll('-', '')
  sessions.set(token, { account, cid })
  return token
}

export const signOut = (token: string) => sessions.delete(token)

/** Who a token stands for, or the code of the refusal. "sample" is always signed in. */
export function whoIs (token: string): { user: Account; refusal?: '4030' | '4036' } {
  if (token === 'sample') return { user: sample }
  const session = sessions.get(token)
  if (!session) return { user: guest, refusal: '4030' }
  return session.replaced ? { user: guest, refusal: '4036' } : { user: session.account }
}
