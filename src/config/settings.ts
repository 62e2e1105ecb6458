import {
  sampleAgreements,
  samplePasswordKey,
  samplePlaceKey,
  sampleService,
  sampleSigningKeys,
  sampleWechatAppId,
} from './sample'

const here = typeof location === 'undefined' ? new URL('http://localhost:3000') : new URL(location.origin)

export const debugBuild = import.meta.env.MODE !== 'production'

/** Address of the API without a "/" at its end; every request path is appended to it. */
export const apiBase: string = import.meta.env.VITE_API_BASE || `${here.origin}/api`
/** Address of the web host that serves agreements and static files. */
export const webHost: string = import.meta.env.VITE_WEB_HOST || here.origin
export const staticBase = `${webHost}/web/`
/** The host with the pictures of the dimensions (kinds of record), in the folder "/imgs/detail/icon/". */
export const contentBase: string = import.meta.env.VITE_CONTENT_BASE || `${webHost}/web`
/**
 * The address of map tiles, with {z}, {x} and {y} in it. The tiles have to use GCJ-02 coordinates, as all Chinese maps
 * do. Without an address, maps have a plain background.
 */
export const mapTiles: string = import.meta.env.VITE_MAP_TILES || ''
/**
 * The address of the service that finds places on the map by a word. It has a default only if the app uses the sample
 * API.
 */
export const placeService: string =
  import.meta.env.VITE_PLACE_SERVICE || (import.meta.env.VITE_API_BASE ? '' : `${webHost}/maps`)
export const placeKey: string = import.meta.env.VITE_PLACE_KEY || samplePlaceKey
/** The address of a web page that the page "企业图谱" shows below the enterprise's name. Empty if there is none. */
export const chartPage: string = import.meta.env.VITE_CHART_PAGE || ''
/** Requests to this domain and to the hosts under it are signed. */
export const ownDomain: string = import.meta.env.VITE_OWN_DOMAIN || new URL(apiBase, here).hostname

export const signingKey: string = debugBuild
  ? import.meta.env.VITE_SIGNING_KEY_DEBUG || sampleSigningKeys.debug
  : import.meta.env.VITE_SIGNING_KEY || sampleSigningKeys.release

/** The server's public RSA key, with which passwords are encrypted: 1024 bits, SubjectPublicKeyInfo, base64. */
export const passwordPublicKey: string = import.meta.env.VITE_PASSWORD_KEY || samplePasswordKey

export const privacyPolicyDocumentId: string = import.meta.env.VITE_PRIVACY_POLICY || sampleAgreements.privacy
export const userAgreementDocumentId: string = import.meta.env.VITE_USER_AGREEMENT || sampleAgreements.user

export const servicePhone: string = import.meta.env.VITE_SERVICE_PHONE || sampleService.phone
export const serviceEmail: string = import.meta.env.VITE_SERVICE_EMAIL || sampleService.email
export const website: string = import.meta.env.VITE_WEBSITE || `${staticBase}site`
export const downloadPage: string = import.meta.env.VITE_DOWNLOAD_PAGE || `${staticBase}download`
/** The host of the users' pictures: the path of a member's photo is appended to it. */
export const userImages: string = import.meta.env.VITE_USER_IMAGES || staticBase
/** The path of the API to which the app uploads the pictures of a feedback. */
export const uploadPath: string = import.meta.env.VITE_UPLOAD_PATH || '/operation/api/custFeedback/uploadAnnex'

/** The address that the app asks for a newer version, and the id under which the app is known there. */
export const upgradeCheck: string = import.meta.env.VITE_UPGRADE_CHECK || `${staticBase}upgrade`
export const upgradeAppId: string = import.meta.env.VITE_UPGRADE_APP_ID || 'vqr-app'

/**
 * The address of WeChat's API, or better that of a server of yours that adds the secret and passes the request on.
 * Anybody who has the app can read a secret that is set here.
 */
export const wechatApi: string = import.meta.env.VITE_WECHAT_API || `${staticBase}wechat`
export const wechatAppId: string = import.meta.env.VITE_WECHAT_APP_ID || sampleWechatAppId
export const wechatSecret: string | undefined = import.meta.env.VITE_WECHAT_SECRET || undefined

export { version } from '../../package.json'
