/** The categories of a suggestion. The code of a category is its position in this list, as a text. */
export const questionTypes = ['功能改进', '数据问题', '搜索问题', '其他']

/**
 * A feedback in the user's list. `feedbackType` is 0 for a suggestion; `status` is 1 if it has been answered, otherwise
 * 0.
 */
export interface FeedbackListItem {
  id: string
  parentId?: string
  feedbackType?: number
  status?: number
  feedbackContent?: string
  applyTime?: string
}

export interface FeedbackEntry {
  applyTime?: string
  feedbackContent?: string
  status?: number
  disposeTime?: string
  replyContent?: string
}

export interface FeedbackDetail {
  feedbackType?: number
  questionType?: string
  feedbackCompanyName?: string
  /** For a correction: the kind of data that is wrong. */
  questionTypeName?: string
  status?: number
  /** The texts of the user and the answers, the oldest first. */
  cliFeedbackBOList?: FeedbackEntry[]
}

export const isCode = (value: unknown, code: number) => String(value) === String(code)

export function kindOf(feedbackType?: number | null) {
  if (feedbackType == null) return '-'
  return isCode(feedbackType, 0) ? '意见反馈' : '信息纠错'
}
