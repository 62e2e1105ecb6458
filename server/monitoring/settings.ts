// The types of monitoring events that a user wants to see, and those that are pushed. The sample only stores these
// settings and pushes nothing.
import { isRestricted, type Account, type PushSettings } from '../account/accounts.ts'
import { refused, type Answers, type Caller } from '../answers.ts'
import { dynamicCategories, dynamicTypes, gradeNames } from '../data/dynamics.ts'
import { categoryOf } from '../data/risks/findings.ts'

/** Types of monitoring events that can be switched on and off, although the sample has no such events. */
// prettier-ignore
const quietTypes = {
  10: ['诉前调解', '限制出境', '询价评估', '破产重整'],
  11: ['企业类型变更', '营业期限变更', '登记机关变更', '实际控制人变更', '最终受益人变更'],
  12: ['环保处罚', '税务非正常户', '产品召回', '食品安全'],
  13: ['土地抵押', '公示催告', '注销备案', '债券违约', '劳动仲裁'],
}

/**
 * The code of a quiet type comes from its category and its place in the list: the third name of
 * category 12 gets 12 * 100 + 51 + 2 = 1253. Add new names at the end of a list, because
 * `switchedOff` stores codes, and shifted codes would make stored choices apply to other types.
 */
const switches = [
  ...dynamicTypes,
  ...Object.entries(quietTypes).flatMap(([category, names]) =>
    names.map((name, index) => ({ name, code: Number(category) * 100 + 51 + index })),
  ),
]

/**
 * Wraps a handler that changes settings, so that a restricted account is refused before `change`
 * runs. The handler receives the account itself instead of the whole caller.
 */
export const changingSetting =
  (change: (asked: any, user: Account) => unknown) =>
  (asked: any, { user }: Caller) =>
    isRestricted(user) ? refused('设置失败，请稍后再试') : change(asked, user)

function switchTypes(user: Account, types: unknown[], switchType: unknown) {
  const codes = types.map(Number)
  // All codes are checked before the first one is changed, so an unknown code in a batch leaves
  // the settings as they were. Text that is no number becomes NaN, equals no known code and is
  // refused too. An empty batch passes and changes nothing.
  if (!codes.every(code => switches.some(known => known.code === code))) return refused('监控维度不存在')
  for (const code of codes) {
    // The account stores just the types that are off, so a type counts as on until its code is
    // added here.
    if (Number(switchType) === 1) user.switchedOff().delete(code)
    else user.switchedOff().add(code)
  }
}

function savePush(user: Account, change: Partial<PushSettings>) {
  // Later spreads win: defaults, then what is already saved, then the change. The first change
  // thus also creates the other fields.
  user.push = { platPush: 1, startTime: '9:00', endTime: '13:00', settingMao: [], ...user.push, ...change }
}

export const settingAnswers: Answers = {
  'GET /user/api/v1/setting/searchSettingInfo': (_, { user }) =>
    switches.map(({ code, name }) => {
      const typeNameCode = Number(categoryOf(code)) as keyof typeof dynamicCategories
      return {
        typeName: dynamicCategories[typeNameCode],
        typeNameCode,
        dimensionality: name,
        dimensionalityType: code,
        switchType: Number(!user.switchedOff().has(code)),
      }
    }),

  'GET /user/api/v1/setting/settingSwitchInfo': changingSetting(({ type, switchType }, user) =>
    switchTypes(user, [type], switchType),
  ),

  'POST /user/api/v1/setting/batchSettingSwitch': changingSetting(({ childTypes, switchType }, user) =>
    switchTypes(user, childTypes ?? [], switchType),
  ),

  'GET /user/api/v1/setting/searchSettingRiskMsg': (_, { user }) => user.push ?? refused('暂无推送设置', '0404'),

  'POST /user/api/v1/setting/settingRiskMsg': changingSetting((asked, user) => {
    const riskType = Number(asked.riskType)
    // A `riskGrade` that is 0, missing or no number stands for all grades. The keys of
    // `gradeNames` are strings, hence the conversion before they are compared with stored numbers.
    const grades = (Number(asked.riskGrade) ? [asked.riskGrade] : Object.keys(gradeNames)).map(Number)
    // Takes out the pairs that this request is about, so that setting the same pair twice leaves
    // no duplicate. Pairs of other types or grades stay.
    const others = (user.push?.settingMao ?? []).filter(
      pair => pair.riskType !== riskType || !grades.includes(pair.riskGrade),
    )
    // `settingMao` lists what is excluded, so `setting` 1 adds nothing and the pairs are gone.
    // With `riskType` 1201, `riskGrade` 2 and `setting` 0, the pair of 1201 and 2 is added.
    const excluded = Number(asked.setting) === 1 ? [] : grades.map(riskGrade => ({ riskType, riskGrade }))
    savePush(user, { settingMao: [...others, ...excluded] })
  }),

  'GET /user/api/v1/setting/settingMsgTime': changingSetting(({ startTime, endTime }, user) =>
    savePush(user, { startTime, endTime }),
  ),

  'GET /user/api/v1/setting/settingMsgPlatPush': changingSetting(({ platPush }, user) =>
    savePush(user, { platPush: Number(platPush) }),
  ),
}
