import { line } from '../line'

const product = 'pagesJudicial/judicialData'

// prettier-ignore
export default [
  line(`${product}/index`, { shows: '杭州云屿' }),
  line(`${product}/search`, { shows: ['买卖合同纠纷', '负重的执行记录', '杭州云屿'] }),
]
