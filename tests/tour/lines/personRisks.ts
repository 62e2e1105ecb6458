/*
 * Makes one tour entry for each listed tab of the risk page, all about the person who represents
 * the debtor company.
 */
import { notable } from '../../../server/data/enterprises.ts'
import { representativeOf } from '../../../server/data/parties.ts'
import { line } from '../line'

const person = representativeOf(notable().debtor)!
/**
 * `sel` may be a string so that it can carry a second parameter: '6&selIndex=1' gives
 * `riskInfo?sel=6&selIndex=1`.
 */
const tab = (sel: number | string, ...shows: (string | RegExp)[]) =>
  line(`pagesCheckPersonnel/pagesRiskInfo/riskInfo/riskInfo?sel=${sel}`, { person, shows })

export default [
  tab(0, '案件身份'),
  tab(1, '开庭年份', '开庭时间'),
  tab(2, /历史法院公告\d+/, '刊登日期'),
  tab(3, '立案年份', '立案日期'),
  tab(4, '未履行比例', '终本日期'),
  tab(5, '身份类型', '股权数额'),
  tab('6&selIndex=1', /共\d+条历史股权出质信息/, '质权人'),
  tab(7, '更多筛选', '裁判日期'),
  tab(8, /共\d+条送达公告信息/),
  tab(9, '涉案总金额', '关联对象'),
  tab(10, '所属税务机关'),
  tab(11, '罚款总金额', '处罚单位'),
  tab(12, '被执行总金额', '执行标的（元）'),
  tab('13&selIndex=1', '涉案总金额', '失信被执行人：', '失信行为'),
]
