import { createPublicKey } from 'node:crypto'
import type { Plugin, ResolvedConfig } from 'vite'
import {
  sampleAgreements,
  samplePasswordKey,
  samplePlaceKey,
  sampleService,
  sampleSigningKeys,
  sampleWechatAppId,
} from '../src/config/sample.ts'

type Env = Record<string, string | undefined>

const sampleKeys = { VITE_SIGNING_KEY: sampleSigningKeys.release, VITE_PASSWORD_KEY: samplePasswordKey }
const sampleSettings = {
  VITE_WEB_HOST: '',
  VITE_SERVICE_PHONE: sampleService.phone,
  VITE_SERVICE_EMAIL: sampleService.email,
  VITE_PRIVACY_POLICY: sampleAgreements.privacy,
  VITE_USER_AGREEMENT: sampleAgreements.user,
  VITE_WECHAT_APP_ID: sampleWechatAppId,
}

const leftIn = (env: Env, samples: Record<string, string>) =>
  Object.entries(samples)
    .filter(([name, sample]) => !env[name] || env[name] === sample)
    .map(([name]) => name)

/** The keys that aren't set, or still have the value of the sample. */
export const lackingKeys = (env: Env) => leftIn(env, sampleKeys)

/** Whether the app can encrypt passwords with this key: see `encryptPassword.ts`. */
function fitsPasswords(key: string) {
  try {
    const der = Buffer.from(atob(key), 'latin1')
    const { asymmetricKeyType, asymmetricKeyDetails } = createPublicKey({ key: der, format: 'der', type: 'spki' })
    return asymmetricKeyType === 'rsa' && asymmetricKeyDetails?.modulusLength === 1024
  } catch {
    return false
  }
}

/**
 * Checks the settings of a release build for a real API. The build fails if it would use the sample's keys, which are
 * public, or a key with which passwords can't be encrypted. At its end it lists other settings that still have the
 * sample's values.
 */
export function ownKeys(): Plugin {
  let config: ResolvedConfig
  const isReal = () => config.command === 'build' && config.mode === 'production' && Boolean(config.env.VITE_API_BASE)
  return {
    name: 'own-keys',
    configResolved(resolved) {
      config = resolved
      if (!isReal()) return
      const names = lackingKeys(config.env).join(' and ')
      if (names) throw new Error(`A release with VITE_API_BASE needs its own ${names}: see docs/settings.md`)
      if (!fitsPasswords(config.env.VITE_PASSWORD_KEY))
        throw new Error('VITE_PASSWORD_KEY is no public RSA key of 1024 bits: see docs/settings.md')
    },
    closeBundle: {
      order: 'post',
      sequential: true,
      handler() {
        if (!isReal()) return
        const { env, logger } = config
        const names = leftIn(env, sampleSettings)
        if (env.VITE_PLACE_SERVICE) names.push(...leftIn(env, { VITE_PLACE_KEY: samplePlaceKey }))
        if (names.length) logger.warn(`Unset or still the sample's, see docs/settings.md: ${names.join(', ')}`)
      },
    },
  }
}
