/*
 * Lists the tour's visits to the judicial data pages: search, result lists, case monitoring and
 * settings. Monitoring is opened with 12 of 100 cases in use, and again with another stored token
 * for an account that has none and sees popular cases instead.
 */
import { line } from '../line'

const product = 'pagesJudicial/judicialData'

// prettier-ignore
export default [
  line(`${product}/index`, { shows: '杭州云屿' }),
  line(`${product}/search`, { shows: ['买卖合同纠纷', '负重的执行记录', '杭州云屿'] }),
  line(`${product}/list/index?dataType=9`, { shows: ['起拍价', '基础数据10万+', '已存筛选'] }),
  line(`${product}/list/index?active=1`, { query: { keyWord: '负重' }, shows: ['民事案件', /司法案件\d/] }),
  line(`${product}/monitor/index`, { shows: ['12/100', '动态内容'] }),
  line(`${product}/monitor/index?active=1`, { shows: ['12/100', '已监控12个案件'] }),
  line(`${product}/monitor/index`, { as: 'none', storage: { token: 'sample 13900003702' }, shows: '热门案件' }),
  line(`${product}/mine/index`, { shows: '林知远' }),
  line(`${product}/mine/pushSet`, { shows: '案件动态通知', noRetry: 'Its answer brings no text, only the state of its switches.' }),
  line(`${product}/mine/monitorRules`, { shows: '案件进程提醒' }),
  line(`${product}/mine/bindwx`, { shows: '保存二维码到相册' }),
]
