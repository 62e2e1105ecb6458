/*
 * Tests what holds for the API as a whole: signatures, tokens, unknown paths, double paths and
 * pictures, and the search for a person's id by name. Most requests go through `ask`, whose
 * options replace the key or the token. Tests that need a raw request call `api.request`
 * themselves.
 */
import { md5 } from 'js-md5'
import { expect, test } from 'vitest'
import { sampleSigningKeys } from '../src/config/sample.ts'
import { joined } from './answers.ts'
import { api } from './api.ts'
import { notable } from './data/enterprises.ts'
import { postsOf, type Person } from './data/people.ts'
import { ask } from './testing.ts'

/**
 * A handy path for these tests: its handler returns null whatever it is asked, and it isn't among
 * the paths that are open without a token.
 */
const log = '/user/api/v1/invite/accessLog'

test('the API accepts both signing keys, also for an address with Chinese text', async () => {
  // The space, the "&" and the Chinese text must be encoded alike in the signed address and in the
  // address that the server sees, or the signature doesn't match.
  for (const key of Object.values(sampleSigningKeys)) {
    expect(await ask('GET', log, { word: '云 & 海' }, { key })).toEqual({
      code: '0000',
      msg: '',
      success: true,
      data: null,
    })
  }
})

test('the API refuses a request without a signature, or with one by a wrong key or for another address', async () => {
  // Sent without `ask` so that the signature header is missing. The token is good, so the refusal
  // can only come from the signature.
  const unsigned = await api.request(`/api${log}`, { headers: { token: 'sample' } })
  expect(await unsigned.json()).toMatchObject({ code: '9999', msg: '签名无效', success: false })
  expect(await ask('GET', log, {}, { key: 'wrong' })).toMatchObject({ code: '9999' })

  const signature = `1|abcdefghijkl|${md5(`1abcdefghijkl${sampleSigningKeys.debug}http://localhost/api${log}`)}`
  const signed = async (address: string) => {
    const answer = await api.request(address, { headers: { token: 'sample', 'X-YD-Req-Token': signature } })
    return ((await answer.json()) as { code: string }).code
  }
  // The same header passes for the address it was made for and fails once a query is added.
  expect([await signed(`/api${log}`), await signed(`/api${log}?word=a`)]).toEqual(['0000', '9999'])
})

test('the API requires a token, except for services that signed-out users need', async () => {
  expect(await ask('GET', log, {}, { token: '' })).toMatchObject({ code: '4030' })
  expect(await ask('GET', log, {}, { token: 'unknown' })).toMatchObject({ code: '4030' })
  expect(await ask('POST', '/sso/api/v1/third/bdActivation', { deviceId: 'a' }, { token: '' })).toMatchObject({
    code: '0000',
  })
})

test('the error message for an unknown path names the path', async () => {
  expect(await ask('GET', '/vqr/nowhere')).toMatchObject({ code: '9998', msg: '示例接口不回答：GET /vqr/nowhere' })
})

test("the sample API doesn't start if two services answer the same path", () => {
  // `first` answers "/a" twice, but with different methods, which is allowed. Only the same method
  // and path in two services is an error.
  const first = { 'GET /a': () => 1, 'POST /a': () => 2 }
  expect(() => joined(Object.entries({ first, second: { 'GET /b': () => 3 } }))).not.toThrow()
  expect(() => joined(Object.entries({ first, second: { 'POST /a': () => 3 } }))).toThrow(
    'POST /a is answered twice: by first and by second',
  )
})

test.each([
  ['imgs/sy/zwsj.png', 'image/png'],
  ['imgs/default.png', 'image/png'],
  ['imgs/any.png', 'image/svg+xml'],
  ['imgs/..%2f..%2f..%2fpublic/static/xxx.png', 'image/svg+xml'],
])('there is a picture for every file name: %s', async (name, type) => {
  const answer = await api.request(`/web/${name}`)
  expect(answer.headers.get('Content-Type')).toContain(type)
})

test('the id of a person who is named in the records of an enterprise can be found by name', async () => {
  const { full } = notable()
  const { personId, name } = postsOf(full)[0].holder as Person
  const about = async (path: string, fields: object) =>
    (await ask('POST', `/vqr/api/v1/${path}`, { pid: full.pid, ...fields })).data
  const find = (personName: string) => about('person/getPersonId', { personName })
  // The name is sent with its first character in `<em>`, and must still be found.
  expect(await find(`<em>${name[0]}</em>${name.slice(1)}`)).toBe(personId)
  expect(await find('无此人')).toBeNull()
  for (const owner of (await about('business/ultimateBenefitPersonList', { pageSize: 20 })).list)
    expect(await find(owner.invName)).toBe(owner.relateEntStatInfo.personId)
})
