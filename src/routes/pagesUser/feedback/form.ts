import { isBlank, type Checks } from '../components/checks'

export interface FeedbackForm {
  questionType: string
  problemDescribe: string
  companyName: string
  /** For a correction: the id of the kind of data that is wrong. */
  wrongType: string | number
  remarkDescribe: string
  phone: string
  /** The id of the feedback that this text is added to; empty for a new feedback. */
  wrongId: string
}

/**
 * How the form checks and sends its data. This differs between an `opinion`, a `supplement` to an earlier feedback and
 * a `correction`.
 */
interface Sending {
  checks: Checks<FeedbackForm>
  path: string
  body(form: FeedbackForm): object
  takesPictures: boolean
}

export const shortRemark = '备注说明输入内容不能少于5个字符'

const opinionChecks: Checks<FeedbackForm> = [
  [form => isBlank(form.problemDescribe), '反馈内容不能为空'],
  [form => form.problemDescribe.length < 10, '反馈内容不能少于10个字'],
  [form => !form.phone, '联系电话不能为空'],
  [form => !/^1[3-9]\d{9}$/.test(form.phone), '请填写正确联系电话'],
]

export const opinion: Sending = {
  checks: opinionChecks,
  path: '/operation/api/custFeedback/addCustFeedback',
  body: ({ questionType, problemDescribe, phone, wrongId }) => ({
    questionType,
    feedbackContent: problemDescribe,
    contactWay: phone,
    id: wrongId,
  }),
  takesPictures: true,
}

export const supplement: Sending = {
  checks: opinionChecks,
  path: '/operation/api/custFeedback/superadCustFeedback',
  body: ({ problemDescribe, wrongId }) => ({ feedbackContent: problemDescribe, id: wrongId }),
  takesPictures: false,
}

export const correction: Sending = {
  checks: [
    [form => isBlank(form.companyName), '企业名称不能为空'],
    [form => isBlank(form.remarkDescribe), '备注说明不能为空'],
    [form => form.remarkDescribe.length < 5, shortRemark],
    [form => form.wrongType === '', '数据纠错模块必选'],
    [form => isBlank(form.phone), '联系电话不能为空'],
  ],
  path: '/operation/api/custFeedback/addInformationError',
  body: ({ wrongType, remarkDescribe, companyName, phone, wrongId }) => ({
    objectionModule: wrongType,
    feedbackContent: remarkDescribe,
    feedbackCompanyName: companyName,
    feedbackCompanyKeyno: '',
    contactWay: phone,
    id: wrongId,
  }),
  takesPictures: true,
}
