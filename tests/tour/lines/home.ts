/*
 * Lists the tour's visits to the start pages, the service search and the error pages. The start
 * page is also opened with an empty token, as a signed-out user.
 */
import { line, typeInto } from '../line'

const noRetry = 'It shows nothing of what it asks.'

// prettier-ignore
export default [
  line('pages/index/index'),
  line('pages/index/index', { as: 'signed out', storage: { token: '' } }),
  line('pages/find/find', { shows: '热门企业' }),
  line('pagesIndex/address/address', { shows: '杭州', noRetry }),
  line('pagesIndex/allServe/allServe', { shows: '全部服务', noRetry }),
  line('pagesIndex/search/search', { taps: [typeInto('请输入服务名称', '查')], shows: /搜索到[1-9]/ }),
  line('pagesUser/noNetwork/netError', { shows: '获取数据失败' }),
  line('pagesUser/noNetwork/noNetwork', { shows: '网络错误' }),
]
