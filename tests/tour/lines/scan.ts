/*
 * Makes the tour's entries for the risk scan of a company, with its tabs, the filter and the
 * longer lists. The tabs are chosen by `activeKey` in the address, and some entries tap a further
 * choice within a tab. Entries without `about` leave the choice of the company to `line`.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { bank, full, line } from '../line'

const scan = 'pagesScan/scan/scan'
const more = 'pagesScan/scanListMore'
const counted = /自身风险\d+/
/**
 * Spread into the queries of `whole` and `scanListMore`, which add their own `pid`. `scanListPage`
 * takes the type under another name, `secondRiskType`, and so can't use this.
 */
const judgmentDebtors = { riskType: 1005, riskLevel: 2 }

// prettier-ignore
export default [
  line(scan, { shows: [counted, '监控中', /重要风险概述\d+/, '列为被执行人'] }),
  line(scan, { as: 'debtor', about: notable().debtor, query: { risk: 1 }, shows: '列为失信被执行人' }),
  line(scan, { as: 'filter', taps: ['筛选'], shows: /已帮您过滤出\d+条/ }),
  line(`${scan}?activeKey=1`, { shows: [counted, /共\d+条关联企业自身风险信息/, /共\d+条关联人员自身风险信息/, '投资的企业'] }),
  line(`${scan}?activeKey=1`, { taps: ['按关联方'], shows: /中风险\d+/ }),
  line(`${scan}?activeKey=2`, { shows: [counted, '最近一次发生于'] }),
  line(`${scan}?activeKey=3`, { shows: [/共\d+条当前企业提示信息/, '融资动态'] }),
  line(`${scan}?activeKey=3`, { taps: ['关联企业'], shows: '持股比例' }),
  line(`${scan}?activeKey=3`, { taps: ['关联人员'], shows: '任职，职务' }),
  line(`${scan}?activeKey=4`, { shows: /共\d+条当前企业敏感舆情信息/ }),
  line(`${scan}?activeKey=4`, { taps: ['关联企业'], shows: '关联方：' }),
  line(`${scan}?activeKey=4`, { taps: ['关联人员'], shows: /共\d+条关联人员敏感舆情信息/ }),
  line(`${more}/whole`, { query: { pid: bank.pid, ...judgmentDebtors, riskTypeName: '被执行人' }, shows: '列为被执行人' }),
  line(`${more}/scanListMore`, { query: { pid: full.pid, ...judgmentDebtors, scanNum: 1 }, shows: '列为被执行人' }),
  line(`${more}/scanListPage`, { query: { pid: full.pid, secondRiskType: 1005 }, shows: /中风险\d+/ }),
  line('pagesScan/oneself/onselflist'),
  line('pagesScan/oneself/person', { shows: '共24条失信被执行人信息' }),
]
