/*
 * Checks which codes are found in a scanned text. Both readers run on every sample, as they split
 * it differently.
 */
import { expect, test } from 'vitest'
import { scannedInviteCode, scannedSignInCode } from './scannedText'

// An invitation code needs exactly 16 characters, and a second "?" ends the query. The sign-in
// code is whatever stands between the first two "=", even in a web address.
test.each([
  ['https://x.cn/i?from=a&inviteCode=ABCDEFGH12345678', 'ABCDEFGH12345678', 'a&inviteCode'],
  ['https://x.cn/i?inviteCode=ABCDEFGH1234567', undefined, 'ABCDEFGH1234567'],
  ['https://x.cn/i?inviteCode=ABCDEFGH12345678?b=2', 'ABCDEFGH12345678', 'ABCDEFGH12345678?b'],
  ['https://x.cn/i?a=1?inviteCode=ABCDEFGH12345678', undefined, '1?inviteCode'],
  ['code=4f2a=x', undefined, '4f2a'],
  ['code=', undefined, undefined],
  ['https://x.cn/i?inviteCode', undefined, undefined],
  ['星河科技', undefined, undefined],
])('the scanned text %s has the invitation code %s and the sign-in code %s', (text, invitation, signIn) => {
  expect([scannedInviteCode(text), scannedSignInCode(text)]).toEqual([invitation, signIn])
})
