/*
 * Answers requests about a user's messages and the switches for kinds of message. The messages
 * live in the account's own list with a time in milliseconds, which may lie in the future; such a
 * message stays hidden until then. Lists are filtered, sorted by that time and cut into pages
 * before rowOf shapes the rows. Reading or deleting changes the stored list, so the next count
 * reflects it.
 */
import { refused, type Answers } from '../answers.ts'
import type { Message } from '../data/account/messages.ts'
import { timeAt } from '../data/dates.ts'
import type { Dynamic } from '../data/dynamics.ts'
import { rolesIn } from '../data/risks/cases.ts'
import { referenceOf } from '../data/risks/courtFacts.ts'
import type { CourtRecord } from '../data/risks/courtRecords.ts'
import { latestFirst, matching, pageOf, type Filters } from '../lists.ts'
import { changingSetting } from '../monitoring/settings.ts'
import { entitiesOf } from '../risks/indexRows.ts'
import type { Account } from './accounts.ts'
import { remove } from './history.ts'

/**
 * Compares with the clock at each request, so a message appears without any timer.
 */
const arrived = (user: Account) => user.messages().filter(({ at }) => at <= Date.now())

const filters: Filters<Message> = {
  // Type 2 selects the messages of type 2; any other value selects types 1 and 3.
  msgType: ({ messageType }, type) => (Number(type) === 2 ? [2] : [1, 3]).includes(messageType),
  // Compares the same text that a row shows as createTime, so a time copied from a row includes
  // that row.
  startTime: ({ at }, time) => timeAt(at) >= time,
  endTime: ({ at }, time) => timeAt(at) <= time,
}

const caseFields = (record: CourtRecord) => ({
  ay: record.case.brief,
  referenceNo: referenceOf(record),
  enfObject: record.case.amount,
  partiesEntityList: entitiesOf(rolesIn(record.case, record.stage)),
})

/**
 * A record without a case adds just the name of the party.
 */
const riskFields = ({ party, record }: Dynamic) => ({
  entName: party.name,
  ...(record?.case && caseFields(record as CourtRecord)),
})

/**
 * Takes `at` and `dynamic` out of the row and sends the fields derived from them instead.
 */
const rowOf = ({ at, dynamic, ...message }: Message) => ({
  ...message,
  createTime: timeAt(at),
  ...(dynamic && riskFields(dynamic)),
})

/** The kinds of message that can be switched off: system notices, risk warnings, and one that the app doesn't show. */
const switchCodes = [1, 2, 3]

export const messageAnswers: Answers = {
  'GET /user/api/v1/setting/getUnreadMsgNum': (_, { user }) => arrived(user).filter(({ read }) => !read).length,

  'POST /user/api/v1/setting/notificationMsgPage': (asked, { user }) =>
    pageOf(latestFirst(matching<Message>(arrived(user), asked, filters), 'at'), asked, rowOf),

  'GET /user/api/v1/setting/settingAllRead'({ detailId }, { user }) {
    // Finds the stored object itself, so setting `read` on it is enough to lower the unread count.
    const message = user.messages().find(message => message.detailId === detailId)
    if (!message) return refused('消息不存在')
    message.read = true
  },

  // The body is a list of ids, which arrives here as an object with the keys "0", "1" and so on.
  'POST /user/api/v1/setting/settingMsgDelete'(ids, { user }) {
    // Object.values turns the keyed object back into the list of ids. Ids that match no message
    // have no effect.
    remove(user.messages(), ({ detailId }) => Object.values(ids).includes(detailId))
  },

  'GET /user/api/v1/setting/getMsgSetting': (_, { user }) =>
    switchCodes.map(code => ({ code, setting: !user.mutedMessages().has(code) })),

  'GET /user/api/v1/setting/settingMsgListSwitch': changingSetting(({ settingId, switchType }, user) => {
    const code = Number(settingId)
    if (!switchCodes.includes(code)) return refused('消息类型不存在')
    // The set holds the kinds that are switched off, so switching on means deleting, and a kind
    // without an entry is on.
    if (Number(switchType) === 1) user.mutedMessages().delete(code)
    else user.mutedMessages().add(code)
  }),
}
