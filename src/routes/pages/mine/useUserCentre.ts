import { computed } from 'vue'
import { getToken, onUserShow } from '@/common/account/session'
import { userQuestion, type UserRecord } from '@/common/account/userRecord'
import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { writeStorage } from '@/kit/storage'

const ofUser = (question: Question) => () => getToken() && question

/** The data of the page "我的". They are loaded whenever the page is shown, and empty while nobody is signed in. */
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
  /** The request for the user's record; undefined when none is running. */
  let arrival: Promise<void> | undefined

  function askUser(how: 'load' | 'restart' = 'load') {
    const asking = user[how]().finally(() => {
      if (arrival === asking) arrival = undefined
    })
    arrival = asking
  }

  onUserShow(isNew => {
    const how = isNew ? 'restart' : 'load'
    askUser(how)
    void counts[how]()
    void unread[how]()
  })

  /** Returns the user's record. If it is missing, it is loaded first. Undefined if it can't be loaded. */
  async function userRecord() {
    if (!user.value && !arrival) askUser()
    // Coming back to the page sends a new request, and the answer to the old one is dropped. So wait for the newest.
    while (!user.value && arrival) await arrival
    return user.value
  }

  return { user, counts, unread, userRecord, failed: computed(() => all.some(({ state }) => state === 'failed')) }
}
