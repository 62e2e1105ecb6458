import { computed, watch } from 'vue'
import { checkSession, getToken } from '@/common/account/session'
import { userQuestion, type UserRecord } from '@/common/account/userRecord'
import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { onShow } from '@/kit/pages'
import { writeStorage } from '@/kit/storage'
import { store } from '@/store'

const ofUser = (question: Question) => () => getToken() && question

/** What the user's own page shows, asked anew at every show; empty while nobody is signed in. */
export function useUserCentre() {
  const user = useAnswer<UserRecord>(ofUser({ ...userQuestion, tag: 'PolicyList' }), {
    lazy: true,
    onAnswer(record) {
      writeStorage('email', record?.email ?? '')
      writeStorage('phoneNumber', record?.phoneNumber ?? '')
    },
  })
  const counts = useAnswer<{ collectNum?: number | null; supervisoryNum?: number | null }>(
    ofUser({ path: '/user/api/v1/collect/searchPersonalCenter' }),
    { lazy: true },
  )
  const unread = useAnswer<number>(ofUser({ path: '/user/api/v1/setting/getUnreadMsgNum' }), { lazy: true })
  const all = [user, counts, unread]
  /** The question for the user's record while it is under way. */
  let arrival: Promise<void> | undefined

  const askUser = () => (arrival = user.load().finally(() => (arrival = undefined)))

  onShow(() => {
    checkSession()
    void askUser()
    void counts.load()
    void unread.load()
  })
  watch(
    () => store.vuex_isLogin,
    isLogin => {
      if (!isLogin) for (const answer of all) void answer.restart()
    },
  )

  /** The user's record, asked for again if need be; undefined when it can't be had. */
  async function userRecord() {
    if (!user.value) await (arrival ?? askUser())
    return user.value
  }

  return { user, counts, unread, userRecord, failed: computed(() => all.some(({ state }) => state === 'failed')) }
}
