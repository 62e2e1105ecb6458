import { full, line } from '../line'

// prettier-ignore
export default [
  line('pagesQuery/queryList/queryList', { shows: ['云屿科技', full.name] }),
  line('pagesQuery/queryList/queryList?keyword=云屿', { shows: full.name }),
  line('pagesQuery/queryList/queryList?keyword=郑海轩', { shows: [/搜索到\d+位相关人员/, full.name] }),
  line('pagesQuery/result/result?keyword=云屿', { shows: full.name }),
]
