import { accountOf, findAccount, guest, newSample, sample, type Account } from './accounts.ts'

const sessions = new Map<string, { account: Account; cid: string; replaced?: boolean }>()

/** Signs in and returns the token. The tokens of this account on other devices become invalid. */
export function signIn(account: Account, cid: string) {
  for (const session of sessions.values()) {
    if (session.account === account && session.cid !== cid) session.replaced = true
  }
  const token = crypto.randomUUID().replaceAll('-', '')
  sessions.set(token, { account, cid })
  return token
}

export const signOut = (token: string) => sessions.delete(token)

const copies = new Map<string, Account>()

/**
 * The account to which a token belongs, or the code with which the token is refused. Some tokens need no sign-in:
 * "sample" is the sample account, "sample 139…" the account with that telephone number, and "sample copy <any word>"
 * a copy of the sample account that only requests with the same token can change.
 */
export function whoIs(token: string): { user: Account; refusal?: '4030' | '4036' } {
  const [name, phoneNumber] = token.split(' ')
  if (token.startsWith('sample copy ')) {
    if (!copies.has(token)) copies.set(token, newSample())
    return { user: copies.get(token)! }
  }
  if (name === 'sample') return { user: phoneNumber ? accountOf(phoneNumber) : sample }
  const session = sessions.get(token)
  // The tokens of a cancelled account are invalid, even if there is a new account with the same telephone number.
  if (!session || findAccount(session.account.phoneNumber) !== session.account) return { user: guest, refusal: '4030' }
  return session.replaced ? { user: guest, refusal: '4036' } : { user: session.account }
}
