/*
 * Offers the permission request, the version and the debug flag on one object.
 */
import { getPermission } from './phone'
import { debugBuild, version } from '@/config/settings'

export const $utils = {
  getPermission,
  getVersion: () => version,
  isDebug: () => debugBuild,
}
