/*
 * Checks how the domain whose requests are signed follows from the environment.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => void vi.unstubAllEnvs())

test.each([
  ['https://api.veqora.example:8443/v1', '', 'api.veqora.example'],
  ['https://api.veqora.example', 'veqora.example', 'veqora.example'],
  ['', '', location.hostname],
])('with the API at "%s" and the own domain "%s", requests to %s are signed', async (api, domain, signed) => {
  // The settings read the environment once, on import, so each case needs a fresh module.
  vi.stubEnv('VITE_API_BASE', api).stubEnv('VITE_OWN_DOMAIN', domain).resetModules()
  expect((await import('./settings')).ownDomain).toBe(signed)
})
