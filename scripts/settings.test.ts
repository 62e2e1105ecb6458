/*
 * Builds the settings module in memory with Vite and checks which of three stubbed environment
 * variables leave their value in the generated code.
 */
import { build, type Rolldown } from 'vite'
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => void vi.unstubAllEnvs())

test('a release contains the settings that it uses, and no other environment variable', async () => {
  const settings = { VITE_SIGNING_KEY: 'ours', VITE_SIGNING_KEY_DEBUG: 'for debug builds', VITE_SOMETHING: 'secret' }
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(name, value)
  const lib = { entry: 'src/config/settings.ts', formats: ['es' as const] }
  const built = await build({ configFile: false, mode: 'production', logLevel: 'silent', build: { lib, write: false } })
  const [{ output }] = built as Rolldown.RolldownOutput[]
  // `VITE_SIGNING_KEY_DEBUG` begins with the name of a used setting, so a match by prefix would
  // fail here.
  expect(Object.values(settings).filter(value => output[0].code.includes(value))).toEqual(['ours'])
})
