/*
 * Plays a user's steps on the filter tables and checks the filter text that `useScreening` would
 * send. The options that come from the server are answered by a mock, and `screen` waits for them
 * before it performs the steps. The tests then compare the fields that have a value, the marked
 * options and the input fields. The tables differ in their keys and fields, so each case names the
 * table that it uses.
 */
import { expect, test, vi } from 'vitest'
import { nearbyTable, newlyTable, phoneTable, type ScreenTable } from '@/filter/screeningGroups'
import { useScreening } from './useScreening'

// Vitest hoists this call above the imports, so `useScreening` already gets the mocked request.
vi.mock('@/common/api/request', () => ({
  // The path tells the types of organisation and economy from the other lists, and `type` tells
  // certificates from technology titles. Each list has a single option, which the cases below
  // refer to by name.
  ask: async (path: string, { type }: { type?: string }) => ({
    ok: true,
    data: path.endsWith('mechanismTypeList')
      ? { institutionType: [{ code: '13', name: '股份有限公司' }], economicType: [{ code: '21', name: '国有企业' }] }
      : [type === 'cert_info' ? { code: '1', name: '排污许可证' } : { code: '4', name: '民营科技企业' }],
  }),
}))

/** The title of a group, and what the user does in this group: taps an option, or types the two bounds of a range. */
type Step = [title: string, option: string] | [title: string, start: string, end: string]

/**
 * Performs the steps in order on a fresh screening and returns what would be sent, without the
 * empty fields.
 */
async function screen(table: ScreenTable, steps: Step[]) {
  const screening = useScreening(table)
  // The mocked answers arrive in promises. One turn of the timer lets them settle, so that the
  // options exist when a step looks for them.
  await new Promise(resolve => setTimeout(resolve))
  // Finds a group by its title in all sections of the table, so a title in a step has to match
  // exactly.
  const groupOf = (title: string) =>
    table.sections.flatMap(({ groups }) => groups).find(group => group.title === title)!
  for (const [title, text, end] of steps) {
    const group = groupOf(title)
    // The third item tells a range from a tap. It is compared with undefined because an empty text
    // is a real input: a range without an upper bound.
    if (end === undefined) {
      screening.toggle(
        group,
        screening.optionsOf(group).find(({ name }) => name === text)!,
      )
    } else {
      // Both bounds are typed before `apply`, as a range is taken over as a whole. An empty bound
      // is typed too, which clears an earlier value.
      screening.type(group.own!, 'start', text)
      screening.type(group.own!, 'end', end)
      screening.apply()
    }
  }
  const fields = Object.entries(JSON.parse(screening.filterText('', '')))
  // An empty list and an empty text both turn into "" and are dropped. The number 0 would turn
  // into "0" and stay.
  return { screening, groupOf, sent: Object.fromEntries(fields.filter(([, value]) => String(value))) }
}

// Compares the text itself, so the order of the fields counts as well as their number.
test('the filter for new enterprises has 12 fields and the filter of the map 18, including empty ones', () => {
  // The closing brace is missing on purpose: the filter of the map continues this text with six
  // more fields, which makes 18.
  const twelve =
    '{"pc":["4401"],"inc":["I"],"enterpriseSize":[],"participants":[],"searchDateList":[],"entStatus":[],"regList":[],"recList":[],' +
    '"searchEntType":[],"entBranch":"","one":[],"zero":[]'
  expect(useScreening(newlyTable).filterText('4401', 'I')).toBe(`${twelve}}`)
  expect(useScreening(nearbyTable).filterText('4401', 'I')).toBe(
    `${twelve},"ct":[],"financingStage":[],"listedType":[],"haveCerList":[],"haveScienceEnt":[],"patentList":[]}`,
  )
})

// prettier-ignore
test.each<[string, ScreenTable, Step[], object]>([
  ['sizes and statuses are sent in the order of the table', newlyTable, [['企业规模', '微型'], ['企业规模', '大型'], ['登记状态', '吊销'], ['登记状态', '存续']], { enterpriseSize: ['L', 'XS'], entStatus: [1, 2] }],
  ['bounds are sent as numbers or as text, as the table has them', newlyTable, [['参保人数', '0人'], ['注册资本', '100万以内'], ['实缴资本', '100-200万']], { participants: [{ start: '0', end: '0' }], regList: [{ start: '', end: '100' }], recList: [{ start: 100, end: 200 }] }],
  ['types of economy and of organisation are sent in the same field', newlyTable, [['经济类型', '国有企业'], ['组织机构(机构类型)', '股份有限公司']], { searchEntType: ['13', '21'] }],
  ['the choice about branches is sent as one number', nearbyTable, [['分支机构', '有分支机构'], ['分支机构', '是分支机构']], { entBranch: 1 }],
  ['conditions with "有" and with "无" are sent in two fields', newlyTable, [['固定号码', '有'], ['联系邮箱', '无'], ['联系电话', '有']], { one: ['contactNumber', 'isTel'], zero: ['isEmail'] }],
  ['a second tap removes an option', newlyTable, [['联系电话', '有'], ['联系电话', '有']], {}],
  ['the map has its own keys for the conditions on telephone numbers', nearbyTable, [['空号过滤', '正常号码'], ['疑似代记账号码', '过滤疑似代记账号码']], { one: ['isPhone'], zero: ['isAccountingAgent'] }],
  ['the telephone search has other keys for the conditions on telephone numbers', phoneTable, [['空号过滤', '正常号码'], ['疑似代记账号码', '过滤疑似代记账号码']], { one: ['nullNumber', 'isAccountingAgent'] }],
  ['certificates are sent by name, and technology titles by code', nearbyTable, [['资质证书', '排污许可证'], ['科技型企业', '民营科技企业']], { haveCerList: ['排污许可证'], haveScienceEnt: ['4'] }],
  ['other options are sent by code', nearbyTable, [['资本类型', '美元'], ['融资信息', 'A轮'], ['上市板块', '中概股'], ['专利类型', '外观设计']], { ct: [2], financingStage: [65], listedType: [1], patentList: [4] }],
  ['a range with a single bound filters, also after the next tap', nearbyTable, [['注册资本', '', '50'], ['注册资本', '200-500万']], { regList: [{ start: 200, end: 500 }, { start: '', end: '50' }] }],
  ['two empty input fields are no range', nearbyTable, [['注册资本', '200-500万'], ['注册资本', '', '']], { regList: [{ start: 200, end: 500 }] }],
  ['"不限" removes the selected options and the range', nearbyTable, [['注册资本', '200-500万'], ['注册资本', '7', '9'], ['注册资本', '不限']], {}],
  ['two days filter as a range', nearbyTable, [['成立年限', '2020-01-01', '2021-01-01']], { searchDateList: [{ start: '2020-01-01', end: '2021-01-01' }] }],
  ["a single day doesn't filter", nearbyTable, [['成立年限', '2020-01-01', '2021-01-01'], ['成立年限', '', '2021-01-01']], {}],
])('%s', async (_, table, steps, fields) => {
  // The expected fields are complete: a field that is sent in addition fails the case.
  const { screening, sent } = await screen(table, steps)
  expect(sent).toEqual(fields)
  // `isNarrow` has to agree with the text: true as soon as one field has a value, false when the
  // steps cancel each other out.
  expect(screening.isNarrow).toBe(Object.keys(fields).length > 0)
})

// prettier-ignore
test.each<[Step[], string[], object]>([
  [[['注册资本', '不限'], ['注册资本', '不限']], ['不限'], { start: '', end: '' }],
  [[['注册资本', '不限'], ['注册资本', '100-200万']], ['100-200万'], { start: '', end: '' }],
  [[['注册资本', '不限'], ['注册资本', '5000', '']], [], { start: '5000', end: '' }],
  [[['注册资本', '5000', ''], ['注册资本', '不限']], ['不限'], { start: '', end: '' }],
])('the selected options and the input fields show what filters after %j', async (steps, marked, range) => {
  // "不限" excludes both other kinds of choice. Tapping it empties the input fields, and an option
  // or a typed bound removes its mark. A second tap on "不限" leaves it marked, unlike other
  // options.
  const { screening, groupOf } = await screen(nearbyTable, steps)
  const group = groupOf('注册资本')
  expect(screening.chosenIn(group).map(({ name }) => name)).toEqual(marked)
  expect(screening.rangeOf(group.own!)).toEqual(range)
})

// The module was loaded under the real date, before the clock is set. A range worked out at
// loading time would therefore fail here.
test('the last seven days end today, however long the app has been running', async () => {
  // Months count from 0, so 4 is May. Only `Date` is faked, because `screen` waits for a real
  // `setTimeout` and would otherwise never finish.
  vi.useFakeTimers({ now: new Date(2031, 4, 20), toFake: ['Date'] })
  const { sent } = await screen(newlyTable, [['成立年限', '近7天']])
  // The real clock returns before the check, so a failing expectation can't leave the fake date
  // behind.
  vi.useRealTimers()
  // Seven days before 20 May is 13 May, and both days are part of the range.
  expect(sent).toEqual({ searchDateList: [{ start: '2031-05-13', end: '2031-05-20' }] })
})
