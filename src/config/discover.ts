import { servicePicture } from './services'

/** The enterprises on the discover page. `hot` draws a flame. */
export const hotEnterprises = [
  { name: '杭州云屿科技集团股份有限公司', pid: 'a390ea66d70be2df3be4aa167700001e', hot: true },
  { name: '安澜银行股份有限公司', pid: '40a4c167d0d53ed731ea66460a00001f', hot: true },
  { name: '上海砚石储能科技有限公司', pid: '25971152122f580113048e1c340000bd' },
  { name: '成都峤朴医疗器械股份有限公司', pid: 'b245c9cb9249744ffe3a21afee00011c' },
  { name: '苏州桐朴网络科技有限公司', pid: '55570ca52219d044c1a2a5ccf90000a3' },
]

export const financing = {
  logo: servicePicture('ctsjk'),
  name: '砚石储能',
  time: '今天',
  description: '工商业储能电池与能量管理系统提供商',
  amount: '3.2亿',
  kind: '人民币 战略融资',
  investor: '北京岚溪投资管理有限公司',
  summary: '本轮资金将用于新一代储能电池的量产和全国服务网点的建设。',
}
