import { getToken } from '@/common/account/session'
import type { Fields } from '@/components/records/fields'
import { useAnswer } from '@/components/records/useAnswer'
import { store } from '@/store'

/**
 * Whether to show `MonitoringInvitation`: to users who are signed out, or who monitor nobody according to the server.
 */
export function useInvitation() {
  const count = useAnswer(() => getToken() && { path: '/user/api/v1/collect/searchPersonalCenter' }, {
    lazy: true,
    pick: ({ supervisoryNum }: Fields<'supervisoryNum', number>) => supervisoryNum,
  })
  return {
    load: count.load,
    restart: count.restart,
    get isDue() {
      return !store.vuex_isLogin || Number(count.value) === 0
    },
  }
}
