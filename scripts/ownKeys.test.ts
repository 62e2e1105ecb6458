import { resolveConfig } from 'vite'
import { afterEach, expect, test, vi } from 'vitest'
import { samplePasswordKey } from '../src/config/sample.ts'

afterEach(() => void vi.unstubAllEnvs())

const real = { VITE_API_BASE: 'https://api.veqora.example' }
const keyed = { ...real, VITE_SIGNING_KEY: 'ours', VITE_PASSWORD_KEY: 'ours' }

// prettier-ignore
test.each([
  ['a release for the sample', 'production', {}, ''],
  ['a debug build for a real API', 'debug', real, ''],
  ['a release with its own keys', 'production', keyed, ''],
  ['a release without keys', 'production', real, 'VITE_SIGNING_KEY and VITE_PASSWORD_KEY'],
  ['a release with an empty key', 'production', { ...keyed, VITE_SIGNING_KEY: '' }, 'VITE_SIGNING_KEY'],
  ["a release with the sample's key", 'production', { ...keyed, VITE_PASSWORD_KEY: samplePasswordKey }, 'VITE_PASSWORD_KEY'],
])('what %s is stopped for', async (_, mode, env, missing) => {
  for (const [name, value] of Object.entries<string>(env)) vi.stubEnv(name, value)
  const config = resolveConfig({ mode }, 'build')
  if (missing) await expect(config).rejects.toThrow(`its own ${missing}:`)
  else await expect(config).resolves.toBeDefined()
})
