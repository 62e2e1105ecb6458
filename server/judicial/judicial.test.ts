/*
 * Sends requests to the sample server through `ask` and compares the answers with the stored cases
 * and records behind them. `list` makes the paged POST requests, with `records` and `cases` as its
 * shortcuts for the two search tabs, and `get` reads the monitoring answers. Many tests turn a
 * row's id back into its record with `recordOf`, so they can check facts that the row doesn't
 * show. Accounts are chosen by token, and a test that changes an account uses a token of its own.
 */
import dayjs from 'dayjs'
import { beforeAll, expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { caseById, caseOf } from '../data/risks/cases.ts'
import type { CourtRecord } from '../data/risks/courtRecords.ts'
import { recordOf } from '../data/risks/riskRecords.ts'
import { unmarked } from '../marks.ts'
import { ask } from '../testing.ts'

const searching = '/search/api/v1/judicialCase/'
const monitoring = '/user/api/v1/supervisory/'
/**
 * The scope tests look for this enterprise with `includes`, which compares by identity, so it must
 * be the same object that the cases hold as a party.
 */
const { debtor } = notable()
/**
 * The year comes first and the parts have a fixed width, so these days can be compared as text
 * with `<` and `>=`.
 */
const ago = (count: number, unit: 'd' | 'y') => dayjs().subtract(count, unit).format('YYYY-MM-DD')

/**
 * The server parses `filter` from JSON text, so it is sent as a string. `fields` is spread last
 * and can therefore replace the page, the page size or the filter itself.
 */
async function list(path: string, filter: object = {}, fields: object = {}, token = 'sample copy judicial') {
  const asked = { pageCurrent: 1, pageSize: 200, filter: JSON.stringify(filter), ...fields }
  return (await ask('POST', path, asked, { token })).data
}
const records = (filter?: object, fields?: object) => list(`${searching}getBasicDataList`, filter, fields)
const cases = (filter?: object, fields?: object) => list(`${searching}getJudicialCaseList`, filter, fields)
const get = async (path: string, token: string) => (await ask('GET', monitoring + path, {}, { token })).data

// The first search has to prepare the risk index and collect all records for the empty keyword.
// Doing this here, with a limit of two minutes, keeps that time out of the first test.
beforeAll(() => records(), 120_000)

test.each(['', '负重', 'A&B#1'])(
  'the counts of the tabs are the totals of their lists for the keyword "%s"',
  async keyword => {
    const counts = await list(`${searching}getJudicialCaseListrStar`, {}, { keyword })
    // The counts ignore filters and scopes, so they can only equal totals that are requested with
    // an empty filter and without `searchKeys`.
    const totals = [await records({}, { keyword }), await cases({}, { keyword })].map(({ totalCount }) => totalCount)
    expect([counts.basicInfoNum, counts.judicialCaseNum]).toEqual(totals)
    // A keyword must match more records than cases. The empty keyword must return more than
    // 100,000 records.
    expect(totals[0]).toBeGreaterThan(keyword ? totals[1] : 100_000)
    expect(totals[1]).toBeGreaterThan(0)
  },
)

// prettier-ignore
test.each<[string, string, (record: CourtRecord) => unknown]>([
  ['defendant', '负重', record => record.case.defendants.includes(debtor)],
  ['plaintiff', '负重', record => record.case.plaintiffs.includes(debtor)],
  ['thirdParty', '有限公司', record => record.case.others.length],
  ['other', '有限公司', record => record.kind === 'equityfreeze'],
  ['brief', '劳动', record => record.case.brief === '劳动争议'],
  ['referenceNo', '民终', record => record.stage.procedure === 2],
  ['judgeResult', '撤回', record => record.kind === 'judgmentDocuments' && record.case.outcome === 'withdrawn'],
])('the scope %s looks for %s only in its own field', async (scope, keyword, fits) => {
  // `searchKeys` is a list, but the server reads only its first entry as the scope.
  const { list } = await records({}, { keyword, searchKeys: [scope] })
  expect(list.length).toBeGreaterThan(0)
  // Comparing the rows that don't fit with an empty list, rather than counting them, makes a
  // failure show the wrong rows.
  expect(list.filter(({ id }: any) => !fits(recordOf(id) as CourtRecord))).toEqual([])
  if (keyword === '负重') for (const row of list) expect(JSON.stringify(row)).toContain('<em>负重</em>')
})

// prettier-ignore
test.each<[object, (row: any, record: CourtRecord) => unknown]>([
  [{ pc: ['3301', '110105'] }, row => /^(杭州市|北京市|浙江省高级)/.test(row.court)],
  [{ courtLevel: ['2', '3'] }, row => /(中|高)级/.test(row.court)],
  [{ historyStatus: '1' }, (_, record) => record.past],
  [{ enfObject: { start: '50', end: '100' } }, (_, record) => record.case.amount >= 500_000 && record.case.amount <= 1_000_000],
  [{ flowDate: { start: ago(30, 'd'), end: ago(30, 'd') } }, row => row.flowLocalDate.startsWith(ago(30, 'd'))],
  [{ basicDataType: [{ type: 'wenshulist', refereeDocType: [2], judgeResultType: [] }] }, row => row.caseName.endsWith('裁定书')],
  [{ basicDataType: [{ type: 'gonggaolist', title: ['更正'] }] }, row => row.title === '更正'],
  [{ basicDataType: [{ type: 'judicialsalelist', enfObject: [{ start: 1_000_000, end: null }] }] }, row => row.enfObject >= 1_000_000],
  [{ basicDataType: [{ type: 'shixinlist', flowDate: [{ start: null, end: ago(5, 'y') }] }] }, row => row.filingLocalDate <= ago(5, 'y')],
  [{ basicDataType: [{ type: 'assistancelist', flowDate: [{ start: ago(60, 'd'), end: ago(50, 'd') }] }] }, row => row.startToDate >= ago(60, 'd') && row.startToDate < ago(49, 'd')],
])('the filter %j finds only records that match', async (filter, fits) => {
  // Only the first page of up to 200 rows is checked. The amounts in the top-level `enfObject`
  // filter are in units of 10,000: a start of 50 matches a case amount from 500,000, because the
  // server divides by 10,000 before it compares.
  const { list } = await records(filter)
  expect(list.length).toBeGreaterThan(0)
  expect(list.filter((row: any) => !fits(row, recordOf(row.id) as CourtRecord))).toEqual([])
})

test('a cause of action finds as many rows as its count says, and choosing it leaves the menu unchanged', async () => {
  for (const search of [records, cases]) {
    // Takes the second option of the menu, so the keyword must match at least two causes of
    // action.
    const { briefType } = (await search({}, { keyword: '云屿' })).groupItems
    const chosen = await search({ briefType: [briefType[1].value] }, { keyword: '云屿' })
    expect(chosen.totalCount).toBe(briefType[1].counts)
    // The server counts each menu with that menu's own filter emptied. Without this, the menu
    // would shrink to the chosen cause.
    expect(chosen.groupItems.briefType).toEqual(briefType)
  }
})

test('a case is found by each of its numbers, and one case has five numbers', async () => {
  const { list } = await cases({ caseProcedureType: 4, type: ['assistancelist'] }, { keyword: '负重' })
  expect(list.map((row: any) => row.referenceNo.length)).toContain(5)
  // The search highlights the keyword inside `referenceNo`, so the marks are removed before the
  // lookup. `toBe` demands the same case object, not just an equal one.
  for (const { id, referenceNo, associatedNo } of list)
    for (const number of [associatedNo, ...referenceNo]) expect(caseOf(unmarked(number))).toBe(caseById(id))
})

test('the summary of the monitored cases counts as many cases at each stage as the list has', async () => {
  const { alreadySuperNum, procedureList } = await get('getJudicialSupervisoryStat', 'sample')
  // The summary is read with the token `sample` and the list with the default token of `list`, so
  // both must see the same monitored cases.
  const totalOf = async (filter: object) => (await list(`${monitoring}getJudicialSupervisoryList`, filter)).totalCount
  // An object with two empty bounds isn't an empty value to `filterBy`, so the date filter does
  // run and must let all 12 cases pass.
  expect([alreadySuperNum, await totalOf({ flowDate: { start: '', end: '' } })]).toEqual([12, 12])
  for (const [index, { num }] of procedureList.entries()) {
    expect(num).toBeGreaterThan(0)
    // The summary doesn't send the code of a stage. Index 0 stands for code "1", which works only
    // while the codes start at 1 and have no gaps.
    expect(await totalOf({ caseProcedureType: [String(index + 1)] })).toBe(num)
  }
})

test('the events of monitored cases reach up to today, and can be filtered by day, kind of record and type', async () => {
  // The feed is filtered by the fields of the request itself, not by the JSON in `filter`, so the
  // criteria go into `fields`.
  const feed = (fields: object) => list(`${monitoring}getJudicialDynamicList`, {}, fields)
  const since = async (days: number) =>
    (await feed({ startChangeDate: ago(days, 'd'), endChangeDate: ago(0, 'd') })).totalCount
  const totals = [0, await since(0), await since(6), await since(30), await since(9999)]
  // Removing duplicates and sorting must change nothing, so each longer period must find more
  // events than the one before. The leading 0 also demands at least one event today.
  expect(totals).toEqual([...new Set(totals)].sort((a, b) => a - b))
  // Without dates the feed returns every event. An equal total shows that none lies after today or
  // more than 9999 days back.
  expect((await feed({})).totalCount).toBe(totals.at(-1))
  const { list: hearings } = await feed({ type: 'noticelist', dynamicType: 2 })
  // Steps into a new stage have no `type`, so filtering by `noticelist` leaves only the hearings.
  // An empty list would fail too, since its set wouldn't contain `true`.
  expect(new Set(hearings.map(({ content }: any) => content.endsWith('开庭。')))).toEqual(new Set([true]))
})

test('a case that the user has opened is recommended first, until it is monitored', async () => {
  const token = 'sample 13900003701'
  const [{ id, associatedNo }] = (await cases({}, { keyword: '劳动争议' })).list
  // Opening the details makes the case a viewed one for this token, which the recommendations then
  // put first.
  await ask('GET', '/vqr/api/v1/datalist/getCaseDetails', { referenceNo: associatedNo }, { token })
  const { list } = await get('recommendedJudicialList', token)
  // 0 marks a viewed case and 1 a case from the hot searches. Exactly one 0 means that this
  // account has viewed no other case that could be recommended.
  expect(list.map((row: any) => row.dataStatus)).toEqual([0, ...Array(9).fill(1)])
  expect(list[0].id).toBe(id)
  await ask('POST', `${monitoring}addOrDelJudicialSupervisory`, { ids: [id], supType: 1 }, { token })
  expect((await get('recommendedJudicialList', token)).list.map((row: any) => row.id)).not.toContain(id)
})

test("each saved scheme of the sample account finds something, except the one that can't be parsed", async () => {
  const { data } = await ask('GET', '/user/api/v1/user/appAdvanceSearchList', { subType: 3 })
  expect(data).toHaveLength(11)
  for (const { query, name } of data.filter(({ key }: any) => key !== '杜鹏')) {
    // A scheme stores a whole request as JSON. One with a `type` belongs to the tab of cases, the
    // others to the tab of records. Its own `filter`, if it has one, replaces the empty one.
    const asked = JSON.parse(query)
    // The second argument of `expect` puts the scheme's name into the failure message.
    expect((await (asked.type ? cases : records)({}, asked)).totalCount, name).toBeGreaterThan(0)
  }
})
