/*
 * Lists the pages of the tour that deal with the account, settings, privacy and feedback. `line`
 * turns each entry into a `Line`, whose `shows` holds the texts to wait for. An entry without it,
 * such as `myFeedback`, waits for a row of a list. Entries with the same address need different
 * taps or an `as`, because `nameOf` builds their names from these: the second `updateDescription`
 * becomes "pagesUser/updateDescription/updateDescription › 历史更新".
 */
import { disclaimerId } from '@/config/sample'
import { firstRow, line, typeInto } from '../line'

/**
 * Returns a function, so the sample API isn't asked while this list is built, but when the tour
 * needs the address.
 */
const feedback = (feedbackType: number) => async () => {
  // The sample must have at least one feedback of the types 0 and 1, which are used below. With an
  // empty list, `firstRow` gives `undefined` and taking it apart throws.
  const { id, parentId } = await firstRow('/operation/api/custFeedback/getMyFeedbackList', { feedbackType })
  return { id, pid: parentId }
}
/**
 * Shared by three entries: the real name, the nickname and the free feedback without
 * `selectIndex`. If the request fails there, the user can still type the value, so nothing is
 * blocked.
 */
const byHand = 'What it asks for only saves typing.'

// prettier-ignore
export default [
  line('pagesUser/setting/setting', { shows: '退出登录' }),
  line('pages/upgrade/upgrade', { leadsTo: 'pages/index/index', shows: '最新政策', noRetry: 'Without an offer it only closes.' }),
  line('pages/webView/webView?url=http://localhost/web/site', { shows: '第三方网站' }),
  line('pagesUser/accountSet/accountSet', { shows: '修改密码' }),
  line('pagesUser/userInfo/userInfo', { shows: ['13****01', '总经理'] }),
  line('pagesUser/userInfo/userInfoEdit?index=3', { shows: '真实姓名', noRetry: byHand }),
  line('pagesUser/userInfo/userInfoEdit?index=4', { taps: [typeInto('请输入企业名称', '云屿')], shows: '杭州云屿', noRetry: 'The next letter asks again.' }),
  line('pagesUser/nicknameSet/nicknameSet', { shows: '昵称', noRetry: byHand }),
  line('pagesUser/resetPassword/resetPassword', { storage: { phoneNumber: '13800000001' }, shows: '确认密码' }),
  line('pagesUser/accountCancel/accountCancel', { shows: '下一步', noRetry: 'It shows nothing of what it asks for.' }),
  line('pagesUser/accountCancel/accountCancelTip?phone=13800000001&code=1234', { shows: '我已知晓并确认' }),
  line('pagesUser/personalitySet/personalitySet', { shows: '监控时选择分组' }),
  line('pagesUser/personalitySet/monitorSet', { shows: '快捷监控' }),
  line('pagesUser/privacyManage/privacyManage', { shows: '隐私权限设置' }),
  line('pagesUser/privacyManage/privacyPower', { shows: '相册权限去设置' }),
  line('pagesUser/privacyManage/privacyPolicy', { storage: { token: '' }, shows: '我们收集的信息' }),
  line('pagesUser/dataSharing/dataSharing', { shows: '本机采集' }),
  line('pagesUser/userCollect/userCollect', { shows: '个人信息收集清单' }),
  line('pagesUser/userCollect/basicInfo', { shows: '第三方账号' }),
  line('pagesUser/userCollect/identityInfo', { shows: '真实姓名' }),
  line('pagesUser/userCollect/operateInfo', { shows: '服务日志信息' }),
  line('pagesUser/userCollect/deviceInfo', { taps: ['近1天', '近30天'], shows: ['近30天', '设备型号'] }),
  line('pagesUser/about/about', { shows: '数据来源' }),
  line('pagesUser/contactUs/contactUs', { shows: ['business@example.com', '周一至周五 09:00 - 18:00'] }),
  line('pagesUser/updateDescription/updateDescription', { shows: '01企业主页焕新' }),
  line('pagesUser/updateDescription/updateDescription', { taps: ['历史更新'], shows: '最近半年' }),
  line(`pagesUser/richTextView/richTextView?explainId=${disclaimerId}`, { query: { title: '免责声明' }, shows: '信息来源' }),
  line('pagesUser/feedback/feedback', { shows: '产品建议' }),
  line('pagesUser/feedback/dataRelated', { shows: '数据展示错误' }),
  line('pagesUser/feedback/dysfunction', { shows: '页面加载缓慢' }),
  line('pagesUser/feedback/submitFree', { shows: '功能改进', fixed: ['0/500'], noRetry: byHand }),
  line('pagesUser/feedback/submitFree?selectIndex=1', { shows: '实际控制人', fixed: ['0/500'] }),
  line('pagesUser/feedback/feedbackSuc', { shows: '操作成功' }),
  line('pagesUser/feedback/myFeedback'),
  line('pagesUser/feedback/feedbackDetails', { query: feedback(1), shows: '第3次反馈' }),
  line('pagesUser/feedback/feedbackDetails', { as: 'opinion', query: feedback(0), shows: '功能改进' }),
]
