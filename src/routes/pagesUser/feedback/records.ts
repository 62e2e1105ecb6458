/** The categories of an opinion; the code of each is its place, as text. */
export const questionTypes = ['功能改进', '数据问题', '搜索问题', '其他']

/** `feedbackType` is 0 for an opinion; `status` is 0 while it waits and 1 once it is answered. */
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
  /** The module of a correction. */
  questionTypeName?: string
  status?: number
  /** Oldest first. */
  cliFeedbackBOList?: FeedbackEntry[]
}

export const isCode = (value: unknown, code: number) => String(value) === String(code)

export const kindOf = (feedbackType: unknown) => (isCode(feedbackType, 0) ? '意见反馈' : '信息纠错')
