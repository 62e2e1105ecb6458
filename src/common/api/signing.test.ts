/*
 * Checks the text that `getYDToken` builds by recomputing its digest with Node's own MD5, and
 * checks which addresses count as the app's own.
 */
import { createHash } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import { signingKey } from '@/config/settings'
import { isOwnAddress } from '@/kit/address'
import { getYDToken } from './signing'

// Only `ownDomain` is replaced; `signingKey` stays the real one, so test and code hash with the
// same key.
vi.mock('@/config/settings', async original => ({ ...(await original<object>()), ownDomain: 'veqora.example' }))

test('the signature binds time, nonce, key and address', () => {
  const url = 'https://api.veqora.example/vqr/api?name=%E6%98%9F'
  const [seconds, nonce, digest, ...rest] = getYDToken(url).split('|')
  expect(rest).toEqual([])
  expect(Math.abs(Number(seconds) - Date.now() / 1000)).toBeLessThan(2)
  expect(nonce).toMatch(/^[A-Za-z0-9]{12}$/)
  expect(digest).toBe(createHash('md5').update(`${seconds}${nonce}${signingKey}${url}`).digest('hex'))
  // The nonce makes two signatures differ even within the same second.
  expect(getYDToken(url)).not.toBe(getYDToken(url))
})

// The domain must end the host name after a dot or be all of it.
test.each([
  ['https://veqora.example/web/', true],
  ['https://api.veqora.example/user', true],
  ['https://maps.example/?from=api.veqora.example', false],
  ['https://notveqora.example/', false],
  ['https://veqora.example.evil.example/', false],
])('%s is the own domain: %s', (url, own) => {
  expect(isOwnAddress(url)).toBe(own)
})
