import { about, type Answers } from '../answers.ts'
import { countOf } from '../data/dimensions.ts'
import { notable, type Enterprise } from '../data/enterprises.ts'

type Category = [name: string, current: string, former?: string]

const withHistory = (name: string): Category => [name, name, `历史${name}`]

/**
 * The pages whose tabs show a number of records, by group. Example: `touzilists` in the group `base` is the page
 * "对外投资". Its two tabs show how many records of the kinds "对外投资" and "历史对外投资" the enterprise has.
 */
const categories: Record<string, Record<string, Category>> = {
  base: {
    partners: ['主要股东', '股东信息', '历史股东'],
    mainmembers: withHistory('主要人员'),
    touzilists: withHistory('对外投资'),
  },
  assets: {
    patentpledgelists: withHistory('知识产权出质'),
    websitelists: withHistory('备案网站'),
    zhuanlilists: withHistory('专利信息'),
    shangbiaolists: withHistory('商标信息'),
  },
  report: { teclists: withHistory('荣誉资质') },
  fengxian: {
    adminpenaltylists: withHistory('行政处罚'),
    exceptionss: withHistory('经营异常'),
    svlists: withHistory('严重违法'),
    mpledgelists: withHistory('动产抵押'),
    pledgelists: withHistory('股权出质'),
    owenoticelists: withHistory('欠税公告'),
    spledges: ['股权质押', '股权质押'],
  },
  run: {
    acolists: withHistory('行政许可'),
    drclists: ['双随机抽查', '双随机抽查'],
  },
  susong: {
    assistancelists: withHistory('股权冻结'),
    dnoticelists: withHistory('送达公告'),
    gonggaolists: withHistory('法院公告'),
    noticelists: withHistory('开庭公告'),
    lianlists: withHistory('立案信息'),
    endexecutioncaselists: withHistory('终本案件'),
    wenshulists: withHistory('裁判文书'),
    sumptuarylists: withHistory('限制高消费'),
    shixinlists: withHistory('失信被执行人'),
    zhixinglists: withHistory('被执行人'),
    bankruptcylists: withHistory('破产重整'),
    judicialsalelists: ['司法拍卖', '司法拍卖'],
    riskrellists: ['风险关系', '风险关系'],
  },
}

function statisticsOf(enterprise: Enterprise, { pos }: { pos: string }) {
  // One enterprise has null instead of these counts. The app has to cope with that.
  const formerCount = (former: string) => (enterprise === notable().bare ? null : countOf(enterprise, former))
  const entries = Object.entries(categories[pos] ?? {}).map(([key, [name, current, former]]) => [
    key,
    { name, count: countOf(enterprise, current), hisCount: former ? formerCount(former) : 0 },
  ])
  return Object.fromEntries(entries)
}

export const categoryAnswers: Answers = { 'GET /user/statistic/getCategoryStatistic': about(statisticsOf) }
