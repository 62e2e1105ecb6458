import { ask, isSuccess, send, showFailure, type RequestTag } from '@/common/api/request'
import { getToken } from './session'
import { readStorage } from '@/kit/storage'

export interface UserRecord {
  /** The nickname. */
  name?: string
  photoUrl?: string
  /** Empty while no e-mail address is bound. */
  email?: string
  phoneNumber?: string
  /**
   * 0: no invitation code is bound yet. 9: the user has cancelled an earlier account, and can't bind a code. Any other
   * value: a code is bound, or the account comes from a promotion.
   */
  promotionSource?: number
  /** 0 while an invitation code can still be entered. */
  dateLimitStatus?: number
}

const path = '/sso/api/userCenter/getVqrClientUserInfo'

/** The request for the user's record, in the form that `useAnswer` takes. */
export const userQuestion = { path }

/** The partner platform manages the nickname, e-mail address and password of users whose `addressType` is 2. */
export const isManagedByPartner = () => String(readStorage('addressType')) === '2'

/** The signed-in user's record. Undefined after a failure, which `ask` has already shown to the user. */
export async function askUserRecord(tag?: RequestTag): Promise<UserRecord | undefined> {
  const answer = await ask<UserRecord | null>(path, undefined, undefined, tag)
  return answer.ok ? (answer.data ?? {}) : undefined
}

/** The record of a user who signs in, empty if it can't be read. Undefined when the session has ended meanwhile. */
export async function readRecordAtSignIn(): Promise<UserRecord | undefined> {
  const token = getToken()
  const reply = await send(path)
  if (getToken() !== token) return undefined
  if (!reply) return {}
  if (isSuccess(reply)) return reply.data ?? {}
  showFailure(reply, path, token, 'PolicyList')
  return getToken() ? {} : undefined
}
