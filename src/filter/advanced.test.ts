/*
 * Runs the advanced search's conditions without a page. `after` builds the table, replays a user's
 * steps on it and returns the resulting filter and summary, together with the menu's dots and the
 * refusal of a typed range. Most tests compare these results with what the steps should give; the
 * last one goes the other way and reads a saved summary text. The two lists of kinds have to be
 * filled before any step taps one of their options.
 */
import { expect, test } from 'vitest'
import { useConditions } from '@/components/conditions/useConditions'
import { certificateKinds, scienceKinds } from './conditionLists'
import { holdsChoice, isNarrowed, pruned, refuseRanges } from './advanced'
import { advancedTable, firstModes, type Modes } from './advancedGroups'
import { readDisplay } from './advancedSummary'
import type { Range } from './groups'

// The groups 资质证书 and 科技型企业 have no options of their own, only a `source`. These entries are what
// the steps can tap.
certificateKinds.list.value = [{ code: '3', name: '排污许可证' }]
scienceKinds.list.value = [{ code: '6', name: '瞪羚企业' }]

/** Makes a choice. A step "group/name" taps an option. A step [group, start, end] fills in a range. */
function after(steps: (string | [title: string, start: Range['start'], end: Range['end']])[], modes?: Partial<Modes>) {
  // One year is a number and the other a text, because the filter has to send a year in the type
  // it came in. A case names only the modes that it changes.
  const table = advancedTable([2024, '2023'], { ...firstModes, ...modes })
  const conditions = useConditions(table)
  for (const step of steps) {
    // A tap has no third part, so `second` is undefined. A range with an open end must therefore
    // pass '' for it.
    const [title, first, second] = typeof step === 'string' ? step.split('/') : step
    const group = table.groups.find(other => other.title === title)!
    if (second === undefined) {
      // A second tap on the same option takes the choice back, and 无 after 有 replaces it, as the
      // first two cases show.
      conditions.toggle(
        group,
        conditions.optionsOf(group).find(({ name }) => name === first)!,
      )
    } else {
      conditions.type(group, 'start', first)
      conditions.type(group, 'end', second)
      conditions.apply()
    }
  }
  const blocks = table.sections.flatMap(section => section.blocks)
  // Dots come in the order of the menu. 不限 gives 分支机构 a dot, but not 联系方式, whose block has
  // `quietAny`.
  const dots = blocks.filter(block => holdsChoice(block, conditions.choice)).map(({ title }) => title)
  return { ...conditions, blocks, dots, refusal: refuseRanges(table.groups, conditions.rangeOf) }
}

test('without conditions the filter and the summary have all their fields, empty and in a fixed order', () => {
  const { filter, display, blocks, dots } = after([])
  // Compared as text because `toEqual` ignores the order of keys, which is part of what is checked
  // here.
  expect(JSON.stringify(filter)).toBe(
    '{"pc":[],"inc":[],"searchKeys":[],"enterpriseSize":[],"participants":[],"searchDateList":[],"entStatus":[],"regList":[],"recList":[],"searchEntType":[],"ct":[],"zero":[],"one":[],' +
      '"fundStage":[],"entBranch":"","scienceEnt":[],"cerList":[],"patentList":[],"listedType":[],"haveAnnelYear":[],"annelYear":[],"isListed":"","financingStage":[],"haveCerList":[],"haveScienceEnt":[]}',
  )
  expect(Object.keys(display).join(' ')).toBe(
    'ssfw sshy sfdq qygm cbrs clnx djzt zczb sjzb zzjg zblx lxfs ychgl fxxxsx zzzs kjxqy zllx jyzt rzlc ssbk zscq',
  )
  // All years share the one block 年报申报, so another year wouldn't change the 50.
  expect([blocks.length, dots]).toEqual([50, []])
  // While the filter is empty, the keyword alone decides, and it needs at least two characters.
  expect(['', 'a', 'ab'].map(keyword => isNarrowed(keyword, filter))).toEqual([false, false, true])
})

// prettier-ignore
test.each<[Parameters<typeof after>[0], object, object, string[], Partial<Modes>?]>([
  [['失信信息/有', '失信信息/无'], { zero: ['dishonest'] }, { fxxxsx: ['无'] }, ['失信信息']],
  [['失信信息/无', '失信信息/无'], {}, {}, []],
  [['失信信息/有', '失信信息/不限', '联系电话/不限', '分支机构/不限'], {}, {}, ['分支机构', '失信信息']],
  [['搜索范围/股东'], {}, { ssfw: ['股东'] }, ['搜索范围']],
  [['登记状态/吊销', '登记状态/迁出'], { entStatus: [4, 2] }, { djzt: ['迁出', '吊销'] }, ['登记状态']],
  [['官网检测/有ICP备案', '疑似代记账号码/过滤疑似代记账号码'], { one: ['isAccountingAgent', 'officialWebStatus'] }, { ychgl: ['过滤疑似代记账号码'], zscq: ['官网检测：有ICP备案'] }, ['异常号过滤', '官网检测']],
  [['2024年年报/有', '2023年年报/无', '招聘/有', '分支机构/有分支机构'], { one: ['recruit'], entBranch: '11', haveAnnelYear: [2024], annelYear: ['2023'] }, { jyzt: ['有分支机构', '有', '2024年年报：有', '2023年年报：无'] }, ['分支机构', '年报申报', '招聘']],
  [['上市板块/已退市', '上市板块/中小板', '上市板块/科创板'], { listedType: [4, 2], isListed: '2' }, { ssbk: ['科创板', '中小板', '已退市'] }, ['上市板块']],
  [['资质证书/排污许可证', '科技型企业/瞪羚企业'], { haveCerList: ['排污许可证'], haveScienceEnt: ['6'] }, { zzzs: ['具备排污许可证'], kjxqy: ['瞪羚企业'] }, ['资质证书', '科技型企业']],
  [['资质证书/排污许可证', '科技型企业/瞪羚企业'], { cerList: ['3'], scienceEnt: ['6'] }, { zzzs: ['不具备排污许可证'], kjxqy: ['非瞪羚企业'] }, ['资质证书', '科技型企业'], { zzzs: '不具备', kjxqy: '非' }],
  [[['参保人数', '50', '']], { participants: [{ start: 50, end: null }] }, { cbrs: ['50人以上'] }, ['参保人数']],
  [[['参保人数', 0, 300]], { participants: [{ start: 0, end: 300 }] }, { cbrs: ['300人以内'] }, ['参保人数']],
  [[['参保人数', '0', '100']], { participants: [{ start: 0, end: 100 }] }, { cbrs: ['0人至100人'] }, ['参保人数']],
  [[['注册资本', '', '300'], ['实缴资本', 50, 5000]], { regList: [{ start: '', end: '300' }], recList: [{ start: 50, end: 5000 }] }, { zczb: ['万至300万'], sjzb: ['50万至5000万'] }, ['注册资本', '实缴资本']],
  [[['注册资本', 0, 0], ['实缴资本', '1.5', ''], ['成立年限', '2020-01-02', '']], {}, {}, []],
  [[['成立年限', '2020-01-02', '2021-03-04']], { searchDateList: [{ start: '2020-01-02', end: '2021-03-04' }] }, { clnx: ['2020-01-02至2021-03-04'] }, ['成立年限']],
])('the steps %j send %j and have the summary %j', (steps, filter, display, dots, modes) => {
  const found = after(steps, modes)
  // `pruned` drops empty lists and texts, so a case names only the fields that its steps fill.
  // Both results follow the order of the table, not of the taps: 已退市, 中小板, 科创板 send [4, 2] and
  // read 科创板, 中小板, 已退市.
  expect([pruned(found.filter), pruned(found.display), found.dots]).toEqual([filter, display, dots])
})

test('the summary names a preset of years like its button', () => {
  const { display } = after(['成立年限/1-3年', '成立年限/10年以上', ['成立年限', '2020-01-02', '2021-03-04']])
  // A typed range has no name, so `ages` returns no text for it and its two days appear instead.
  expect(display.clnx).toEqual(['1-3年', '10年以上', '2020-01-02至2021-03-04'])
})

test.each([
  ['参保人数', '10', '5', '请输入正确的参保人数区间'],
  ['参保人数', '5', '2000000', undefined],
  ['注册资本', '90', '100', undefined],
  ['注册资本', '', '2000000', ''],
  ['实缴资本', '500', '300', '请输入正确的实缴资本区间'],
  ['实缴资本', '500', '', undefined],
])('%s from "%s" to "%s" is refused with: %s', (title, start, end, text) => {
  // Undefined means accepted, while '' means refused without a further message. The upper limit
  // holds only for amounts in 万, so 2000000 passes as a number of staff but not as capital. "90"
  // to "100" must pass, though as texts they would be in the wrong order.
  expect(after([[title, start, end]]).refusal?.text).toBe(text)
})

// prettier-ignore
test.each([
  ['{"jm":"精准","ssfw":["股东"],"zscq":["微博：有","小程序：无"]}', '精准', ['invName'], '搜索范围：股东/微博：有/小程序：无'],
  ['{"jm":[],"ssfw":"股东","qygm":["大型","中型"],"djzt":null}', '', [], '企业规模：大型、中型'],
  ['[]', '', [], ''],
  ['{"jm":"模', '', [], ''],
])('match mode, search scope and summary line are read from the saved texts %s', (text, mode, searchKeys, line) => {
  // Values of the wrong type count as absent: a list as `jm` gives no mode, and a plain text as
  // `ssfw` gives no scope. An array or JSON that breaks off leaves everything empty. The part
  // `zscq` has no label and puts "/" between its entries.
  expect(readDisplay(text)).toEqual({ mode, searchKeys, line })
})
