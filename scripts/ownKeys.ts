import type { Plugin } from 'vite'
import { samplePasswordKey, sampleSigningKeys } from '../src/config/sample.ts'

const sampleKeys = { VITE_SIGNING_KEY: sampleSigningKeys.release, VITE_PASSWORD_KEY: samplePasswordKey }

/** Stops a release for a real API that would use the sample's keys, which every reader of this repository has. */
export function ownKeys(): Plugin {
  return {
    name: 'own-keys',
    configResolved({ command, mode, env }) {
      if (command !== 'build' || mode !== 'production' || !env.VITE_API_BASE) return
      const missing = Object.entries(sampleKeys).filter(([name, sample]) => !env[name] || env[name] === sample)
      if (!missing.length) return
      const names = missing.map(([name]) => name).join(' and ')
      throw new Error(`A release with VITE_API_BASE needs its own ${names}: see docs/settings.md`)
    },
  }
}
