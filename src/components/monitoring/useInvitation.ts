import { getToken } from '@/common/account/session'
import type { Fields } from '@/components/records/fields'
import { useAnswer } from '@/components/records/useAnswer'
import { store } from '@/store'

/** Whether a page shows `MonitoringInvitation`: signed out, or where the server has said that nobody is monitored. */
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
