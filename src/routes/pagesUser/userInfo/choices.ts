import { duties } from '@/common/account/personalCard'

/** The fields of the card that are picked from a list. The text of the chosen entry is saved. */
// prettier-ignore
export const choices = {
  industry: {
    label: '行业',
    entries: [
      '批发/零售/贸易', '制造业', '租赁/商务服务', '科学研究/技术服务', '金融业', 'IT/互联网', '房地产/建筑', '生活服务', '农林牧渔',
      '交通/仓储/物流', '文化/体育/物流', '住宿/餐饮', '水利/环境', '能源/矿产/电力', '教育', '其他',
    ],
  },
  department: { label: '部门', entries: ['市场部', '研发部', '销售部', '采购部', '行政部', '财务部', '法务部', '人力资源部', '其他'] },
  office: { label: '职务', entries: duties },
}

export type ChosenField = keyof typeof choices
