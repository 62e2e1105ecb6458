import { recordKinds } from '../../../src/config/recordKinds.ts'
import { timeAgo, timeAt } from '../dates.ts'
import { noticedAt, type Dynamic } from '../dynamics.ts'
import { isEnterprise } from '../parties.ts'
import { firstFeedback, type Submission } from './feedback.ts'
import { firstDynamics } from './monitored.ts'
import { releases } from './releases.ts'

/** What the message centre shows: kind 1 answers feedback, 2 warns of a risk, 3 tells of a new version. */
export interface Message {
  messageType: number
  read: boolean
  /** In ms. One that lies ahead has not come yet. */
  at: number
  msgInfo: string
  /** Of kind 2: what it warns of. */
  dynamic?: Dynamic
  riskType?: number
}

const day = 24 * 60 * 60 * 1000
const momentOf = (time: string) => new Date(time.replace(' ', 'T')).getTime()

export const replyMessage = ({ at, answeredAt }: Submission): Message => ({
  messageType: 1,
  read: false,
  at: answeredAt,
  msgInfo: `您于${timeAt(at).slice(0, 10)}提交的反馈已有回复，感谢您的支持。`,
})

/** Every user finds this one. */
export const releaseMessage = (): Message => ({
  messageType: 3,
  read: false,
  at: momentOf(timeAgo(releases[0].daysAgo, 1260)),
  msgInfo: `Veqora已更新至${releases[0].version}，查看本次更新的内容。`,
})

/** 17 over 39 days, the first of today. The fourth is about no case, and the fifth of a type that the app doesn't know. */
function riskMessages() {
  const records = firstDynamics().filter(({ party, record }) => record && isEnterprise(party))
  return Array.from({ length: 17 }, (_, place): Message => {
    const fits = ({ back, record }: Dynamic) =>
      back >= place * 2.4 && (place === 3 ? !record!.case : record!.case?.amount)
    const dynamic = records.splice(records.findIndex(fits), 1)[0]
    const riskType = place === 4 ? 999 : recordKinds[dynamic.record!.kind].search
    return { messageType: 2, read: false, at: momentOf(noticedAt(dynamic)), msgInfo: '', dynamic, riskType }
  })
}

/** The sample account's 25, of 40 days. It has read those that are older than two weeks. */
export const firstMessages = (): Message[] =>
  [
    ...riskMessages(),
    ...firstFeedback()
      .slice(1, 7)
      .map(({ thread }) => replyMessage(thread[0])),
    releaseMessage(),
    { messageType: 9, read: false, at: momentOf(timeAgo(4, 600)), msgInfo: '系统将于本周六凌晨进行维护，预计30分钟。' },
  ].map(message => ({ ...message, read: message.at < Date.now() - 14 * day }))
