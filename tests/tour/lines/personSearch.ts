import { firstRow, full, line } from '../line'

const history = 'pagesQuery/browseHistor/browseHistor'
/**
 * Returns a function, so the search runs only when that is called. For '1' the filter is the text
 * `{"type":"1"}`, and the first row found becomes `arr` in the query of the page.
 */
const copyright = (type: string) => async () => ({
  arr: await firstRow('/search/api/v1/middle/copyrightSearch', { keyword: '云屿', filter: JSON.stringify({ type }) }),
})

// prettier-ignore
export default [
  line('pagesQuery/queryList/queryList?active=6', { shows: ['欧阳', '查看更多访问记录', '万文琪'] }),
  line('pagesQuery/queryList/queryList?active=6&keyword=欧阳', { shows: 'TA的合作伙伴' }),
  line(history, { shows: full.name }),
  ...[6, 1, 2, 5].map(openchek => line(`${history}?openchek=${openchek}`)),
  line('pagesQuery/subscribe/subscribe', { shows: '所属地区：浙江省/企业规模：中型' }),
  line('pagesQuery/copyright/copyrightList'),
  line('pagesQuery/copyright/copyrightSearch', { shows: ['客户管理系统', full.name] }),
  line('pagesQuery/copyright/copyrightSearch', { taps: ['客户管理系统'] }),
  line('pagesQuery/copyright/rjCopyright', { query: copyright('1'), shows: full.name }),
  line('pagesQuery/copyright/zpCopyright', { query: copyright('2'), shows: full.name }),
]
