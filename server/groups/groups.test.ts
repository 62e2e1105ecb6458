/*
 * Checks the services for groups against one another: a count that one service reports must equal
 * the rows or the total that another one gives, so few expected numbers are written out. `answer`
 * sends the requests and throws when the server refuses. The first tests run for two groups, and
 * the tables further down take one service's rows or options and ask a second service about them.
 */
import { describe, expect, test } from 'vitest'
import { memberSections } from '../../src/config/groupDimensions.ts'
import { sumOf } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

/**
 * `full` and `signs` go through the shared checks. `bank` has a group without outward investments,
 * and `bare` has no group.
 */
const { full, bank, signs, bare } = notable()

/**
 * A service without a leading slash is a short name, so `getMember` becomes
 * `/vqr/api/v1/group/getMember`. `fields` are spread last and can override the page size of 1000,
 * which is meant to bring a whole list in one page. A refusal becomes an exception with the
 * server's message, so a test can't mistake it for data.
 */
async function answer(service: string, fields: object = {}, groupId = full.pid) {
  const path = service.startsWith('/') ? service : `/vqr/api/v1/group/${service}`
  const { success, msg, data } = await ask('POST', path, { groupId, pageSize: 1000, ...fields })
  if (!success) throw new Error(msg)
  return data
}
/**
 * Adds up the `count` of the rows. The number of rows wouldn't do, as one row can stand for
 * several records.
 */
const counted = (rows: any[]) => sumOf(rows, ({ count }) => count)

describe.each([full, signs])('the group of $name', ({ pid }) => {
  const about = (service: string, fields?: object) => answer(service, fields, pid)
  const total = async (service: string, fields?: object) => (await about(service, fields)).totalCount

  test('has as many records of each kind as its members together, current and past', async () => {
    const sections = await about('/user/statistic/groupTab')
    // The sections come from `src/config`. If the server leaves one out, `find` gives undefined
    // and the destructuring fails the test.
    for (const { code } of memberSections) {
      const { children } = sections.find(({ pos }: any) => pos === code)
      for (const { name, pos, count, relCount } of children.filter(({ name }: any) => name !== '荣誉')) {
        // This list has a row for each member with that member's own count, so the sum over the
        // rows has to equal the count of the group.
        const listed = async (type: string) =>
          counted((await about('/user/statistic/getGroupDimensionInfo', { category: code, type })).list)
        expect(await listed(pos), name).toBe(count)
        // Past records have the same code with `his` in front. Kinds without past records are
        // skipped.
        if (relCount) expect(await listed(`his${pos}`), name).toBe(relCount)
      }
    }
  })

  test('has the counts of its lists for everything else', async () => {
    const sections = await about('/user/statistic/groupTab')
    // The children of all sections become one object from name to count. `toMatchObject` ignores
    // the names that aren't listed below.
    const cells = sections.flatMap(({ children }: any) => children).map(({ name, count }: any) => [name, count])
    const products = await about('/vqr/api/v1/development/getCompetingInfo')
    expect(Object.fromEntries(cells)).toMatchObject({
      成员企业: await total('getMember'),
      集团人员: await total('getGroupPerson'),
      投资方: (await total('selectInvestorList', { entType: 1 })) + (await total('selectInvestorList', { entType: 2 })),
      对外投资: await total('selectForeignInvestList'),
      分支机构: counted((await about('/user/statistic/getGroupBranchList')).list),
      产品服务: products.enterpriseBusinessBO.totalCount,
      竞品信息: products.competingInfo.totalCount,
      新闻舆情: await total('/vqr/api/v1/development/getSoNewsInfo'),
    })
  })

  test('has cards of clues with the number and total value of their lists, and clues that belong to members', async () => {
    // One row per page is enough where only the totals are compared. A caller can still override
    // it, as the last check here does with 200.
    const clues = (fields: object) => about('/vqr/estate/clue/selectEstateClueContentList', { pageSize: 1, ...fields })
    const { data: cards } = await ask('GET', '/vqr/estate/clue/selectClueGroupStatDataList', { groupId: pid })
    for (const { flowType, count, totalAmount } of cards)
      expect(await clues({ estateFlowType: flowType })).toMatchObject({ pageDate: { totalCount: count }, totalAmount })
    // Without a flow type the list covers the clues of all cards, so its total is the sum of the
    // cards' counts.
    expect((await clues({})).pageDate.totalCount).toBe(counted(cards))
    // The set reduces the labels to the different ones. An empty list fails too, because it gives
    // an empty set.
    const { list } = (await clues({ relevanceObjectType: 3, pageSize: 200 })).pageDate
    expect(new Set(list.map((clue: any) => clue.relevanceObject.displayName))).toEqual(new Set(['集团成员']))
  })

  // Goes the opposite way to `getMember`: from the `pid` of a member back to the id of its group.
  test('is named in the profile of every member', async () => {
    for (const member of (await about('getMember')).list)
      expect(await about('getGroupStatistic', { pid: member.pid })).toMatchObject({ groupId: pid })
  })
})

// prettier-ignore
test.each<[string, object, string, (row: any) => object, string]>([
  ['selectInvestorList', { entType: 1 }, 'selectInvestorMemberList', ({ pid }) => ({ pidOrName: pid }), 'investedCount'],
  ['selectInvestorList', { entType: 2 }, 'selectInvestorMemberList', ({ entName }) => ({ pidOrName: entName }), 'investedCount'],
  ['getGroupPerson', {}, 'getPersonOffice', ({ name }) => ({ name }), 'relCount'],
  ['selectForeignInvestList', {}, 'selectInvestMemberInfoList', ({ pid }) => ({ pid }), 'investedCount'],
  ['/user/statistic/getGroupBranchList', {}, '/vqr/api/v1/business/branchList', ({ pid }) => ({ pid }), 'count'],
])('a row of %s with %j expands to as many rows as its count says', async (service, fields, below, keyOf, count) => {
  // Only the first 20 rows are expanded, to limit the number of requests. The lists below them
  // keep the page size of 1000.
  const { list } = await answer(service, { ...fields, pageSize: 20 })
  // The loop would check nothing in an empty list, and the test would pass.
  expect(list).not.toHaveLength(0)
  // `fields` are sent again because `entType` decides in both services whether enterprises or
  // persons are searched. A row with an `investedCount` of 3 has to open a list of 3.
  for (const row of list) expect((await answer(below, { ...fields, ...keyOf(row) })).list).toHaveLength(row[count])
})

// prettier-ignore
test.each<[string, object, string, (code: string) => object]>([
  ['getMemberStat', { selectType: 1, entStatus: 1 }, 'getMember', provinceCode => ({ provinceCode })],
  ['getMemberStat', { selectType: 2, keyword: '有限' }, 'getMember', code => ({ regCapFrom: code.split(',')[0], regCapTo: code.split(',')[1] })],
  ['getMemberStat', { selectType: 3, entType: '13' }, 'getMember', entType => ({ entType })],
  ['getMemberStat', { selectType: 4, regCapTo: 500 }, 'getMember', entStatus => ({ entStatus })],
  ['getMemberStat', { selectType: 5, industryFirstCode: 'I' }, 'getMember', industryFirstCode => ({ industryFirstCode })],
  ['getGroupPersonStat', {}, 'getGroupPerson', positionCn => ({ positionCn })],
  ['selectInvestMemberStatList', {}, 'selectForeignInvestList', entType => ({ entType })],
])('each option of %s with %j finds as many rows as its count says', async (menu, fields, service, filterOf) => {
  // The menu gets the same filters as the list below, as its counts depend on them.
  const options = await answer(menu, fields)
  // A single option could match merely because it covers the whole list.
  expect(options.length).toBeGreaterThan(1)
  // For example, the option `100,499` asks for the list with `regCapFrom` 100 and `regCapTo` 499.
  // The total of that list must be the option's count.
  for (const { statisticValue, statisticCount } of options)
    expect((await answer(service, { ...fields, ...filterOf(statisticValue) })).totalCount).toBe(statisticCount)
})

// Such a row carries the `pid` of the person's first office, so name and `pid` together have to
// lead to a person.
test('each person of a group is found by name in the member enterprise that the row names', async () => {
  for (const { name, pid } of (await answer('getGroupPerson', { pageSize: 20 })).list)
    expect(await answer('/vqr/api/v1/person/getPersonId', { personName: name, pid })).toBeTruthy()
})

// More than one page of 15 means at least 16 investments.
test("a group's outward investments fill more than a page, and the bank's group has none", async () => {
  expect((await answer('selectForeignInvestList', { pageSize: 15 })).totalPage).toBeGreaterThan(1)
  expect((await answer('selectForeignInvestList', {}, bank.pid)).totalCount).toBe(0)
})

// The two services differ here: one succeeds with an empty object, while the other takes the `pid`
// for a group's id and refuses it.
test("an enterprise without a group gets an empty response, and its id is refused as a group's id", async () => {
  expect(await answer('getGroupStatistic', { pid: bare.pid })).toEqual({})
  await expect(answer('getMember', {}, bare.pid)).rejects.toThrow('集团不存在')
})
