/** What a user has and changes. It lives until the server stops. */
export interface Account {
  phoneNumber: string
  name: string
  email: string
  password: string
  promotionSource: number
  dateLimitStatus: number
  /** Collected policies and projects: type and id, such as "1:260134". */
  collected: Set<string>
}

const accounts = new Map<string, Account>()
const sessions = new Map<string, { account: Account; cid: string; replaced?: boolean }>()

function newAccount (phoneNumber: string, more: Partial<Account> = {}): Account {
  return {
    phoneNumber,
    name: phoneNumber && `用户${phoneNumber.slice(-4)}`,
    email: '',
    password: '',
    promotionSource: 0,
    dateLimitStatus: 0,
    collected: new Set(),
    ...more,
  }
}

const guest = newAccount('')
const member = { promotionSource: 1, dateLimitStatus: 1 }
const sample = newAccount('13800000001', { ...member, name: '林知远', email: 'lin@example.com', password: 'Veqora123' })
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
