import { ossPicture } from '@/common/api/addresses'

export interface Card {
  name: string
  /** The person's position in the company. */
  zw: string
  comName: string
  phone: string
  address: string
}

/** The user's own business card. An empty object means that the user has no card. */
export const ownCard: Partial<Card> = {
  name: '沈亦舟',
  zw: '总经理',
  comName: '杭州亦舟商贸有限公司',
  phone: '13800000010',
  address: '杭州市西湖区星林路18号',
}

/** The business cards that the user has collected, the latest first. */
// prettier-ignore
export const collectedCards = [
  { id: 1, name: '周雨桐', zw: '销售总监', comName: '上海澄岚网络科技有限公司', phone: '13800000011', address: '上海市浦东新区望川路66号澄岚大厦21层2108室', mailbox: 'zhou@example.com', added: '2025-06-18' },
  { id: 2, name: '陈立远', zw: '采购经理', comName: '苏州栖霖精密机械有限公司', phone: '13800000012', address: '苏州市吴中区枫溪路9号', mailbox: 'chen@example.com', added: '2025-04-02' },
  { id: 3, name: '梁思涵', zw: '法务负责人', comName: '合肥砚棠建设工程有限公司', phone: '13800000013', address: '合肥市蜀山区云杉路120号', mailbox: 'liang@example.com', added: '2024-11-25' },
].map(card => ({ ...card, website: 'www.example.com', images: ossPicture('/imgs/my/mpj.png') }))

export const enterInfoList = [
  { name: '自身风险', num: 12, type: 1, content: '该企业曾因买卖合同纠纷被起诉(4)', other: '其他 (8)' },
  { name: '关联风险', num: 7, type: 2, content: '其股东被列入经营异常名录(2)', other: '其他 (5)' },
  { name: '历史风险', num: 3, type: 2, content: '该企业曾受到行政处罚(1)', other: '其他 (2)' },
]
