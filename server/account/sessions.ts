import { accountOf, findAccount, guest, newSample, sample, type Account } from './accounts.ts'

const sessions = new Map<string, { account: Account; cid: string; replaced?: boolean }>()

/** Signs in and gives the token. The account's tokens on other devices end. */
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
 * Who a token stands for, or the code of the refusal. "sample" is always signed in, "sample 139…" as the account of
 * that number, and "sample copy <any word>" as the sample account in its first state, apart from all other users.
 */
export function whoIs(token: string): { user: Account; refusal?: '4030' | '4036' } {
  const [name, phoneNumber] = token.split(' ')
  if (token.startsWith('sample copy ')) {
    if (!copies.has(token)) copies.set(token, newSample())
    return { user: copies.get(token)! }
  }
  if (name === 'sample') return { user: phoneNumber ? accountOf(phoneNumber) : sample }
  const session = sessions.get(token)
  // The account may have been cancelled, which ends its sessions; its number may have a new account by now.
  if (!session || findAccount(session.account.phoneNumber) !== session.account) return { user: guest, refusal: '4030' }
  return session.replaced ? { user: guest, refusal: '4036' } : { user: session.account }
}
