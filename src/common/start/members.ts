// Templates can use these functions and values, and the keys of the store, without an import. Example:
// `v-if="vuex_isLogin"`.
import type { App } from 'vue'
import { $baseUrl, $dataUrl, $ossUrl } from '@/common/api/addresses'
import { $bus } from './bus'
import { $moment } from '@/common/text/dates'
import { $api, getPermission } from '@/common/taps/makePhoneCall'
import { $request } from '@/common/api/request'
import { $routes } from '@/common/taps/profiles'
import { getInviteTimeList, getRecentTimeList, getTimeList } from '@/common/text/timeRanges'
import { debugBuild, version } from '@/config/settings'
import { $hideLoading, $showLoading, $uStore, store, type Store } from '@/store'

const $utils = {
  getPermission,
  getVersion: () => version,
  isDebug: () => debugBuild,
  getTimeList,
  getRecentTimeList,
  getInviteTimeList,
}

const members = {
  $request,
  $showLoading,
  $hideLoading,
  $uStore,
  $baseUrl,
  $ossUrl,
  $dataUrl,
  $bus,
  $moment,
  $api,
  $utils,
  $routes,
}

declare module 'vue' {
  interface ComponentCustomProperties extends Readonly<Store>, Readonly<typeof members> {}
}

/** Makes `members` and the keys of the store available in every template. The keys are read-only. */
export function installMembers(app: App) {
  const { globalProperties } = app.config
  Object.assign(globalProperties, members)
  for (const key of Object.keys(store)) {
    Object.defineProperty(globalProperties, key, { get: () => store[key as keyof Store] })
  }
}
