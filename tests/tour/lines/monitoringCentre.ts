import { line } from '../line'

// prettier-ignore
export default [
  line('pagesMonitore/monitoreIndex/monitoreIndex', { shows: ['/100', /风险动态\s*\d+\s*条/, '司法风险', /风险纬度分布\D{4,}1\/\d/, /风险维度趋势.*1\/\d/] }),
  line('pagesMonitore/monitoreList/monitoreList', { shows: ['重点客户', '/150'] }),
  line('pagesMonitore/monitoreGroup/monitoreGroup', { shows: '供应商' }),
  line('pagesMonitore/monitoreAdd/monitoreAdd'),
  line('pagesTrends/addmonitorNew/addmonitorNew'),
  line('pagesTrends/addmonitor/addmonitor'),
  line('pagesMonitore/mine/mine', { shows: '林知远' }),
  line('pagesMonitore/seting/seting', { shows: '开庭公告' }),
  line('pagesMonitore/message/message', { shows: '20:00' }),
  line('pagesMonitore/messageTrend/messageTrend', { shows: '高风险' }),
]
