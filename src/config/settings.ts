import { sampleSigningKeys } from './sample'

const env = import.meta.env
const here = typeof location === 'undefined' ? new URL('http://localhost:3000') : new URL(location.origin)

/** True in every build but the release build. */
export const debugBuild = import.meta.env.MODE !== 'production'

/** Address of the API without a "/" at its end; every request path is appended to it. */
export const apiBase: string = env.VITE_API_BASE ?? `${here.origin}/api`
/** Address of the web host that serves agreements and static files. */
export const webHost: string = env.VITE_WEB_HOST ?? here.origin
export const staticBase = `${webHost}/web/`
/** Requests to this domain and to the hosts under it are signed. */
export const ownDomain: string = env.VITE_OWN_DOMAIN ?? here.hostname

export const signingKeys: { debug: string; release: string } = {
  debug: env.VITE_SIGNING_KEY_DEBUG ?? sampleSigningKeys.debug,
  release: env.VITE_SIGNING_KEY ?? sampleSigningKeys.release,
}

export { version } from '../../package.json'
