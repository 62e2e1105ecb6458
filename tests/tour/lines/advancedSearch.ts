/*
 * Lists the tour's pages for the advanced search, its results, subscriptions and government units,
 * with `as` telling apart the entries that share an address.
 */
import { full, line, typeInto } from '../line'

/**
 * Opened three times: untouched, with a typed keyword that makes the button count enterprises, and
 * with the regions unfolded.
 */
const conditions = 'pagesFilter/filter/filter'
const results = 'pagesFilter/filterpage/filterpage'

// prettier-ignore
export default [
  line(conditions, { shows: ['股份有限公司', '排污许可证', '瞪羚企业', /\d{4}年年报/], fixed: ['0'] }),
  line(conditions, { as: 'counted', taps: [typeInto('请输入关键字(非必填)', '云屿')], shows: /查看\d+家企业/, fixed: ['0'], noRetry: 'Its button asks again.' }),
  line(conditions, { as: 'regions', taps: [front => front.getByRole('button', { name: '选择省份地区' }).click()], shows: '东城区' }),
  line(results),
  line(results, { as: 'keyword', query: { keyword: '云屿', selSearch: { jm: '模糊', djzt: ['存续'] } }, shows: full.name }),
  line('pagesFilter/subscribe/subscribe', { shows: '关键字(精准):科技' }),
  line('pagesFilter/subscribe/subscribe', { taps: ['删除'], shows: '全选' }),
  line('pagesFilter/governmentUnit/governmentUnit'),
]
