import { cardQuestion, saveCard } from '@/common/account/personalCard'
import { userQuestion } from '@/common/account/userRecord'
import { ask, type Answer } from '@/common/api/request'
import type { Question } from '@/components/records/question'
import { isBlank, type Checks } from './checks'

export interface EditedField {
  label: string
  placeholder: string
  /**
   * The request for the current value, and the field of the answer with this value. Without `present`, the text field
   * is empty at first.
   */
  present?: [question: Question, field: string]
  checks: Checks<string>
  save(text: string): Promise<Answer<unknown>>
  /** The toast after saving; "保存成功" by default. */
  saved?: string
  suggestsEnterprises?: boolean
}

const isNoEmail = (text: string) => !/^[\w.%+-]+@[A-Za-z\d.-]+\.[A-Za-z]{2,}$/.test(text)

/** The fields that can be edited. The key is the parameter `index` of the page's address. */
export const editedFields: Record<string, EditedField | undefined> = {
  1: {
    label: '昵称',
    placeholder: '起一个响亮的昵称吧～',
    present: [userQuestion, 'name'],
    checks: [[isBlank, '请输入昵称']],
    save: name => ask('/sso/api/userCenter/updateVqrClientUserInfo', { name }, 'POST'),
  },
  2: {
    label: '邮箱',
    placeholder: '请输入您的邮箱',
    present: [userQuestion, 'email'],
    checks: [
      [isBlank, '请输入邮箱'],
      [isNoEmail, '邮箱格式有误，请重新输入'],
    ],
    save: email => ask('/sso/api/userCenter/changeAppEmail', { email }),
    saved: '修改成功',
  },
  3: {
    label: '真实姓名',
    placeholder: '请输入您的真实姓名',
    present: [cardQuestion, 'realName'],
    checks: [[isBlank, '请输入真实姓名']],
    save: realName => saveCard({ realName }),
  },
  4: {
    label: '企业',
    placeholder: '请输入企业名称',
    checks: [[isBlank, '请选择企业']],
    save: companyName => saveCard({ companyName }),
    suggestsEnterprises: true,
  },
  5: {
    label: '地址',
    placeholder: '请输入您的地址',
    present: [cardQuestion, 'address'],
    checks: [[isBlank, '请输入地址']],
    save: address => saveCard({ address }),
  },
}
