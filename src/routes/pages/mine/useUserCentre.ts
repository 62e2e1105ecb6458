import { reactive, watch } from 'vue'
import { ask } from '@/common/api/request'
import { checkSession, getToken } from '@/common/account/session'
import { askUserRecord, type UserRecord } from '@/common/account/userRecord'
import { onShow } from '@/kit/pages'
import { writeStorage } from '@/kit/storage'
import { store } from '@/store'

const nobody = () => ({
  UserInfo: {} as UserRecord,
  personalCenter: {} as { collectNum?: number; supervisoryNum?: number },
  unreadMsgNum: 0,
})

/** What the user's own page shows, asked anew at every show; empty while nobody is signed in. */
export function useUserCentre() {
  const centre = reactive(nobody())
  /** The question for the user's record while it is under way. */
  let arrival: Promise<void> | undefined

  async function getUserInfo() {
    const user = await askUserRecord('PolicyList')
    arrival = undefined
    if (!user) return
    centre.UserInfo = user
    writeStorage('email', centre.UserInfo.email ?? '')
    writeStorage('phoneNumber', centre.UserInfo.phoneNumber ?? '')
  }

  async function searchPersonalCenter() {
    const answer = await ask<typeof centre.personalCenter | null>('/user/api/v1/collect/searchPersonalCenter')
    if (answer.ok) centre.personalCenter = answer.data ?? {}
  }

  async function getMsgNum() {
    const answer = await ask<number | null>('/user/api/v1/setting/getUnreadMsgNum')
    if (answer.ok) centre.unreadMsgNum = answer.data ?? 0
  }

  onShow(() => {
    checkSession()
    if (!getToken()) return
    arrival = getUserInfo()
    void searchPersonalCenter()
    void getMsgNum()
  })
  watch(
    () => store.vuex_isLogin,
    isLogin => {
      if (!isLogin) Object.assign(centre, nobody())
    },
  )

  const known = () => (centre.UserInfo.promotionSource === undefined ? undefined : centre.UserInfo)

  /** The user's record, asked for again if need be; undefined when it can't be had. */
  async function userRecord() {
    if (!known()) await (arrival ??= getUserInfo())
    return known()
  }
  return { centre, userRecord }
}
