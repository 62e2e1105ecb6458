/*
 * Answers the app's feedback requests. The handlers that store a text go through `keep`, which
 * extends a thread or starts a record in the caller's own list. Nothing is written when a reply
 * falls due: each submission carries its `answeredAt`, and the status is worked out whenever a
 * record is read. `rowOf` shapes a record for the list, `entryOf` one text for the details.
 */
import { refused, type Answers, type Caller } from '../answers.ts'
import { replies, type Feedback, type Submission } from '../data/account/feedback.ts'
import { replyMessage } from '../data/account/messages.ts'
import { timeAt } from '../data/dates.ts'
import { dimensionGroups } from '../data/dimensions.ts'
import { byField, matching, pageOf } from '../lists.ts'
import { newId, numbered } from './accounts.ts'

const answerTakes = 10_000
/**
 * 1 once the reply is due, otherwise 0. A text sent at 50,000 ms has `answeredAt` 60,000, so it
 * gives 0 at 59,999 and 1 at 60,000.
 */
const statusOf = ({ answeredAt }: Submission) => Number(answeredAt <= Date.now())

/**
 * Searches only the caller's records, so another user's id gives undefined, just like an unknown
 * one.
 */
const recordOf = (id: unknown, { user }: Caller) => user.feedback().find(record => record.id === id)

/**
 * Stores a text that the user has sent as feedback. With an `id`, the text is added to the feedback record with this
 * id. Without an `id`, a new record with the fields `fresh` is created.
 */
function keep({ id, feedbackContent, annexList }: any, caller: Caller, fresh?: Omit<Feedback, 'id' | 'thread'>) {
  if (!feedbackContent) return refused('反馈内容不能为空')
  const at = Date.now()
  const submission = { text: feedbackContent, annexList: annexList || [], at, answeredAt: at + answerTakes }
  const record = recordOf(id, caller)
  // Texts are appended but records are put in front: `rowOf` and `entryOf` rely on a thread having
  // its oldest text first.
  if (record) record.thread.push(submission)
  else if (id || !fresh) return refused('反馈记录不存在')
  else caller.user.feedback().unshift({ ...fresh, id: newId(), thread: [submission] })
  // Refusals have returned by now, so a message is added only for a stored text.
  caller.user.messages().push(numbered(replyMessage(submission)))
}

/**
 * Text and time come from the first submission, the status from the last. After an answered "A"
 * and a fresh "B", the row shows "A" with status 0.
 */
const rowOf = ({ id, feedbackType, thread }: Feedback) => ({
  id,
  parentId: '0',
  feedbackType,
  status: statusOf(thread.at(-1)!),
  feedbackContent: thread[0].text,
  applyTime: timeAt(thread[0].at),
})

/**
 * `round` is the text's position in its thread and picks the reply. Later rounds repeat the last
 * one: with three replies, rounds 2 and 5 both get the third.
 */
function entryOf(submission: Submission, round: number) {
  const { text, annexList, at, answeredAt } = submission
  const status = statusOf(submission)
  return {
    feedbackContent: text,
    annexList,
    applyTime: timeAt(at),
    status,
    disposeTime: status ? timeAt(answeredAt) : null,
    replyContent: status ? replies[Math.min(round, replies.length - 1)] : null,
  }
}

export const feedbackAnswers: Answers = {
  'GET /operation/api/custFeedback/getRedressModuleList': () =>
    dimensionGroups.map(({ name, children }) => ({
      categoryName: name,
      redressModuleList: children.map(({ id, name }) => ({ id: String(id), categoryName: name })),
    })),

  'POST /operation/api/custFeedback/uploadAnnex'({ 4: file }) {
    // The file is expected in the field named `4`. A name containing "fail" brings about a failed
    // upload on purpose.
    if (!(file instanceof File)) return refused('请选择文件')
    return file.name.includes('fail') ? refused('文件上传失败') : { id: newId(), fileName: file.name }
  },

  'POST /operation/api/custFeedback/addCustFeedback': (asked, caller) =>
    keep(asked, caller, { feedbackType: 0, questionType: asked.questionType }),

  'POST /operation/api/custFeedback/addInformationError'(asked, caller) {
    const { objectionModule, feedbackCompanyName } = asked
    // Ids are compared as text, the form in which `getRedressModuleList` sends them. A numeric id
    // in the request finds nothing.
    const module = dimensionGroups.flatMap(group => group.children).find(({ id }) => String(id) === objectionModule)
    if (!module) return refused('数据纠错模块不存在')
    return keep(asked, caller, { feedbackType: 1, feedbackCompanyName, questionTypeName: module.name })
  },

  'POST /operation/api/custFeedback/superadCustFeedback': (asked, caller) => keep(asked, caller),

  'POST /operation/api/custFeedback/getMyFeedbackList': (asked, { user }) =>
    pageOf(matching(user.feedback(), asked, { feedbackType: byField('feedbackType') }), asked, rowOf),

  'GET /operation/api/custFeedback/getMyFeedbackDetails'({ id }, caller) {
    const record = recordOf(id, caller)
    if (!record) return refused('反馈记录不存在')
    const { thread, ...facts } = record
    return { ...facts, status: statusOf(thread.at(-1)!), cliFeedbackBOList: thread.map(entryOf) }
  },
}
