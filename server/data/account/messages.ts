import { recordKinds } from '../../../src/config/recordKinds.ts'
import { timeAgo, timeAt } from '../dates.ts'
import { noticedAt, type Dynamic } from '../dynamics.ts'
import { isEnterprise } from '../parties.ts'
import { firstFeedback, type Submission } from './feedback.ts'
import { firstDynamics } from './monitored.ts'
import { releases } from './releases.ts'

/** A message in the message centre. Type 1 is an answer to feedback, 2 a risk warning, 3 the news of an app version. */
export interface Message {
  messageType: number
  read: boolean
  /** When the message arrives, in ms. Until then the user doesn't see it. */
  at: number
  msgInfo: string
  /** The monitoring event that a risk warning reports. */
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

/** The message about the latest app version. Every user has it. */
export const releaseMessage = (): Message => ({
  messageType: 3,
  read: false,
  at: momentOf(timeAgo(releases[0].daysAgo, 1260)),
  msgInfo: `Veqora已更新至${releases[0].version}，查看本次更新的内容。`,
})

/**
 * 17 risk warnings of the last 39 days, newest first. The fourth warning isn't about a court case. The fifth has a risk
 * type that the app doesn't know.
 */
function riskMessages() {
  const records = firstDynamics().filter(({ party, record }) => record && isEnterprise(party))
  return Array.from({ length: 17 }, (_, index): Message => {
    const fits = ({ back, record }: Dynamic) =>
      back >= index * 2.4 && (index === 3 ? !record!.case : record!.case?.amount)
    const dynamic = records.splice(records.findIndex(fits), 1)[0]
    const riskType = index === 4 ? 999 : recordKinds[dynamic.record!.kind].search
    return { messageType: 2, read: false, at: momentOf(noticedAt(dynamic)), msgInfo: '', dynamic, riskType }
  })
}

/** The sample account's 25 messages of the last 40 days. Those that are older than two weeks are read. */
export const firstMessages = (): Message[] =>
  [
    ...riskMessages(),
    ...firstFeedback()
      .slice(1, 7)
      .map(({ thread }) => replyMessage(thread[0])),
    releaseMessage(),
    { messageType: 9, read: false, at: momentOf(timeAgo(4, 600)), msgInfo: '系统将于本周六凌晨进行维护，预计30分钟。' },
  ].map(message => ({ ...message, read: message.at < Date.now() - 14 * day }))
