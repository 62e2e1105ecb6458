import { timeAgo } from '../dates.ts'
import type { Enterprise } from '../enterprises.ts'

/** What the message centre shows: kind 1 answers feedback, 2 warns of a risk, 3 tells of a new version. */
export interface Message {
  detailId: string
  messageType: number
  read: boolean
  createTime: string
  msgInfo: string
  entName?: string
  riskType?: number
}

/** The messages that a user finds at the start, newest first. */
export const messagesFor = (monitored: Enterprise[]): Message[] =>
  [
    ...monitored.slice(0, 4).map(({ name }, index) => ({
      messageType: 2,
      read: index > 1,
      msgInfo: '',
      entName: name,
      riskType: [5, 39, 1, 3][index],
    })),
    { messageType: 3, read: false, msgInfo: 'Veqora已更新，查看本次更新的内容。' },
    ...(monitored.length ? [{ messageType: 1, read: true, msgInfo: '您反馈的问题已处理，感谢您的支持。' }] : []),
  ].map((message, index) => ({
    ...message,
    detailId: String(7001 + index),
    createTime: timeAgo(index * 2, 560 + index * 37),
  }))
