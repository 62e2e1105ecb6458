import { notable } from '../enterprises.ts'

/** A text that the user has sent. The times are in ms; `answeredAt` may be in the future, or Infinity for no answer. */
export interface Submission {
  text: string
  annexList: unknown[]
  at: number
  answeredAt: number
}

export interface Feedback {
  id: string
  /** 0 an opinion, 1 a correction. */
  feedbackType: number
  questionType?: string
  feedbackCompanyName?: string
  /** The name of the kind of record that the user wants corrected. */
  questionTypeName?: string
  /** All texts that the user has sent in this feedback, oldest first. */
  thread: Submission[]
}

export const replies = [
  '您好，感谢您的反馈！我们已记录并转交相关同事处理，处理结果将通过消息通知您。',
  '您好，补充的信息已收到，我们正在进一步核实，请耐心等待。',
  '您好，您反馈的问题已处理完成，请刷新后查看。如仍有疑问，欢迎继续反馈。',
]

const hour = 60 * 60 * 1000

/**
 * `about` tells what the feedback is about. For an opinion, it is the digit of a category. For a mistake in a record,
 * it is the kind of record, such as "股东信息".
 */
// prettier-ignore
const sent: [days: number, about: string, ...texts: string[]][] = [
  [1, '0', '希望监控动态可以按分组导出，方便每周发给同事。'],
  [9, '股东信息', '第二大股东的持股比例与最新的公示不一致。', '补充：变更是上个月核准的。', '请问大约什么时候能更新？'],
  [12, '2', '搜索企业简称时，想找的企业排在第二页。'],
  [16, '工商信息', '注册地址已经迁到滨江区，页面还是旧地址。'],
  [21, '1', '部分企业的年报只到前年，希望尽快补全。'],
  [27, '主要人员', '监事已经离任，请核实。'],
  [33, '3', '希望增加深色模式，晚上看记录不那么刺眼。'],
  [41, '被执行人', '这条执行记录已经结案，请移到历史信息。'],
  [48, '0', '股权穿透图保存成图片后，文字有些小。'],
  [56, '商标信息', '缺少去年注册的两件商标。'],
  [63, '2', '按电话号码搜索时，带区号就搜不到了。'],
  [75, '分支机构', '宁波分公司已经注销，状态未更新。'],
  [90, '1', '同一份裁判文书在列表里出现了两次。'],
]

/** The feedback that the sample account has sent, newest first. The newest has no answer yet. */
export const firstFeedback = () =>
  sent.map(([days, about, ...texts], index): Feedback => {
    const thread = texts.map((text, round) => {
      const at = new Date().setHours(12, 0, 0, 0) - (days - round * 2) * 24 * hour - index * 0.37 * hour
      return { text, annexList: [], at, answeredAt: index ? at + 5.2 * hour : Infinity }
    })
    const id = String(3113 - index)
    return /^\d$/.test(about)
      ? { id, feedbackType: 0, questionType: about, thread }
      : { id, feedbackType: 1, feedbackCompanyName: notable().full.name, questionTypeName: about, thread }
  })
