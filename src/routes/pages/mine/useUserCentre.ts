import { computed } from 'vue'
import { getToken, onUserShow } from '@/common/account/session'
import { userQuestion, type UserRecord } from '@/common/account/userRecord'
import type { Question } from '@/components/records/question'
import { useAnswer } from '@/components/records/useAnswer'
import { writeStorage } from '@/kit/storage'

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
  /** The latest question for the user's record while it is under way. */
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

  /** The user's record, asked for again if need be; undefined when it can't be had. */
  async function userRecord() {
    if (!user.value && !arrival) askUser()
    // Each return to the page asks anew, and drops the answer that was awaited.
    while (!user.value && arrival) await arrival
    return user.value
  }

  return { user, counts, unread, userRecord, failed: computed(() => all.some(({ state }) => state === 'failed')) }
}
