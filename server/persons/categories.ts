import type { Answers } from '../answers.ts'
import { personOf } from '../data/people.ts'
import { personCountOf } from '../data/persons/dimensions.ts'

/**
 * The kinds of records whose sub-tabs show numbers on a person's pages, in groups. The app requests a group, and gets
 * the number of current and past records of each kind.
 */
const categories: Record<string, Record<string, string>> = {
  base: {
    operlists: '担任法人等',
    touzilists: '对外投资',
    appointlists: '在外任职',
    allcolists: '全部关联企业',
    partnerlists: '合作伙伴',
  },
  fengxian: {
    noticelists: '开庭公告',
    gonggaolists: '法院公告',
    lianlists: '立案信息',
    endexecutioncaselists: '终本案件',
    assistancelists: '股权冻结',
    pledgelists: '股权出质',
    wenshulists: '裁判文书',
    dnoticelists: '送达公告',
    sumptuarylists: '限制高消费',
    adminpenaltylists: '行政处罚',
    zhixinglists: '被执行人',
    shixinlists: '失信被执行人',
  },
}

export const personCategoryAnswers: Answers = {
  'GET /vqr/api/v1/person/statistic/getCategoryStatistic'({ personId, pos }) {
    const person = personOf(personId)
    if (!person) return null
    const entries = Object.entries(categories[pos] ?? {}).map(([key, name]) => [
      key,
      { name, count: personCountOf(person, name), hisCount: personCountOf(person, name, true) },
    ])
    return Object.fromEntries(entries)
  },
}
