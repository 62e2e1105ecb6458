/*
 * Lists the tour's visits to the user's notices, collection, footprints, saved searches, orders
 * and invoices. Tabs of the collection and of the saved searches are reached by a tap, since the
 * first tab is open at the start.
 */
import { full, line } from '../line'

const collection = 'pagesUser/myCollect/myCollect'
/**
 * With `openchek=6` the page is expected to say that the function is still in development.
 */
const footprints = 'pagesUser/myFooter/myFooter'
const saved = 'pagesUser/mySubscribe/mySubscribe'

// prettier-ignore
export default [
  line('pagesUser/notify/notify', { shows: ['案件金额（元）', '反馈处理结果'] }),
  line('pagesUser/notifySet/notifySet', { shows: 'APP消息通知总开关', noRetry: 'Its answer brings no text, only the state of two switches.' }),
  line('pagesUser/subscribe/notification', { shows: '开通微信通知' }),
  line('pagesUser/subscribe/subscribe', { shows: '解除绑定' }),
  line(collection, { shows: '共收藏了12条新闻' }),
  line(collection, { taps: ['政策'], shows: '共收藏了5条政策' }),
  line(footprints, { shows: full.name }),
  line(`${footprints}?openchek=6`, { shows: '功能正在开发中' }),
  line(saved, { shows: '所属地区：浙江省/企业规模：中型' }),
  line(saved, { taps: ['高级搜索'], shows: '知识产权：专利信息：有' }),
  line('pagesUser/memberBenefit/memberBenefit', { shows: '风险扫描' }),
  line('pagesUser/myOrder/myOrder', { shows: '联系客服' }),
  line('pagesUser/coupon/coupon', { shows: '暂无数据' }),
  line('pagesUser/attention/attention', { shows: '暂无数据' }),
  line('pagesUser/invoiceHead/invoiceHead', { shows: '安澜银行杭州分行' }),
  line('pagesUser/invoiceHead/invoiceAdd', { shows: '设为默认开票消息' }),
]
