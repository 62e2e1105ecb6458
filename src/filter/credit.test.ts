/*
 * Drives the credit search as a user would: `after` applies taps to a `CreditChoice`, and the
 * tests compare the request, labels and ticks worked out from it. The main table also saves each
 * choice, moves the clock on and reads it back. The remaining tests feed hand-written saved
 * filters, sort orders and typed amounts straight to the functions.
 */
import { afterEach, expect, test, vi } from 'vitest'
import regionTree from '@/data/regionTree'
import { creditDraft, creditLabels, creditQuestion, creditSchemeLabels, hasFurther } from './credit'
import { readChoice, readScheme, typeLists } from './credit'
import type { CreditChoice } from './credit'
import { areAmounts, creditGroups, withOwnRange } from './creditGroups'

const sciences = [
  { code: '1', name: '高新技术企业' },
  { code: '2', name: '科技型中小企业' },
  { code: '6', name: '瞪羚企业' },
]
const names = { regions: regionTree, industries: [{ code: 'C', name: '制造业' }], sciences }
/**
 * An undefined scope falls back to the first one, "0", so this choice filters nothing.
 */
const blank = readChoice('', undefined, {})

/** All options and the options under them, each with its path "group/option". */
const optionsOf = (choice: CreditChoice) =>
  creditGroups(choice, sciences).flatMap(group =>
    group.options
      .flatMap(option => [option, ...(option.options ?? [])])
      .map(option => ({ ...option, path: `${group.label}/${option.label}` })),
  )

/** What the user does: taps an option, or changes a part of the choice with another control. */
type Step = string | Partial<CreditChoice>
const after = (steps: Step[], first = blank) =>
  steps.reduce<CreditChoice>((choice, step) => {
    // The options are rebuilt from the choice reached so far, since a `change` holds complete new
    // values that depend on what is already ticked. The first path with this ending wins, so "近7天"
    // needs its group in front: two groups offer it.
    const change = typeof step === 'string' ? optionsOf(choice).find(({ path }) => path.endsWith(step))!.change : step
    return { ...choice, ...change }
  }, first)

const sentOf = (choice: CreditChoice) => JSON.parse(creditQuestion(choice).data.filter)
const ticksOf = (choice: CreditChoice) =>
  optionsOf(choice).flatMap(({ label, mark }) => (mark === 'none' ? [] : mark === 'half' ? `(${label})` : label))
const saved = (filter: unknown) => readScheme({ key: '', query: JSON.stringify({ filter }) })

// Without this, the date set by one test would stay in force for the next.
afterEach(() => void vi.useRealTimers())

const amounts = '涉案/处罚金额（元）'
const allKinds = typeLists.map(({ code }) => code)

// prettier-ignore
const cases: [name: string, steps: Step[], filter: object, labels: object, later?: object][] = [
  ['no condition', [], {}, {}],
  ['a scope alone', [{ scope: '2' }], {}, { 范围筛选: '处罚机构' }],
  ['kinds of risk', [{ rts: ['381', '7'] }], { rts: ['7', '381'] }, { 风险类型: '限制高消费,行政处罚' }],
  ['all kinds of risk', [{ rts: allKinds }], {}, {}],
  ['regions and an industry', [{ courtReg: ['11', '3301'], reg: ['330106'], inc: ['C'] }], { courtReg: ['11', '3301'], reg: ['330106'], inc: ['C'] }, { 处理机构地区: '北京市,杭州市', 企业所属地区: '西湖区', 行业筛选: '制造业' }],
  ['two amounts', ['50-100万', '10万以内'], { involved: [{ start: 0, end: '10' }, { start: 50, end: 100 }] }, { [amounts]: '10万以内,50-100万' }],
  ['a typed amount that equals a preset', [{ involved: withOwnRange([], '10', '50') }, '100万以上'], { involved: [{ start: 100, end: '' }, { start: '10', end: '50', type: 'custom' }] }, { [amounts]: '100万以上,10-50万元' }],
  ['two empty amount boxes', [{ involved: withOwnRange([], '', '') }], {}, {}],
  ['two stock boards', ['港股', 'A股', '高新企业'], { one: ['highTechEnterprises'], listedType: ['6', '7', '4', '3', '8', '9'] }, { 企业特征: '高新企业,A股,港股' }],
  ['all technology kinds', ['瞪羚企业', '/科技型企业'], { haveScienceEnt: ['2', '6'] }, { 企业特征: '科技型企业' }],
  ['all stock boards, and none again', ['上市板块', '上市板块'], {}, {}],
  ['no longer in force', ['有效', '失效'], { isEffective: '0' }, { 数据状态: '失效' }],
  ['a state tapped twice', ['失效', '失效'], {}, {}],
  ['a preset and a typed range of days', ['发布日期/近7天', { occurrence: withOwnRange([], '2024-01-01', '2024-01-31') }], { pubDate: [{ start: '2025-02-26', end: '2025-03-05' }], occurrence: [{ start: '2024-01-01', end: '2024-01-31', type: 'custom' }] }, { 发布日期: '近7天', 发生日期: '2024-01-01-2024-01-31' }, { 发布日期: '2025-02-26-2025-03-05' }],
]

test.each(cases)(
  'conditions are sent, labelled, and restored from a saved scheme weeks later: %s',
  (_, steps, filter, labels, later) => {
    // On this day "近7天" means 2025-02-26 to 2025-03-05, the days that the table expects.
    vi.setSystemTime('2025-03-05T10:00')
    const choice = after(steps)
    expect(sentOf(choice)).toEqual(filter)
    expect(creditQuestion(choice).path.split('/').at(-1)).toBe(
      Object.keys(filter).length ? 'creditSearch' : 'creditDefaultSearch',
    )
    const { key, query, filterArrLabel } = creditDraft(choice, names)
    const scheme = { key, query: JSON.stringify(query) }
    const asked = creditQuestion(choice)
    expect(filterArrLabel).toEqual(labels)
    const ticks = ticksOf(choice)

    // The saved week no longer equals the preset. It still spans 7 days and has no `type`, so it
    // comes back as a ticked option labelled with its dates. The typed range 2024-01-01 to
    // 2024-01-31 spans 30 days like "近30天", and only its `type` "custom" keeps it a typed range.
    vi.setSystemTime('2025-04-20T10:00')
    const restored = readScheme(scheme)
    expect(creditQuestion(restored)).toEqual(asked)
    expect(creditLabels(restored, names)).toEqual({ ...labels, ...later })
    expect(creditSchemeLabels(scheme, filterArrLabel)).toEqual({ ...labels, ...later })
    expect(ticksOf(restored)).toEqual(ticks.map(label => (label === '近7天' ? '2025-02-26-2025-03-05' : label)))
    expect(hasFurther(restored)).toBe(hasFurther(choice))
  },
)

test('selecting one more option keeps all others of a saved scheme, even joined codes of stock boards', () => {
  const week = { start: '2020-05-01', end: '2020-05-08' }
  // Joining and splitting turns `['6,7,4,3', 99]` into five codes, which complete "A股" and "已退市".
  // The week spans 7 days, so it counts as a preset from an earlier day. A null state matches
  // nothing and falls back to "不限".
  const scheme = saved({ listedType: ['6,7,4,3', 99], haveScienceEnt: [6], pubDate: [week], isEffective: null })
  expect(ticksOf(scheme)).toEqual([
    '(科技型企业)',
    '瞪羚企业',
    '(上市板块)',
    'A股',
    '已退市',
    '不限',
    '2020-05-01-2020-05-08',
  ])
  // The new code "1" lands before "99" because codes follow the order of the menu. The new period
  // depends on today's date, so any value is accepted there.
  expect(sentOf(after(['中概股', '发布日期/近30天'], scheme))).toEqual({
    listedType: ['6', '7', '4', '3', '1', '99'],
    haveScienceEnt: ['6'],
    pubDate: [expect.anything(), week],
  })
})

test('saved values that no control can show are left out', () => {
  expect(readChoice('', 'undefined', { rts: ['999', undefined] })).toEqual(blank)
  // A board needs all its codes: "6" alone doesn't make "A股". The text "33" is no array and gives
  // no regions, and ranges without bounds are dropped.
  expect(saved({ listedType: ['6'], one: ['x'], reg: '33', involved: [null, { type: 'custom' }] })).toEqual(blank)
  const cut = { key: '负重', query: '{"filter":{"rts":["3' }
  expect(readScheme(cut)).toEqual({ ...blank, keyword: '负重' })
  expect(creditSchemeLabels(cut, { 发布日期: '近7天' })).toEqual({ 发布日期: '近7天' })
})

// prettier-ignore
test.each([
  ['', { sortType: 0, sortField: '' }], ['2', { sortType: 1, sortField: 'forfeit' }], ['0', { sortType: 0, sortField: undefined }],
])('the sort order "%s" sends %o', (order, fields) => {
  // "0" finds an order that has no `sortField`, while an empty order finds none and gets the
  // fallback with an empty text.
  expect(creditQuestion({ ...blank, order }).data).toMatchObject(fields)
})

// prettier-ignore
test.each([
  ['5', '10', true], ['0.5', '', true], ['', '', true], ['20', '5', false], ['-1', '', false], ['', '1万', false],
])('the amounts "%s" to "%s" are accepted: %s', (start, end, taken) => {
  // Bounds are compared as numbers: as texts, "5" would come after "10".
  expect(areAmounts(start, end)).toBe(taken)
})
