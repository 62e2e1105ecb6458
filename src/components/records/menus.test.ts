/*
 * Checks the state of the filter menus: the options they offer, the selection they keep, and the
 * codes or ranges that result from it. `ask` is a mock, so a test first queues a response with
 * `answerWith` and then calls `restart` or `refresh`, which uses it up. The tests then compare the
 * menu with what a user should see. The mock and the toast are shared, so both are reset before
 * each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import type { StatisticBucket } from '@/filter/options'
import { toast } from '@/kit/dialogs'
import { useChoicesMenu } from './useChoicesMenu'
import { useFacetMenu } from './useFacetMenu'
import { useLevelMenu } from './useLevelMenu'
import { useRatioMenu } from './useRatioMenu'
import { useRegionMenu } from './useRegionMenu'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))
const asked = vi.mocked(ask)
const source = () => ({ path: '/counts', data: {} })
/**
 * Name and value are the same text, so one word serves as both the expected title and the expected
 * code of an option.
 */
const bucket = (statisticName: string, subList?: StatisticBucket[]): StatisticBucket => ({
  statisticName,
  statisticValue: statisticName,
  statisticCount: 1,
  subList,
})
/**
 * Holds for a single request. Several queued responses are used up in the order in which they were
 * queued.
 */
const answerWith = (data: unknown) => asked.mockResolvedValueOnce({ ok: true, data, body: {} as never })

beforeEach(() => {
  // This also drops responses that a test has queued but not used, which would otherwise reach the
  // next test.
  asked.mockReset()
  toast.value = null
})

// The end gets a 1 in its fifth decimal place, with zeros before it where needed: 50.5 becomes
// 50.50001, and 50.5555 becomes 50.55551. An end that already has five decimals, such as 5.12345,
// stays as typed.
test.each([
  ['50', '50', '50.00001'],
  ['0', '100', '100.00001'],
  ['5', '10', '10.00001'],
  ['1', '50.5', '50.50001'],
  ['1', '50.5555', '50.55551'],
  ['1', '5.12345', '5.12345'],
  ['1', '50.', '50.00001'],
])('a typed range of %s to %s includes its end', (low, high, to) => {
  const menu = useRatioMenu()
  // Starts from a preset, to show that a typed range unticks it: `preset` must be 0 after `apply`.
  menu.choose(3)
  Object.assign(menu, { low, high })
  expect(menu.apply()).toBe(true)
  expect(menu).toMatchObject({ from: low, to, preset: 0, title: `${low}% 至 ${high}%` })
  menu.choose(0)
  expect(menu).toMatchObject({ from: '', to: '', low: '', high: '', title: '持股比例' })
})

test.each([
  ['5', '', '请输入范围'],
  ['', '5', '请输入范围'],
  ['10', '5', '请输入正确的持股比例'],
  ['-1', '5', '请输入正确的持股比例'],
  ['1', '101', '请输入正确的持股比例'],
  ['1', '1.2.3', '请输入正确的持股比例'],
])('a typed range of "%s" to "%s" is refused and changes nothing', (low, high, text) => {
  const menu = useRatioMenu()
  // Preset 7 gives the range from 0 to 5. It must survive the refused input, so `apply` has to
  // check both ends before it changes anything.
  menu.choose(7)
  Object.assign(menu, { low, high })
  expect(menu.apply()).toBe(false)
  expect(toast.value?.text).toBe(text)
  expect(menu).toMatchObject({ from: '0', to: '5', preset: 7, title: '不到5%' })
})

test('a selected option keeps its code and title if new options have it elsewhere or lack it', async () => {
  const menu = useFacetMenu('状态', source)
  answerWith([bucket('存续'), bucket('注销')])
  await menu.restart()
  menu.choose(2)
  // The two options swap places. "不限" is at 0, so "注销" moves from 2 to 1, and `value` must follow
  // it while the code stays the same.
  answerWith([bucket('注销'), bucket('存续')])
  await menu.restart()
  expect(menu).toMatchObject({ title: '注销', code: '注销', value: 1 })
  answerWith([bucket('存续')])
  await menu.restart()
  // The response has only "存续", at 1, so the selected option takes the place after it.
  expect(menu).toMatchObject({ title: '注销', code: '注销', value: 2 })
  menu.choose(0)
  expect(menu).toMatchObject({ title: '状态', code: '', value: 0 })
})

test('a menu uses the response to its latest request, and takes options from a list only while it is empty', async () => {
  const menu = useFacetMenu('状态', source)
  // Holds back the first response until the second one has been used, so that the older response
  // arrives last and must be ignored.
  let answerFirst!: (answer: never) => void
  asked.mockReturnValueOnce(
    new Promise(resolve => {
      answerFirst = resolve
    }),
  )
  const first = menu.restart()
  menu.fill([bucket('列表')])
  answerWith([bucket('新')])
  await menu.restart()
  answerFirst({ ok: true, data: [bucket('旧')] } as never)
  await first
  menu.fill([bucket('列表')])
  expect(menu.options.map(({ label }) => label)).toEqual(['不限', '新'])
})

test('options disappear at once when the request for them changes, so that no tap hits a replaced option', async () => {
  const data = { industry: '' }
  const menu = useFacetMenu('状态', () => ({ path: '/counts', data }))
  answerWith([bucket('存续'), bucket('注销')])
  await menu.refresh()
  // This request never finishes, so the checks below see what `refresh` does at once, not the
  // effect of a response.
  asked.mockReturnValue(new Promise(() => {}))
  void menu.refresh()
  // The request is the same as before, so "不限" and both options stay. After the change of
  // `industry`, only "不限" is left.
  expect(menu.options).toHaveLength(3)
  data.industry = 'C'
  void menu.refresh()
  expect(menu.options).toHaveLength(1)
})

test('the counts of a keyword search fill a menu only until those of the whole list have come', () => {
  const menu = useFacetMenu('年份')
  const labelsAfter = (years: string[], word = '') => {
    // The second argument tells what the counts were narrowed by: the keyword and the selected
    // code. With both empty, the counts are those of the whole list.
    menu.fill(
      years.map(year => bucket(year)),
      [word, menu.code],
    )
    return menu.options.slice(1).map(({ label }) => label)
  }
  expect(labelsAfter(['2023'], '年报')).toEqual(['2023'])
  expect(labelsAfter(['2024'], '公告')).toEqual(['2024'])
  expect(labelsAfter(['2024', '2023'])).toEqual(['2024', '2023'])
  expect(labelsAfter(['2023'], '年报')).toEqual(['2024', '2023'])
})

test('a region filters once its last level or "不限" is selected, and stays selected when new options come', async () => {
  const tree = [bucket('浙江', [bucket('杭州', [bucket('西湖')]), bucket('舟山', [])]), bucket('香港')]
  const menu = useRegionMenu(source)
  answerWith(tree)
  await menu.restart()
  const [zhejiang, hongKong] = menu.columns[0].rows
  const [hangzhou, zhoushan] = zhejiang.children
  const [xihu] = hangzhou.children
  // Each step has the column, the tapped row (null for "不限"), whether `pick` reports a finished
  // selection, and the title afterwards. An unfinished selection leaves the title alone: it stays
  // "浙江" when "香港" is tapped. A province needs a second tap even if it has no cities, but "舟山", a
  // city without districts, applies at once.
  const steps = [
    [0, zhejiang, false, '所属地区'],
    [1, hangzhou, false, '所属地区'],
    [2, xihu, true, '西湖'],
    [2, null, true, '杭州'],
    [1, zhoushan, true, '舟山'],
    [1, null, true, '浙江'],
    [0, hongKong, false, '浙江'],
    [1, null, true, '香港'],
    [0, null, true, '所属地区'],
    [1, null, true, '所属地区'],
  ] as const
  for (const [level, row, applies, title] of steps)
    expect([menu.pick(level, row), menu.title]).toEqual([applies, title])

  menu.pick(0, zhejiang)
  menu.pick(1, zhoushan)
  // "香港" is only opened here, not applied, so after `startOver` the menu must be back at "浙江" and
  // "舟山".
  menu.pick(0, hongKong)
  menu.startOver()
  answerWith(tree)
  await menu.restart()
  expect(menu.codes).toEqual({ provinceCode: '浙江', cityCode: '舟山', districtCode: '' })
  expect(menu.columns.map(({ chosen }) => chosen?.label)).toEqual(['浙江', '舟山'])
})

test('a ticked option stays if new options lack it, and a response without a list leaves all options', async () => {
  const menu = useChoicesMenu('省份', source)
  const labelsAfter = async (data: unknown) => {
    answerWith(data)
    await menu.refresh()
    return menu.options.map(({ label }) => label)
  }
  await labelsAfter([bucket('浙江'), bucket('江苏')])
  // This menu has no row for "不限", so index 1 is the second option, "江苏".
  menu.choose([menu.options[1]])
  expect(await labelsAfter(null)).toEqual(['浙江', '江苏'])
  expect(await labelsAfter([])).toEqual(['江苏'])
  expect(menu).toMatchObject({ title: '江苏...', codes: ['江苏'] })
})

test('a selected region stays in the menu if new options lack it', async () => {
  const menu = useRegionMenu(source)
  answerWith([bucket('浙江', [bucket('舟山'), bucket('杭州')]), bucket('江苏', [bucket('南京')])])
  await menu.refresh()
  menu.pick(0, menu.columns[0].rows[0])
  menu.pick(1, menu.columns[1].rows[0])
  answerWith([bucket('江苏', [bucket('南京')])])
  await menu.refresh()
  const labels = () => menu.columns.map(({ rows }) => rows.map(({ label }) => label))
  // "浙江" is added after the new options and keeps its cities, although the response has neither.
  expect(labels()).toEqual([
    ['江苏', '浙江'],
    ['舟山', '杭州'],
  ])
  menu.pick(0, menu.columns[0].rows[0])
  expect(labels()).toEqual([['江苏', '浙江'], ['南京']])
})

test('an opened province shows the cities of the latest response', async () => {
  const menu = useRegionMenu(source)
  answerWith([bucket('浙江', [bucket('杭州'), bucket('舟山')])])
  await menu.refresh()
  menu.pick(0, menu.columns[0].rows[0])
  // The province was picked from the first response, so its cities must be looked up again in the
  // new one, which lacks "杭州".
  answerWith([bucket('浙江', [bucket('舟山')])])
  await menu.refresh()
  expect(menu.columns[1].rows.map(({ label }) => label)).toEqual(['舟山'])
})

test('an option for the shareholding sends its range; a typed range is sent as typed, with no option ticked', async () => {
  const menu = useLevelMenu(source)
  answerWith([{ desc: '5%以下', startShareRatio: 0, endShareRatio: 5 }])
  await menu.refresh()
  menu.choose(1)
  expect(menu).toMatchObject({ title: '5%以下', range: { startShareRatio: 0, endShareRatio: 5 } })
  menu.apply({ startShareRatio: '', endShareRatio: '7.' })
  // No option matches a typed range, so `value` is -1. It can't be 0, which stands for no filter,
  // as the last check shows.
  expect(menu).toMatchObject({ title: '%...', value: -1, range: { startShareRatio: '', endShareRatio: '7.' } })
  menu.apply({ startShareRatio: '', endShareRatio: '' })
  expect(menu).toMatchObject({ title: '持股', value: 0, filters: false })
})

test('a selected range of shareholding stays ticked if new options have it elsewhere or lack it', async () => {
  const menu = useLevelMenu(source)
  const [low, high] = [
    { desc: '5%以下', startShareRatio: 0, endShareRatio: 5 },
    { desc: '5%以上', startShareRatio: 5, endShareRatio: 100 },
  ]
  const ticked = () => menu.options[menu.value].label
  answerWith([low, high])
  await menu.refresh()
  menu.choose(2)
  answerWith([high])
  await menu.refresh()
  // "5%以上" moves from 2 to 1, right after "不限". When the next response lacks it, it's kept as a
  // third option.
  expect([menu.options.length, ticked()]).toEqual([2, '5%以上'])
  answerWith([low])
  await menu.refresh()
  expect([menu.options.length, ticked()]).toEqual([3, '5%以上'])
})

test.each([
  () => useFacetMenu('类型', source),
  () => useChoicesMenu('类型', source),
  () => useLevelMenu(source),
  () => useRegionMenu(source),
])('a menu without options shows that they are loading, until the response says that there are none', async make => {
  const menu = make()
  expect(menu.loading).toBe(false)
  answerWith([])
  // Not awaited yet, so that `loading` can be read while the request is still open.
  const answered = menu.refresh()
  expect(menu.loading).toBe(true)
  await answered
  expect(menu.loading).toBe(false)
})
