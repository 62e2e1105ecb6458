/*
 * Lists the tour's visits to the direct searches, first without a word and then with one. The
 * visits with a word state no expected text.
 */
import { line } from '../line'

const hub = 'pagesQuery/queryList/queryList'

// prettier-ignore
export default [
  line(`${hub}?active=2`, { shows: ['买卖合同纠纷', '查看更多访问记录'] }),
  line(`${hub}?active=3`, { shows: ['优选', '查看更多访问记录'] }),
  line(`${hub}?active=2&keyword=负重`),
  line(`${hub}?active=3&keyword=云屿`),
  line(`${hub}?active=4&keyword=云屿`),
  line(`${hub}?active=1&keyword=项目`),
  line('pagesQuery/result/result?sel=4&keyword=云屿'),
]
