/*
 * Tests three searches over HTTP-style requests: credit records, judgment debtors and dishonest
 * debtors. Most expected values are computed from the sample data or taken from a menu's counts,
 * which must equal the totals that the matching search reports. All helpers send the same token,
 * so the search and viewing histories carry over from one request to the next, and some tests
 * depend on that.
 */
import { describe, expect, test } from 'vitest'
import { creditKinds } from '../../src/config/creditKinds.ts'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { daysAgo } from '../data/dates.ts'
import { countOf } from '../data/dimensions.ts'
import { enterpriseOf, notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import { isDelisted } from '../data/business/works.ts'
import { hasTag } from '../data/profile/tags.ts'
import { cardNumberOf } from '../data/risks/courtTexts.ts'
import { recordsOf } from '../data/risks/riskRecords.ts'
import { ask } from '../testing.ts'

const { debtor } = notable()
const token = 'sample copy credit'
const get = async (path: string, fields = {}) => (await ask('GET', path, fields, { token })).data
/**
 * `fields` comes after the paging defaults, so a test can request longer pages.
 */
const post = async (path: string, fields: object) =>
  (await ask('POST', `/search/api/v1/${path}`, { pageCurrent: 1, pageSize: 10, ...fields }, { token })).data

describe('the credit search', { timeout: 60_000 }, () => {
  // The service expects the filter as JSON text inside the body, not as a nested object.
  const search = (filter: object, fields = {}) =>
    post('subApplications/creditSearch', { filter: JSON.stringify(filter), ...fields })

  test("finds an enterprise's current and past records of each kind, and adds the keyword to the recent searches", async () => {
    for (const kind of creditKinds) {
      const found = await search({ rts: [`${recordKinds[kind].search}`] }, { keyword: debtor.name, searchRange: '1' })
      // The search request doesn't separate current from past records, so both are added up for
      // the comparison.
      const own = [false, true].flatMap(past => recordsOf(debtor, kind, past))
      // An enterprise's records include freezes of shares in this enterprise. This search finds a freeze only by the
      // debtor who holds the shares.
      expect(found.totalCount, kind).toBe(own.filter(record => !record.case || record.case.debtor === debtor).length)
      // The keyword is the debtor's full name, so the mark surrounds the whole title.
      expect(found.list[0]).toMatchObject({ title: `<em>${debtor.name}</em>`, pid: debtor.pid })
    }
    // The latest search comes first. The loop searched for nothing but this name, so this must be
    // checked before any other search with a keyword.
    expect((await get('/user/api/v1/user/historyCreditData')).searchList[0].name).toBe(debtor.name)
    expect((await post('subApplications/creditDefaultSearch', {})).totalCount).toBeGreaterThan(100_000)
  })

  // prettier-ignore
  test.each<[filter: object, fields: object, holds: (row: any) => unknown]>([
    [{ rts: ['381'] }, { keyword: '消防', searchRange: '2' }, row => row.authParty.includes('<em>消防</em>')],
    [{}, { keyword: '市监罚', searchRange: '3' }, row => row.referenceNo.includes('<em>市监罚</em>')],
    [{}, { keyword: '财产报告', searchRange: '4' }, row => row.illegalAction.includes('<em>财产报告</em>')],
    [{ rts: ['39'], isEffective: '0' }, {}, row => row.isEffective === 0 && row.annoType === 2],
    [{ rts: ['1'], courtReg: ['3301'] }, {}, row => /杭州|浙江/.test(row.court)],
    [{ reg: ['11'], inc: ['C'] }, {}, row => enterpriseOf(row.pid)!.place.provinceCode === '11' && row.industryFirstCode === 'C'],
    [{ one: ['highTechEnterprises'] }, {}, row => hasTag(enterpriseOf(row.pid)!, '高新技术企业')],
    [{ listedType: ['99'] }, {}, row => isDelisted(enterpriseOf(row.pid)!)],
    [{ rts: ['37'], involved: [{ start: 0, end: '1' }, { start: 30, end: '' }] }, {}, row => row.totalAmountBl <= 1e4 || row.totalAmountBl >= 3e5],
    [{ rts: ['2'], occurrence: [{ start: daysAgo(90), end: daysAgo(60) }] }, {}, row => row.filedDateTime >= daysAgo(90) && row.filedDateTime <= daysAgo(60)],
    [{ rts: ['91'], occurrence: [{ start: daysAgo(60), end: daysAgo(60) }] }, {}, row => row.startDateTime === daysAgo(60)],
    [{ rts: ['21'], pubDate: [{ start: daysAgo(5), end: daysAgo(5) }] }, {}, row => row.pubLocalDate === daysAgo(5)],
  ])('with the filter %j and %j finds only records that match', async (filter, fields, holds) => {
    // Each row of the table gives a filter, the other fields and a check for the records found.
    // The filter states amounts in units of 10,000: the end '1' stands for 1e4 and the start 30
    // for 3e5. An empty end leaves the range open.
    const { list } = await search(filter, { ...fields, pageSize: 50 })
    // Without this line, a filter that finds nothing would pass the next check.
    expect(list.length).toBeGreaterThan(0)
    // Comparing the failing rows with an empty list makes the test report show them.
    expect(list.filter((row: object) => !holds(row))).toEqual([])
  })

  // prettier-ignore
  test.each([['forfeit', 'involvedPartBl'], ['sortDate', 'filedDateTime'], ['pubDate', 'pubLocalDate']])(
    'sorts by %s in both directions, and puts records without a value last',
    async (sortField, field) => {
      // Sort type 2 means rising and 1 means falling.
      for (const sortType of [1, 2]) {
        const { list } = await search({ rts: ['2'] }, { keyword: '负重', sortField, sortType, pageSize: 100 })
        const values = list.map((row: any) => row[field])
        // The comparison works for numbers and for dates written as text. `+(a > b)` gives 0 for
        // equal values.
        const rising = values.filter(Boolean).sort((a: any, b: any) => (a < b ? -1 : +(a > b)))
        // The records without a value stay last in both directions. For 5, null, 2 and 9, type 2
        // must give 2, 5, 9, null and type 1 must give 9, 5, 2, null. Only the values are
        // compared, so records with equal values may come in any order.
        expect(values).toEqual([...(sortType === 2 ? rising : rising.reverse()), ...values.filter((value: any) => !value)])
      }
    },
  )

  test('finds something for each keyword suggested in the search box and for each saved scheme', async () => {
    const schemes = await get('/user/api/v1/user/appAdvanceSearchList', { subType: 2 })
    expect(schemes).toHaveLength(3)
    const words = await get('/user/api/v1/user/placeholder')
    // A saved scheme keeps its query as JSON text, while a suggested keyword is only a word. Both
    // become objects of the same shape, so that one loop can try them all.
    const queries = [
      ...schemes.map(({ query }: any) => JSON.parse(query)),
      ...words.map((keyword: string) => ({ keyword })),
    ]
    for (const { filter = {}, ...fields } of queries) {
      // One entry can hold several codes joined by commas: ['1,2', '3'] becomes ['1', '2', '3'].
      // If the scheme has no such entry, the value stays undefined and `JSON.stringify` leaves it
      // out of the filter.
      const listedType = filter.listedType?.join().split(',')
      expect((await search({ ...filter, listedType }, fields)).totalCount, fields.keyword).toBeGreaterThan(0)
    }
  })
})

describe('the judgment debtors', { timeout: 60_000 }, () => {
  // The default `enforceType` of 0 can be replaced, as the search for a person does with 2.
  const search = (fields: object) => post('enforceChild/getEnforceChildList', { enforceType: 0, ...fields })

  test('an option finds as many debtors as its count says, together with the choice in the other menu', async () => {
    // The year is part of both requests, so the count of a province must already take it into
    // account.
    const asked = { keyWord: '科技', filingYear: daysAgo(200).slice(0, 4) }
    const { provinceNameList, filingYearList } = await post('enforceChild/searchEnforceChildListFilter', asked)
    const { statisticValue: provinceCode, statisticCount } = provinceNameList[0]
    expect(filingYearList.length).toBeGreaterThan(1)
    // The province's count was computed before the province was chosen. Choosing it must lead to
    // exactly that many debtors.
    expect((await search({ ...asked, provinceCode })).totalCount).toBe(statisticCount)
  })

  test('a person is found by name and the last four digits of the ID number, and the type menu begins with enterprises', async () => {
    const person = representativeOf(debtor)!
    const found = await search({ keyWord: `${person.name} ${cardNumberOf(person).slice(-4)}`, enforceType: 2 })
    expect(found.totalCount).toBe(recordsOf(person, 'executor').length)
    // The option for enterprises keeps its place at the top although its count is 0 here.
    expect(found.groupItems.enforceChildType[0]).toMatchObject({ statisticName: '企业', statisticCount: 0 })
    // A number that doesn't fit the person must give no result. The search may not fall back to
    // the name alone.
    expect((await search({ keyWord: `${person.name} 99999` })).totalCount).toBe(0)
    // `post` returns only the data, but this test needs `success`, so it calls `ask` itself.
    expect((await ask('POST', '/search/api/v1/enforceChild/getEnforceChildList', { keyWord: '违禁词' })).success).toBe(
      false,
    )
  })
})

describe('the dishonest debtors', { timeout: 60_000 }, () => {
  const search = (keyword: string, filter = {}) =>
    post('executed/selectBreakPromiseList', { keyword, filter: JSON.stringify(filter) })

  test('each popular name finds its enterprise, and one of these enterprises has two former names', async () => {
    const hot = await get('/user/api/v1/user/hotSearch', { type: 6 })
    expect([hot.length, hot[0].pid]).toEqual([10, debtor.pid])
    const hits = []
    // `find` looks only at the first page of results. A name that doesn't lead to its enterprise
    // there adds undefined, which the next line detects.
    for (const { name, pid } of hot) hits.push((await search(name)).list.find((hit: any) => hit.pid === pid))
    expect(hits).not.toContain(undefined)
    // If no enterprise has exactly two former names, the destructuring throws and the test fails.
    const { pid, tags } = hits.find(hit => hit.tags?.[0].historyTagEntityList.length === 2)
    // Searching for the second of the former names must bring up the same enterprise first.
    expect((await search(tags[0].historyTagEntityList[1].historyName)).list[0].pid).toBe(pid)
  })

  test('the menu of years counts each enterprise of the chosen province once', async () => {
    // The province comes from the search's own menu, so it is certain to be one that the menu
    // offers.
    const [{ code: provinceCode }] = (await search('有限公司')).groupItems.district
    const { y } = await post('executed/selectBreakPromiseFilter', {
      keyword: '有限公司',
      filter: JSON.stringify({ provinceCode }),
    })
    expect(y.length).toBeGreaterThan(1)
    for (const { name, counts } of y) {
      // If the menu counted records, an enterprise with two records in one year would add 2 to
      // `counts` but only 1 to the search's total.
      expect((await search('有限公司', { provinceCode, pubDataYear: name })).totalCount).toBe(counts)
    }
  })

  test("a debtor's page lists as many records as its profile says, and stays in the history until it is deleted", async () => {
    const viewed = async () => (await get('/user/api/v1/user/dishonestHistory')).viewList
    // Other requests with this token may already have filled the history, so the test compares
    // with this state and doesn't expect an empty list.
    const before = await viewed()
    const { totalCount } = await get('/vqr/api/v1/executed/selectBreakPromisedList', { pid: debtor.pid })
    expect(totalCount).toBe(countOf(debtor, '失信被执行人'))

    // This request is what puts the debtor at the top of the viewing history.
    await get('/vqr/api/v1/executed/dishonestDebtorCorrelation', { pid: debtor.pid })
    const [{ id, key }] = await viewed()
    expect(key).toBe(debtor.pid)
    await ask('POST', '/user/api/v1/user/cleanDishonestLog', { ids: [id] }, { token })
    expect(await viewed()).toEqual(before)
    // An empty list of IDs clears the whole history. It doesn't mean that nothing is to be
    // deleted.
    await ask('POST', '/user/api/v1/user/cleanDishonestLog', { ids: [] }, { token })
    expect(await viewed()).toEqual([])
  })
})
