import { getToken } from '@/common/account/session'
import { useAnswer } from '@/components/records/useAnswer'
import { store } from '@/store'

/** Whether a page shows `MonitoringInvitation`: signed out, or where the server has said that nobody is monitored. */
export function useInvitation() {
  const count = useAnswer<number>(() => getToken() && { path: '/user/api/v1/collect/searchPersonalCenter' }, {
    lazy: true,
    pick: data => data.supervisoryNum,
  })
  return {
    load: count.load,
    restart: count.restart,
    get isDue() {
      return !store.vuex_isLogin || Number(count.value) === 0
    },
  }
}
