/*
 * Checks that `codeIn` finds a code in the app's own share texts and in texts that people write
 * around it.
 */
import { expect, test } from 'vitest'
import { invitationText } from './invitations'
import { organisationText } from './organisations'
import { codeIn } from './useClipboardCode'

const code = 'ABCDEFGH12345678'

test.each([
  [invitationText(code), code],
  [`邀请码${code}XYZ`, code],
  [`${code} 是我的邀请码`, code],
  [`订单0000000000000000 邀请码 ${code}`, code],
  [code, undefined],
  [`邀请码${code.toLowerCase()}`, undefined],
  [`邀请码${code.slice(1)}`, undefined],
])('the invitation code in %j is %s', (text, found) => expect(codeIn(text, '邀请码', 16)).toBe(found))

// "HUAXI" also fits `[A-Z0-9]{5}` and comes first, so the search has to begin at 企业码.
test("an organisation's name is not taken for its code", () => {
  expect(codeIn(organisationText({ groupName: 'HUAXI商会', businessCode: 'HX6M9' }), '企业码', 5)).toBe('HX6M9')
})
