/*
 * Lists the tour's visits to the credit search and to the pages on dishonest debtors and executed
 * persons. Searches use a word that finds `debtor` or a common ending of enterprise names, and the
 * detail page gets the `pid` of `debtor`. A second visit to that page taps the former names and
 * expects the dialog's button.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { line } from '../line'

const { debtor } = notable()
const product = 'pagesJudicial/creditDigData'
const dishonest = 'pagesJudicial/dishonestDebtor'
const executed = 'pagesJudicial/executedPerson'

// prettier-ignore
export default [
  line(`${product}/index`, { shows: '什么是“信用大数据”' }),
  line(`${product}/search`, { shows: ['发布虚假广告', '长三角的科技企业'] }),
  line(`${product}/list`, { query: { keyWord: '负重', searchRange: 1 }, shows: [debtor.name, '已存筛选'] }),
  line(`${dishonest}/dishonestDebtor`, { shows: [debtor.name, '浏览历史'] }),
  line(`${dishonest}/query`, { shows: [debtor.name, '最近搜索'] }),
  line(`${dishonest}/results`, { query: { keyWord: '有限公司' } }),
  line(`${dishonest}/detail`, { query: { pid: debtor.pid }, shows: [debtor.creditCode, '履行情况'] }),
  line(`${dishonest}/detail`, { query: { pid: debtor.pid }, taps: ['曾用名'], shows: '我知道了' }),
  line(`${executed}/executedPerson`, { shows: ['执行标的', '最近搜索'] }),
  line(`${executed}/query`, { query: { keyWord: '负重' } }),
]
