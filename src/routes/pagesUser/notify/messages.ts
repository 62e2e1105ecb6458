import dayjs from 'dayjs'
import { ask } from '@/common/api/request'
import { ownChanges } from '@/common/ownChanges'
import type { Figure } from '@/components/records/figure'
import { amount, line } from '@/components/records/lines'
import { fromEntities, type EntityGroups } from '@/components/risks/partyRoles'
import { findKind, recordKinds } from '@/config/recordKinds'
import { navigateTo, reLaunch } from '@/kit/pages'

export interface NotificationMessage {
  detailId: string
  messageType?: number | null
  read?: boolean | null
  createTime?: string | null
  /** The text of the message. A message about a risk has the fields below instead. */
  msgInfo?: string | null
  entName?: string | null
  riskType?: number | null
  /** The cause of action. */
  ay?: string | null
  referenceNo?: string | null
  /** The amount at issue in the case, in yuan. */
  enfObject?: number | string | null
  partiesEntityList?: EntityGroups
}

interface MessageType {
  category?: string
  title?: string
  isRisk?: boolean
  open?: () => unknown
}

// prettier-ignore
const messageTypes: Record<number, MessageType | undefined> = {
  1: { category: '系统通知', title: '反馈处理结果', open: () => navigateTo('/pagesUser/feedback/myFeedback') },
  2: { category: '风险监控', title: '风险监控', isRisk: true, open: () => reLaunch('/pages/trends/trends') },
  3: { category: '系统通知', title: '版本更新通知', open: () => navigateTo('/pagesUser/updateDescription/updateDescription') },
}

export const typeOf = ({ messageType }: NotificationMessage) => messageTypes[Number(messageType)] ?? {}

/** Which messages the user has read. */
const read = ownChanges<boolean>()

export const isUnread = ({ detailId, read: told }: NotificationMessage) => (read.stateOf(detailId) ?? told) === false

/** Stores which messages in a server's answer are read. */
export function learnRead(messages: NotificationMessage[] = [], askedAt: number) {
  for (const { detailId, read: told } of messages) read.learn(detailId, told ?? undefined, askedAt)
}

export async function openMessage(message: NotificationMessage) {
  const { detailId } = message
  // Without an id, the server couldn't tell which message is read.
  const marking =
    detailId && read.change([detailId], true, () => ask('/user/api/v1/setting/settingAllRead', { detailId }))
  typeOf(message).open?.()
  await marking
}

export function dayOf({ createTime }: NotificationMessage) {
  const moment = dayjs(createTime || null)
  if (!moment.isValid()) return ''
  return moment.isBefore(dayjs().startOf('day')) ? moment.format('MM-DD') : '今天'
}

export function riskLabel({ riskType }: NotificationMessage) {
  const kind = findKind('search', riskType)
  return kind ? recordKinds[kind].name : ''
}

/** The two sides of a lawsuit. The key is the first digit of a role's code. */
const sides: Record<number, string> = { 1: '原告', 2: '被告' }

function partyLines(entities?: EntityGroups) {
  const groups = fromEntities(entities, { roleOf: code => sides[Math.floor(Number(code) / 100)] })
  return Object.values(sides).map(side => {
    const names = groups.filter(({ role }) => role === side).flatMap(({ names }) => names.map(({ name }) => name))
    return `${side}-${names.join('、') || '-'}`
  })
}

export const riskLines = (message: NotificationMessage): Figure[] => [
  line('案由', message.ay),
  { ...line('案号', message.referenceNo), tone: 'theme' },
  amount('案件金额（元）', message.enfObject),
  line('当事人', partyLines(message.partiesEntityList).join('\n')),
  line('发布日期', message.createTime),
]
