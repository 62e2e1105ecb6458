import { dayOf, type Enterprise } from '../enterprises.ts'
import { records } from '../records.ts'

// prettier-ignore
const headlines = [
  '发布年度社会责任报告', '与多家企业签署战略合作协议', '新一代产品正式上线', '入选行业创新案例', '因合同纠纷被起诉',
  '研发中心落成启用', '获评绿色工厂', '被监管部门约谈整改', '亮相国际博览会', '完成新一轮增资',
]

/** Of each headline: 1 positive, 2 neutral, 3 negative. */
const emotions = [2, 1, 1, 1, 3, 2, 1, 3, 2, 1]
const sources = ['滨江财经', '产业观察网', '每日商讯', '城市晨报']

/** The news about an enterprise, newest first. */
export const newsOf = (enterprise: Enterprise) =>
  records(enterprise, '新闻舆情', (dice, number) => {
    const headline = dice.whole(0, headlines.length - 1)
    return {
      id: `${enterprise.number}-${number}`,
      newsTime: dayOf(enterprise, 1 + Math.floor(number * 0.7)),
      title: enterprise.brand + headlines[headline],
      source: dice.pick(sources),
      emotion: emotions[headline],
    }
  })
