/*
 * Lists the tour's visits to the monitoring news, signed in and signed out, and to the pages for
 * one enterprise and one change.
 */
import { answer, full, line } from '../line'

const tab = 'pages/trends/trends'
/**
 * Accepts any number, 0 included.
 */
const counted = /为您监控到风险\d+条/
/**
 * Asks for changes of risk type 1110 and passes the first one on as `item`.
 */
const scopeChange = async () => ({
  item: (await answer('POST', '/user/api/v1/pageList/searchDynamicState', { pid: '', riskType: [1110] })).list[0],
})

// prettier-ignore
export default [
  line(tab, { shows: [counted, '重点客户', '司法'] }),
  line(tab, { taps: ['工商'], shows: '变更' }),
  line(tab, { as: 'signed out', storage: { token: '' }, shows: '立即去监控' }),
  line('pagesMonitore/monitoreList/monitoreDetail', { query: { pid: full.pid, entName: full.name }, shows: counted }),
  line('pagesMonitore/trends/trends?isToday=1', { shows: counted }),
  line('pagesMonitore/collect/collect'),
  line('pagesTrends/businessDetail/businessDetail?index=10', { query: scopeChange, shows: '变更后' }),
  line('pagesTrends/share/share', { shows: '新增企业公告' }),
]
