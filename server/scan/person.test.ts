/*
 * Checks that the services of a person's risk scan agree with each other and with the sample data.
 * The tests send requests through scan, add up the numbers in one answer and compare them with the
 * totals or rows of another. Three sample persons are used: the first of everybody and the
 * representatives of two notable enterprises. Further tests cover the filters, the paging of long
 * groups and an unknown person.
 */
import { expect, test } from 'vitest'
import { daysAgo } from '../data/dates.ts'
import { sumOf } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { representativeOf } from '../data/parties.ts'
import { everybody, type Person } from '../data/people.ts'
import { riskTypes, scanItemsOf } from '../data/risks/findings.ts'
import { ask } from '../testing.ts'

const [busy] = everybody()
/**
 * This person and the next exist only if the enterprise has a representative, which the sample
 * data must ensure.
 */
const owing = representativeOf(notable().debtor)!
const banker = representativeOf(notable().bank)!
/**
 * The paths that are read with GET. A service is registered under its method and path together, so
 * a new GET path has to be added here.
 */
const read = ['getRiskNumInfo', 'getPersonHomeStatistics', 'getPersonHistoryInfo', 'getPersonRelevanceRiskFilter']

/**
 * Takes anything with a personId, so that a test can also ask for a person who doesn't exist.
 */
async function scan({ personId }: Pick<Person, 'personId'>, path: string, fields = {}) {
  const method = read.includes(path) ? 'GET' : 'POST'
  return (await ask(method, `/vqr/api/v1/personRiskScanning/${path}`, { personId, ...fields })).data
}

/**
 * Number turns counts that arrive as text into numbers before they are added.
 */
const sum = (rows: any[], field: string) => sumOf(rows, row => Number(row[field]))

test.each(Object.entries({ busy, owing, banker }))(
  'the counts in the scan of %s agree with its lists',
  async (_, person) => {
    // Works for answers that are a plain array of groups. Answers with listBOS or riskLists are
    // unwrapped where they are used.
    const total = async (path: string, field: string) => sum(await scan(person, path), field)
    // The status selects the risks: "1" the person's own, "2" those of related parties, as the
    // comparison below shows.
    const summary = async (status: string) =>
      sum((await scan(person, 'getPersonSelfRiskNumInfo', { status })).riskLists, 'riskNum')
    const counts = await scan(person, 'getRiskNumInfo')

    // Each number on the overview is rebuilt from the list that it announces. The tips are the sum
    // of two lists, the person's own and those of related companies.
    expect(counts).toEqual({
      oneSelfRisk: sum((await scan(person, 'oneSelfScanningInfo')).listBOS, 'parentTypeNum'),
      relevanceRisk: await total('getPersonRelevanceRiskInfo', 'pageTotal'),
      historyRisk: await total('getPersonHistoryInfo', 'riskNum'),
      tipsRisk:
        (await total('oneselfPromptMessage', 'totalNum')) + (await total('relationCompanyPromptMessage', 'pageTotal')),
      newsRisk: (await scan(person, 'newsInfoSelf')).totalCount,
    })
    expect(await scan(person, 'getPersonHomeStatistics')).toMatchObject(counts)
    expect([await summary('1'), await summary('2')]).toEqual([counts.oneSelfRisk, counts.relevanceRisk])
    // The page must hold all parties, or the sum over their risk levels would fall short of
    // relevanceRisk.
    const { list: parties } = await scan(person, 'getPersonAffiliatedPartyByPage', { pageSize: 1000 })
    expect(sumOf(parties, (party: any) => sum(party.riskLevelLists, 'riskLevelNum'))).toBe(counts.relevanceRisk)
  },
)

const services: Record<string, string | undefined> = {
  10001: 'datalist/getCaseList',
  1312: 'development/getBuInvestProjectInfo',
}

test.each(Object.entries({ busy, owing }))(
  'each item in the scan of %s has as many records as its count says, current and past',
  async (_, person) => {
    const { listBOS } = await scan(person, 'oneSelfScanningInfo')
    // The item is spread after its type, so its riskNum replaces the total of the type. If a type
    // has 5 findings and one of its items has 3, the list of that item must have 3 records.
    const current = [...listBOS, ...(await scan(person, 'oneselfPromptMessage'))]
      .flatMap(group => group.riskInfoList)
      .flatMap(type => type.riskItemList.map((item: any) => ({ ...type, ...item, riskScanningItem: item.riskItem })))
    // Past entries already have one count per type. The mark isHistory makes the services look for
    // past records.
    const past = (await scan(person, 'getPersonHistoryInfo'))
      .flatMap((group: any) => group.riskTypeListList)
      .map((entry: any) => ({ ...entry, isHistory: 1 }))
    // The smaller length must be above 0, so neither current nor past items can be missing
    // unnoticed.
    expect(Math.min(current.length, past.length)).toBeGreaterThan(0)

    for (const { riskType, riskLevel, riskScanningItem, riskNum, isHistory } of [...current, ...past]) {
      const { personId } = person
      // Takes the text between the em tags. An entry without a text, or with an empty one, gives
      // undefined.
      const brief = riskScanningItem?.split(/<\/?em>/)[1]
      // The id is sent under both names, because the services called here don't all read the same
      // one.
      const fields = { personId, pid: personId, riskType, riskLevel, riskScanningItem, brief, isHistory }
      const { data } = await ask(
        'POST',
        `/vqr/api/v1/${services[riskType] ?? 'personRiskScanning/getPersonRiskInfo'}`,
        fields,
      )
      expect(data.totalCount, `${riskType} ${riskScanningItem} ${isHistory}`).toBe(riskNum)
    }
  },
)

test("the debtor's representative has findings of every type that a scan lists, also of those that other persons lack", () => {
  // Codes are compared, not types, so one finding at any level is enough for a code.
  const codes = new Set(scanItemsOf(owing).map(({ code }) => code))
  // Names the one type that is expected to be missing. A new type without a finding for this
  // person would make the test fail.
  expect(riskTypes.filter(({ code }) => !codes.has(code)).map(({ code }) => code)).toEqual([1309])
  // Makes sure that the first sample person stays free of these six types.
  expect(scanItemsOf(busy).filter(({ code }) => [1201, 1202, 1206, 1302, 1304, 1312].includes(code))).toEqual([])
})

// Each type of record names the person in other fields, so the expected fields are given per type.
test.each([
  [1005, { inv: owing.name, personId: owing.personId }],
  [1003, { referenceNo: expect.stringContaining('号'), personName: owing.name }],
  [1306, { referenceNo: expect.any(String), pledgorPid: owing.personId }],
])("records of risk type %i in the scan of the debtor's representative name him", async (riskType, fields) => {
  expect((await scan(owing, 'getPersonRiskInfo', { riskType })).list[0]).toMatchObject(fields)
})

test.each(['getPersonRelevanceRiskInfo', 'relationCompanyPromptMessage'])(
  'the page of a long group of %s has all rows that the group counts',
  async path => {
    // The start date limits the findings, and the same filter is sent again for the page, so both
    // answers count the same set.
    const filter = { scanningObjectsSecondType: 2, startTime: daysAgo(3000) }
    // A group holds at most its first ten rows. Only one with more than ten shows that the page
    // continues where the group stops.
    const group = (await scan(busy, path, filter)).find((group: any) => group.totalNum > 10)
    // Type and level together pick out this group.
    const fields = { ...filter, secondRiskType: group.riskType, riskLevel: group.riskLevel, pageSize: 5000 }
    const { list, totalCount } = await scan(busy, 'getPersonRelevanceRiskByPage', fields)
    // totalNum counts rows and pageTotal adds up the risks in them. Two rows with 3 and 4 risks
    // give 2 and 7.
    expect([totalCount, sum(list, 'riskNum')]).toEqual([group.totalNum, group.pageTotal])
    expect(list.slice(0, 10)).toEqual(group.riskInfoList)
  },
)

// prettier-ignore
test.each([
  ['getPersonRelevanceRiskInfo', { scanningObjectsSecondType: 1, firstRiskType: '12' }, { isFr: 1, riskType: expect.stringMatching(/^12/) }],
  ['relationCompanyPromptMessage', { scanningObjectsSecondType: 3, secondRiskType: '1107' }, { isRegShareholder: 1, riskType: '1107' }],
  ['getPersonAffiliatedPartyByPage', { scanningObjectsSecondType: 2, riskLevel: null }, { isRegPerson: 1 }],
  ['newsInfoSelf', { scanningObjectsType: 3, emotion: '3' }, { isRegShareholder: 1, emotion: 3 }],
])('%s with the filter %o returns only rows that match', async (path, fields, marks) => {
  const data = await scan(busy, path, fields)
  // Some services return a page with a list, others an array of groups whose rows are joined here.
  const rows = data.list ?? data.flatMap((group: any) => group.riskInfoList)
  // With no rows, the loop below would check nothing and still pass.
  expect(rows.length).toBeGreaterThan(0)
  for (const row of rows) expect(row).toMatchObject(marks)
})

test('the filter options depend on the selected risk level, but not on the selected types', async () => {
  const options = (fields = {}) => scan(owing, 'oneSelfScanningInfoFilter', fields)
  // The selected types must not narrow the options, or a user couldn't switch to another type.
  expect(await options({ oneRiskType: '12', twoRiskType: '1203' })).toEqual(await options())
  // Shows that the filter does react to the level, so the equality above isn't met merely by
  // ignoring the whole request.
  expect(await options({ riskLevel: 3 })).not.toEqual(await options())
})

test('an unknown person has no data', async () => {
  // The answer still arrives, but its data is null instead of an empty scan.
  expect(await scan({ personId: 'nobody' }, 'oneSelfScanningInfo')).toBeNull()
})
