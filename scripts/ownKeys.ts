import type { Plugin } from 'vite'
import { samplePasswordKey, sampleSigningKeys } from '../src/config/sample.ts'

const sampleKeys = { VITE_SIGNING_KEY: sampleSigningKeys.release, VITE_PASSWORD_KEY: samplePasswordKey }

/** The keys that these settings leave as the sample's. */
export const lackingKeys = (env: Record<string, string | undefined>) =>
  Object.entries(sampleKeys)
    .filter(([name, sample]) => !env[name] || env[name] === sample)
    .map(([name]) => name)

/** Stops a release for a real API that would use the sample's keys, which every reader of this repository has. */
export function ownKeys(): Plugin {
  return {
    name: 'own-keys',
    configResolved({ command, mode, env }) {
      if (command !== 'build' || mode !== 'production' || !env.VITE_API_BASE) return
      const names = lackingKeys(env).join(' and ')
      if (names) throw new Error(`A release with VITE_API_BASE needs its own ${names}: see docs/settings.md`)
    },
  }
}
