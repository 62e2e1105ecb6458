import { apiBase, staticBase } from '@/config/settings'

export const $baseUrl = apiBase
export const $ossUrl = staticBase
/** Prefix of the pictures packaged with the app. */
export const $dataUrl = { imgUrl: '/static/' }

/** The address of a picture on the web host. The `path` may begin with "/" or not. */
export const ossPicture = (path: string) => $ossUrl + path.replace(/^\//, '')
