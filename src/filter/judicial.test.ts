/*
 * Checks the judicial search from the user's choices to the filter that is sent, its labels, and
 * the saved scheme that restores it. `after` replays steps on a bar, and the resulting choices go
 * through `filterText` and `draftOf`, then back through `searchOfScheme`. Presets such as "近一年"
 * depend on the current day, so the clock is faked and moved within tests. The tables hold steps
 * as functions so that they run only after the clock is set.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import regionTree from '@/data/regionTree'
import { presetRange } from '@/common/text/dateChoices'
import { caseBar, monitoredBar, periodChoices, recordBar, refuseAmount, regionChoices, typedAmount } from './judicial'
import { afterTap, choosing, filterText, optionsOf, type Bar, type Choice, type Choices } from './judicialChoices'
import { kindChoices, kindCodes } from './judicialKinds'
import { draftOf, judicialSchemeLabels, searchOfAddress, searchOfScheme } from './judicialSearch'

// The text has no time zone, so it means local noon, and the day is 10 March wherever the tests
// run.
beforeEach(() => void vi.setSystemTime('2024-03-10T12:00'))
afterEach(() => void vi.useRealTimers())

/**
 * The comma in "追偿权,纠纷" is deliberate. Labels are joined with commas, so splitting them would
 * break this name in two.
 */
const facets = {
  briefType: [
    { name: '劳动争议', value: 'b1' },
    { name: '追偿权,纠纷', value: 'b2' },
  ],
  caseProcedureType: [{ name: '二审', value: 2 }],
}

const conditionOf = ({ menus, more = [] }: Bar, title: string) => [...menus, ...more].find(one => one.title === title)!

/** The title of a filter, and what the user chooses in it: the label of an option, or the choices in a panel. */
type Step = [title: string, choice: string | Choice[]]

/**
 * Each step starts from the choices of the steps before it. That is why the same step twice, such
 * as "劳动争议" under "案由", ends with nothing chosen.
 */
const after = (bar: Bar, steps: Step[]) =>
  steps.reduce<Choices>((choices, [title, choice]) => {
    const condition = conditionOf(bar, title)
    // An array is the finished result of a panel, so it doesn't go through `afterTap`.
    if (typeof choice !== 'string') return choosing(choices, condition, choice)
    const option = optionsOf(condition, choices, facets).find(({ label }) => label === choice)!
    return choosing(choices, condition, afterTap(condition, option, choices[condition.field]))
  }, {})

/**
 * A code is a path of kind, field and option. A shorter path selects the whole branch:
 * "zhixinglist" is sent without any field.
 */
const kinds = (...codes: string[]): Step => ['数据类型', kindChoices(codes)]
const regions = (...codes: string[]): Step => ['法院地区', regionChoices(regionTree, codes)]
/**
 * The bounds of this condition count in 万: "1000万以上" sends the start 1000. The starting prices of
 * "judicialsalelist" differ, as "100万以上" sends 1,000,000.
 */
const amount = '案件金额（元）'
/**
 * The bar of tab 0 sends `basicDataType` even if it is empty. The rows for tab 1 expect no such
 * field.
 */
const none = { basicDataType: [] }

// prettier-ignore
test.each<[name: string, tab: number, steps: () => Step[], filter: object, labels: object, later?: object]>([
  ['no condition', 0, () => [], none, {}],
  ['kinds of record, whole and in part', 0, () => [kinds('wenshulist/refereeDocType/其他', 'zhixinglist', 'gonggaolist/title/起诉状')],
    { basicDataType: [{ type: 'wenshulist', refereeDocType: [0], judgeResultType: [] }, { type: 'zhixinglist' }, { type: 'gonggaolist', title: ['起诉状'] }] },
    { 数据类型: '裁判文书-文书类型:其他,判决结果:,被执行人,法院公告:起诉状' }],
  ['ranges of days and prices', 0, () => [kinds('endexecutioncaselist/flowDate/近一年', 'endexecutioncaselist/flowDate/五年以前', 'judicialsalelist/enfObject/100万以上')],
    { basicDataType: [
      { type: 'endexecutioncaselist', flowDate: [{ start: '2023-03-10', end: '2024-03-10' }, { start: null, end: '2019-03-10' }] },
      { type: 'judicialsalelist', enfObject: [{ start: 1_000_000, end: null }] },
    ] },
    { 数据类型: '终本案件-日期:近一年,五年以前,司法拍卖-起拍价:100万以上' },
    { 数据类型: '终本案件-日期:2023-03-10-2024-03-10,-2019-03-10,司法拍卖-起拍价:100万以上' }],
  ['cities before districts', 0, () => [regions('11', '330106', '3302', '71')], { ...none, pc: ['11', '3302', '330106', '71'] }, { 法院地区: '北京市,宁波市,西湖区,台湾省' }],
  ['a preset period', 0, () => [['发生时间', periodChoices({ start: '2021-03-10', end: '2024-03-10' }, '近三年')]], { ...none, flowDate: { start: '2021-03-10', end: '2024-03-10' } }, { 发生时间: '近三年' }, { 发生时间: '2021-03-10-2024-03-10' }],
  ['a single day', 1, () => [['发生时间', periodChoices({ start: '2021-03-10', end: '' })]], { flowDate: { start: '2021-03-10', end: '' } }, { 发生时间: '2021-03-10-' }],
  ['all further conditions', 0, () => [['法院层级', '其他'], ['法院层级', '高级法院'], ['数据状态', '有效'], [amount, '1000万以上'], ['案由', '劳动争议'], ['案由', '追偿权,纠纷']],
    { ...none, courtLevel: ['3', '0'], historyStatus: '0', enfObject: { start: 1000, end: '' }, briefType: ['b2'] },
    { 法院层级: '高级法院,其他', 数据状态: '有效', [amount]: '1000万以上', 案由: '追偿权,纠纷' }],
  ['a typed range that equals a preset', 0, () => [[amount, typedAmount({ start: '1', end: '10' })]], { ...none, enfObject: { start: '1', end: '10' } }, { [amount]: '1万元 - 10万元' }],
  ['conditions that were removed again', 0, () => [['数据状态', '无效'], ['数据状态', '不限'], ['案由', '劳动争议'], ['案由', '劳动争议'], [amount, typedAmount({ start: '', end: '' })], ['发生时间', periodChoices({ start: '', end: '' }, '不限')]], none, {}],
  ['the conditions of the tab for cases', 1, () => [['数据类型', '股权冻结'], ['数据类型', '裁判文书'], ['案件类型', '其他'], ['最新进程', '二审'], ['最新进程', '二审']],
    { type: ['wenshulist', 'assistancelist'], litigationType: '0', caseProcedureType: 2 },
    { 数据类型: '裁判文书,股权冻结', 案件类型: '其他', 最新进程: '二审' }],
])('conditions are sent, labelled, and restored from a saved scheme with the days of their presets: %s', (_, tab, steps, filter, labels, later = {}) => {
  const bar = [recordBar, caseBar][tab]
  // "&" and "#" have a meaning in addresses, so this keyword shows whether it is restored
  // unchanged.
  const search = { tab, keyword: 'A&B#1', scope: 'brief', choices: after(bar, steps()) }
  const sent = filterText(bar, search.choices)
  expect(JSON.parse(sent)).toEqual(filter)
  const draft = draftOf(search)
  // Entries are compared because `toEqual` ignores the order of keys in objects, and the order of
  // the labels matters. The label for the scope comes first.
  expect(Object.entries(draft.filterArrLabel)).toEqual(Object.entries({ 范围筛选: '案由', ...labels }))
  // Turning the query into text fixes the days of the presets at 10 March 2024.
  const scheme = { ...draft, query: JSON.stringify(draft.query), indexFilter: String(tab) }

  // From here "近一年" would start on 2024-07-01, so the saved range from 2023-03-10 to 2024-03-10 no
  // longer equals the preset.
  vi.setSystemTime('2025-07-01T12:00')
  const restored = searchOfScheme(scheme, draft.filterArrLabel)
  expect(filterText(bar, restored.choices)).toBe(sent)
  // Only labels of presets that depend on the day change, from the name to the saved days. A range
  // without a start becomes "-2019-03-10".
  const laterLabels = { ...draft.filterArrLabel, ...later }
  expect(draftOf(restored).filterArrLabel).toEqual(laterLabels)
  expect(judicialSchemeLabels(scheme, draft.filterArrLabel)).toEqual(laterLabels)

  // Back on the day of saving, at another hour, the ranges equal their presets again, so the whole
  // search must match, including the names.
  vi.setSystemTime('2024-03-10T20:00')
  expect(searchOfScheme(scheme, draft.filterArrLabel)).toEqual(search)
})

test('a saved range keeps its days when the same range of another kind of record is selected', () => {
  const saved: Choice[] = JSON.parse(JSON.stringify(kindChoices(['shixinlist/flowDate/近一年'])))
  vi.setSystemTime('2025-07-01T12:00')
  // Passing `saved` lets the old range keep its end, 2024-03-10. Only the added one is counted
  // from the new day.
  const chosen = kindChoices([...kindCodes(saved), 'assistancelist/flowDate/近一年'], saved)
  expect(chosen.map(({ value }) => value.end)).toEqual(['2024-03-10', '2025-07-01'])
  expect(kindCodes(chosen)).toEqual(['shixinlist/flowDate/近一年', 'assistancelist/flowDate/近一年'])
})

test.each([
  ['a preset period', () => [['发生时间', periodChoices(presetRange(['近一年', '1y']), '近一年')] satisfies Step]],
  ['a preset period for a kind of record', () => [kinds('shixinlist/flowDate/近一年')]],
])('%s is counted back from the day on which it is sent', (_, steps) => {
  const choices = after(recordBar, steps())
  // The draft is made before midnight, but its filter is read after the clock has moved. The
  // filter must therefore be worked out when it is read, not when the draft is made.
  const draft = draftOf({ tab: 0, scope: '', choices })
  vi.setSystemTime('2024-03-11T00:10')
  for (const filter of [filterText(recordBar, choices), draft.query.filter])
    expect(filter).toContain('{"start":"2023-03-11","end":"2024-03-11"}')
})

test('a saved scheme contains the tree of record kinds, with its own codes and the selected nodes', () => {
  const choices = after(recordBar, [kinds('wenshulist/refereeDocType', 'judicialsalelist')])
  const tree = JSON.parse(draftOf({ tab: 0, scope: '', choices }).filterArrValue[0].typeVal as string)
  // The kind itself isn't checked, because only one of its two branches is selected. The branch
  // has the code "文书类型" here, not the "refereeDocType" of the path.
  expect(tree[0]).toMatchObject({
    code: 'wenshulist',
    checked: false,
    children: [{ code: '文书类型', checked: true }, { checked: false }],
  })
  // The code 0 is falsy, but must still count as a code and be checked along with its branch.
  expect(tree[0].children[0].children[5]).toMatchObject({ code: 0, name: '其他', checked: true, children: [] })
  expect(tree[9].children[0].children[0]).toMatchObject({ code: '1万以内', value: { start: 0, end: 10_000 } })
})

// The cases are JSON that is cut off, a list instead of an object, and a readable filter with
// unusable values. The label passed in must not bring back a condition by itself.
test.each([
  '{"filter":"{\\"pc',
  '[]',
  '{"filter":"{\\"basicDataType\\":[null,{\\"type\\":\\"x\\"}],\\"pc\\":null,\\"courtLevel\\":[]}"}',
])('a saved scheme with the broken query %s restores only its keyword', query =>
  expect(searchOfScheme({ key: '负重', query }, { 数据状态: '有效' })).toEqual({
    tab: 0,
    keyword: '负重',
    scope: '',
    choices: {},
  }),
)

// prettier-ignore
test.each([
  [{ dataType: '0' }, 0, ['wenshulist']], [{ dataType: '9' }, 0, ['judicialsalelist']], [{ dataType: '11' }, 0, []], [{ dataType: '' }, 0, []],
  [{ dataType: '3', active: '2' }, 1, []], [{ active: '0' }, 0, []],
])('the address %j opens tab %i with %j selected', (query, tab, marked) => {
  const search = searchOfAddress(query)
  expect([search.tab, kindCodes(search.choices.basicDataType)]).toEqual([tab, marked])
})

test('a selected cause stays an option if new counts lack it, and a menu without counts has no options', () => {
  const labelsIn = (title: string, choices: Choices) =>
    optionsOf(conditionOf(caseBar, title), choices, { briefType: [{ name: '名誉权纠纷', value: 'b3' }] }).map(
      ({ label }) => label,
    )
  // `after` taps the cause using `facets`, but the counts given to `labelsIn` lack it. The
  // selected cause comes first, before the new one.
  expect(labelsIn('案由', after(caseBar, [['案由', '劳动争议']]))).toEqual(['劳动争议', '名誉权纠纷'])
  expect(labelsIn('最新进程', {})).toEqual([])
})

test('the monitored cases send the code 0 of "其他" as a number', () => {
  const choices = after(monitoredBar, [
    ['动态类型', '其他'],
    ['最新进程', '二审'],
    ['最新进程', '一审'],
  ])
  // The tab for cases sends the text "0" for the same option. The two stages were tapped in
  // reverse, yet are sent in ascending order.
  expect(JSON.parse(filterText(monitoredBar, choices))).toEqual({
    litigationType: 0,
    caseProcedureType: ['1', '2'],
  })
})

// prettier-ignore
test.each([
  ['', ''], ['0.5', ''], ['10000000', ''], ['10000001', '金额最多1万亿元'], ['-1', '请输入正确的数值'], ['1e3', '请输入正确的数值'], ['.', '请输入正确的数值'],
])('the amount "%s" shows the message "%s"', (text, problem) => expect(refuseAmount(text)).toBe(problem))
