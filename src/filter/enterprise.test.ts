/*
 * Checks the enterprise search conditions in both directions: `toFilter` and `toDisplay` turn a
 * choice into codes and summary texts, and `fromSaved` rebuilds the choice from these two.
 * `chosen` plays taps on the real option groups, starting from `noChoice`. The last tests call
 * `tap`, `takeRange` and `isMarked` directly, for ranges and for presets whose days have moved on.
 */
import { expect, test } from 'vitest'
import { fromSaved, noChoice, summaryRows, toDisplay, toFilter, toSearchKeys, type Choice } from './enterprise'
import { groups } from './enterpriseGroups'
import { isMarked, ownRange, refuseRange, takeRange, tap } from './enterpriseMarks'

const groupOf = (title: string) => groups.find(group => group.title === title)!
const optionOf = (title: string, name: string) => groupOf(title).options.find(option => option.name === name)!

/** The choice after taps on these options. */
const chosen = (...taps: [title: string, name: string][]) =>
  taps.reduce<Choice>((choice, [title, name]) => {
    // Each tap gets the options already chosen in its own group, so taps on one group build on
    // each other and leave the other groups alone.
    const { key, kind, options } = groupOf(title)
    return {
      ...choice,
      chosen: { ...choice.chosen, [key]: tap(kind, options, choice.chosen[key], optionOf(title, name)) },
    }
  }, noChoice)

/**
 * Works for lists and for texts such as `entBranch`, as both have a `length`.
 */
const filled = (record: object) => Object.fromEntries(Object.entries(record).filter(([, value]) => value.length))

test('a search without conditions sends all fields, empty and in the order that saved searches have', () => {
  // Compared as text, because `toEqual` would ignore the order of the fields.
  expect(JSON.stringify(toFilter(noChoice))).toBe(
    '{"pc":[],"inc":[],"enterpriseSize":[],"participants":[],"searchDateList":[],"entStatus":[],"regList":[],"recList":[],"entType":[],"ct":[],"zero":[],"one":[],' +
      '"fundStage":[],"entBranch":"","scienceEnt":[],"cerList":[],"patentList":[],"searchEntType":[],"financingStage":[],"haveCerList":[],"haveScienceEnt":[],"listedType":[]}',
  )
  // Guards the next check, which would also pass if both sides were empty lists.
  expect(summaryRows.length).toBeGreaterThanOrEqual(23)
  expect(Object.keys(toDisplay(noChoice)).sort()).toEqual(summaryRows.map(([key]) => key).sort())
  expect(filled(toDisplay(noChoice))).toEqual({})
})

// prettier-ignore
test.each([
  ['several presets of an earlier day', { searchDateList: [{ start: '2020-01-02', end: '2020-04-02' }, { start: '', end: '2010-04-02' }] }, { clnx: ['2020-01-02至2020-04-02', '至2010-04-02'] }],
  ['a certificate that the collapsed list hides', { haveCerList: ['质量管理体系认证（ISO9001）'] }, { zzzs: ['质量管理体系许可证'] }],
  ['a district of a municipality', { pc: ['110101'] }, { dq: ['东城区'] }],
  ['the whole country', {}, { dq: ['全国'], hy: ['所属行业'] }],
  ['organisations and economies', { searchEntType: ['11', '12', '22'] }, { zzjg: ['一人有限责任公司', '股份有限公司'], jjlx: ['民营企业'] }],
  ['a preset and a range of the user\'s own', { regList: [{ start: 0, end: 100 }, { start: '7', end: '1000000' }] }, { zczb: ['0万至100万', '7万至1000000万'] }],
  ['yes/no conditions and a branch', { one: ['nullNumber', 'recruit'], zero: ['taxRating'], entBranch: '11' }, { fzjg: ['有分支机构'], lxfs: ['空号过滤：正常号码'], ztb: ['有招聘'], nsxy: ['非A级纳税信用'] }],
])('a saved search with %s is restored unchanged', (_, filter, display) => {
  // The empty filter underneath supplies the fields that a row doesn't mention, so the result can
  // be compared as a whole.
  const saved = { ...toFilter(noChoice), ...filter }
  const choice = fromSaved(saved, { ...toDisplay(noChoice), ...display })
  expect(toFilter(choice)).toEqual(saved)
  expect(filled(toDisplay(choice))).toEqual(display)
})

test('search scopes are restored from their labels, codes without labels still filter, and broken records restore nothing', () => {
  // The filter is empty here, so the scopes can come only from the labels in `ssfw`.
  expect(toSearchKeys(fromSaved({}, { ssfw: ['企业名', '股东'] }))).toEqual(['entName', 'invName'])
  expect(filled(toFilter(fromSaved({ pc: ['4403'], searchEntType: ['22'] }, {})))).toEqual({
    pc: ['4403'],
    searchEntType: ['22'],
  })
  // Covers null instead of a list, a null entry in a list, a number instead of a list, and a null
  // row of labels.
  expect(fromSaved({ pc: null, participants: [null], one: 5 }, { dq: null })).toEqual(noChoice)
})

// prettier-ignore
test.each([
  ['空号过滤', '不可用或无号码', { zero: ['nullNumber'] }, { lxfs: ['空号过滤：不可用或无号码'] }],
  ['疑似代记账号码', '过滤疑似代记账号码', { one: ['isAccountingAgent'] }, { lxfs: ['疑似代记账号码：过滤疑似代记账号码'] }],
  ['纳税信用', 'A级', { one: ['taxRating'] }, { nsxy: ['A级纳税信用'] }],
  ['官网检测', '无ICP备案', { zero: ['officialWebStatus'] }, { gjzl: ['无ICP备案官网检测'] }],
  ['被执行人', '是', { one: ['enforceEntity'] }, { fxxx: ['是被执行人'] }],
] as const)('%s "%s" sends its key and has its full text in the summary; "不限" removes it', (title, name, filter, display) => {
  expect([filled(toFilter(chosen([title, name]))), filled(toDisplay(chosen([title, name])))]).toEqual([filter, display])
  // In these groups a second tap keeps the option, unlike "企业规模" below, where it removes it. Only
  // "不限" clears them.
  expect(chosen([title, name], [title, name])).toEqual(chosen([title, name]))
  expect(chosen([title, name], [title, '不限'])).toEqual(noChoice)
})

test('options are sent in the order of the panel, only one about branches, and a second tap removes an option', () => {
  // Tapped in reverse order on purpose. The range from 0 to 0 is a real condition and must not be
  // taken for an empty one, whereas the empty `end` leaves the other range open.
  expect(filled(toFilter(chosen(['参保人数', '1000人以上'], ['参保人数', '0人'])))).toEqual({
    participants: [
      { start: 0, end: 0 },
      { start: 1000, end: '' },
    ],
  })
  // The second choice replaces the first, so a single code is sent instead of a list.
  expect(filled(toFilter(chosen(['分支机构', '是分支机构'], ['分支机构', '无分支机构'])))).toEqual({ entBranch: '22' })
  expect(
    chosen(['分支机构', '是分支机构'], ['分支机构', '是分支机构'], ['企业规模', '大型'], ['企业规模', '大型']),
  ).toEqual(noChoice)
})

test('a tap on the heading of a status group selects both of its options, the next tap neither', () => {
  const { kind, options } = groupOf('登记状态')
  const normal = options.slice(0, 2)
  // Starts with one of the two selected: the tap must add the missing one, not switch each of them
  // over.
  const both = tap(kind, options, [normal[0]], ...normal)
  expect(both).toEqual(normal)
  expect(tap(kind, options, both, ...normal)).toEqual([])
})

// The upper limit is inclusive: 1000000 passes and 1000001 is refused. The last row empties both
// boxes, which is no error but removes the typed range.
test.each([
  ['10', '5', '请输入正确的参保人数区间'],
  ['5', '10', ''],
  ['0', '1000000', ''],
  ['0', '1000001', '人数最多100万'],
  ['-5', '10', '请输入正确的数值'],
  ['1.5', '10', '请输入正确的数值'],
  ['10', '', ''],
])('a number of staff from "%s" to "%s" shows the message "%s", also beside a selected preset', (start, end, text) => {
  const group = groupOf('参保人数')
  // The typed range is the entry with an empty name. It stands beside a preset to show that only
  // the typed one is replaced.
  const before = [group.options[1], { name: '', value: { start: '7', end: '8' } }]
  expect(refuseRange(group, { start, end })).toBe(text)
  // For two empty boxes this is an empty text, which `filter(Boolean)` drops below, so only the
  // preset is expected. A refused range leaves `before` as it was, with 7 to 8 still in place.
  const own = end && { name: '', value: { start, end } }
  expect(takeRange(group, group.options, before, { start, end })).toEqual(
    text ? before : [group.options[1], own].filter(Boolean),
  )
})

test('a typed range stays in its input boxes beside selected presets, even if it equals one of them', () => {
  const group = groupOf('注册资本')
  const { options } = group
  const typed = { start: '100', end: '200' }
  // The typed range goes in between two taps on presets, so the later tap must neither drop it nor
  // turn it into a ticked option.
  const after = tap(group.kind, options, takeRange(group, options, [options[0]], typed), options[3])
  // Only the two tapped presets may be marked, not one that has the same bounds as the typed
  // range.
  expect([ownRange(after, options)?.value, options.map(option => isMarked(after, option))]).toEqual([
    typed,
    options.map((_, index) => index === 0 || index === 3),
  ])
})

test('a "10年以上" that was saved on an earlier day selects the same option today, and a tap removes it', () => {
  const today = { name: '10年以上', value: { start: '', end: '2015-03-02' } }
  // Name and end date both differ from today's option, so an exact comparison would find no match.
  const saved = [{ name: '至2015-03-01', value: { start: '', end: '2015-03-01' } }]
  expect(isMarked(saved, today)).toBe(true)
  // The saved entry itself must go; otherwise today's option would be added beside it.
  expect(tap('days', [today], saved, today)).toEqual([])
})
