/*
 * Resolves the project's own Vite config under different modes and environment variables, without
 * building anything. Resolving alone runs the key check of the `own-keys` plugin, so the first
 * table looks at whether that promise is rejected. The second table calls the plugin's
 * `closeBundle` hook by hand and reads the names from the logged warning.
 */
import { generateKeyPairSync } from 'node:crypto'
import { createLogger, loadConfigFromFile, resolveConfig } from 'vite'
import { afterEach, expect, test, vi } from 'vitest'
import { samplePasswordKey, sampleService } from '../src/config/sample.ts'

// Stubbed variables belong to the whole process; left in place, the keys of one case would reach
// the next.
afterEach(() => void vi.unstubAllEnvs())

const rsaKey = (modulusLength: number) =>
  generateKeyPairSync('rsa', { modulusLength }).publicKey.export({ type: 'spki', format: 'der' }).toString('base64')

const real = { VITE_API_BASE: 'https://api.veqora.example' }
const keyed = { ...real, VITE_SIGNING_KEY: 'ours', VITE_PASSWORD_KEY: rsaKey(1024) }

const { config: ours } = (await loadConfigFromFile({ command: 'build', mode: 'production' }))!

function configFor(mode: string, env: object) {
  // The variables have to be set first, because Vite reads them while it resolves the config.
  for (const [name, value] of Object.entries(env)) vi.stubEnv(name, value)
  const customLogger = createLogger()
  const warn = vi.spyOn(customLogger, 'warn').mockReturnValue()
  // The promise is returned unawaited, inside an object, so that a test can expect its rejection.
  // `configFile: false` keeps Vite from loading the config file a second time.
  return { config: resolveConfig({ ...ours, configFile: false, mode, customLogger }, 'build'), warn }
}

// prettier-ignore
test.each([
  ['a release for the sample API', 'production', {}, ''],
  ['a debug build for a real API', 'debug', real, ''],
  ['a release with its own keys', 'production', keyed, ''],
  ['a release without keys', 'production', real, 'its own VITE_SIGNING_KEY and VITE_PASSWORD_KEY:'],
  ['a release with an empty key', 'production', { ...keyed, VITE_SIGNING_KEY: '' }, 'its own VITE_SIGNING_KEY:'],
  ["a release with the sample's key", 'production', { ...keyed, VITE_PASSWORD_KEY: samplePasswordKey }, 'its own VITE_PASSWORD_KEY:'],
  ['a release whose key is too long', 'production', { ...keyed, VITE_PASSWORD_KEY: rsaKey(2048) }, 'VITE_PASSWORD_KEY is no'],
  ['a release with a text that is no key', 'production', { ...keyed, VITE_PASSWORD_KEY: 'ours' }, 'VITE_PASSWORD_KEY is no'],
])('the build fails only if a release for a real API lacks valid keys of its own: %s', async (_, mode, env, reason) => {
  const { config } = configFor(mode, env)
  // The message has a colon after the last name, so the reason "its own VITE_SIGNING_KEY:" also
  // proves that no second key is listed.
  if (reason) await expect(config).rejects.toThrow(reason)
  else await expect(config).resolves.toBeDefined()
})

/**
 * These follow the order of `sampleSettings`, because `toEqual` compares the order of the names,
 * too.
 */
const others = ['SERVICE_PHONE', 'SERVICE_EMAIL', 'PRIVACY_POLICY', 'USER_AGREEMENT', 'WECHAT_APP_ID']
const own = Object.fromEntries(others.map(name => [`VITE_${name}`, 'ours']))

// prettier-ignore
test.each([
  ['a release for the sample API', {}, []],
  ['a release with no settings but its keys', keyed, ['VITE_WEB_HOST', ...Object.keys(own)]],
  ["a release with the sample's phone number", { ...keyed, ...own, VITE_WEB_HOST: 'ours', VITE_SERVICE_PHONE: sampleService.phone }, ['VITE_SERVICE_PHONE']],
  ['a release with a place service, but no key for it', { ...keyed, ...own, VITE_WEB_HOST: 'ours', VITE_PLACE_SERVICE: 'ours' }, ['VITE_PLACE_KEY']],
])("the build lists the settings that still have the sample's values: %s", async (_, env, names) => {
  const { config, warn } = configFor('production', env)
  const plugin = (await config).plugins.find(({ name }) => name === 'own-keys') as any
  plugin.closeBundle.handler()
  // Without a warning `match` returns null, which counts as an empty list.
  expect(warn.mock.calls.join().match(/VITE_\w+/g) ?? []).toEqual(names)
})
