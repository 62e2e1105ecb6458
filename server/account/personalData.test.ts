/*
 * Checks the business card and the cancelling of an account. Both tests use telephone numbers of
 * their own, because the accounts persist on the server from one request to the next.
 */
import { expect, test } from 'vitest'
import { ask } from '../testing.ts'

const centre = '/sso/api/userCenter'

test('a business card is null until a field is saved, and saving one field keeps the others', async () => {
  const caller = { token: 'sample 13731000003' }
  const card = async () => (await ask('GET', `${centre}/gePersonalCardInfo`, {}, caller)).data
  expect(await card()).toBeNull()
  await ask('POST', `${centre}/addPersonalCardInfo`, { realName: '周宁' }, caller)
  await ask('POST', `${centre}/addPersonalCardInfo`, { industry: '教育' }, caller)
  // The second save sent no name, yet the name is kept. A field that was never saved comes back as
  // null, not missing.
  expect(await card()).toMatchObject({ realName: '周宁', industry: '教育', office: null })
})

test('cancelling an account needs its number and the SMS code, and frees the number for a new account', async () => {
  const phoneNumber = '13731000004'
  const signIn = async () =>
    (await ask('POST', '/sso/sso/vqrLogin', { loginWay: 'smsCode', username: phoneNumber, password: '1234' })).data
  const caller = await signIn()
  await ask('POST', `${centre}/updateVqrClientUserInfo`, { name: '旧昵称' }, caller)
  const cancel = async (fields: object, who = caller) =>
    (await ask('POST', `${centre}/cancelAccount`, { phoneNumber, code: '1234', ...fields }, who)).success

  // The refused attempts come first, since the successful one removes the account that they need.
  expect(await cancel({ code: '0000' })).toBe(false)
  expect(await cancel({ phoneNumber: '13800000004' })).toBe(false)
  // The number is right here, but the shared sample account can't be cancelled.
  expect(await cancel({ phoneNumber: '13800000001' }, { token: 'sample' })).toBe(false)
  expect(await cancel({})).toBe(true)
  expect((await ask('GET', `${centre}/getVqrClientUserInfo`, {}, caller)).code).toBe('4030')
  // Signing in again creates a new account: the nickname is back to the default with the last four
  // digits, and 9 records the earlier cancellation.
  const { data } = await ask('GET', `${centre}/getVqrClientUserInfo`, {}, await signIn())
  expect(data).toMatchObject({ name: '用户0004', promotionSource: 9 })
})
