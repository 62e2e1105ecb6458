/*
 * Checks the court record lists, their menus and sums, and the generated cases behind them. Some
 * tests send requests through `get` and compare the rows with the data or with the lists of other
 * parties; others examine the data directly. The sample enterprises from `notable()` are chosen
 * for what they have or lack, so the tests also fix which records those samples must offer.
 */
import { expect, test } from 'vitest'
import { recordKinds } from '../../src/config/recordKinds.ts'
import { ageOf } from '../data/dates.ts'
import { countOf } from '../data/dimensions.ts'
import { branchesOf, companies, notable } from '../data/enterprises.ts'
import { idOf, isEnterprise, partyOf, representativeOf, type Party } from '../data/parties.ts'
import { everybody } from '../data/people.ts'
import { allCases, caseOf, casesOf, courtKinds, numberOf, opponentsOf, type CourtKind } from '../data/risks/cases.ts'
import { recordsOfCase } from '../data/risks/courtRecords.ts'
import { recordOf, recordsOf } from '../data/risks/riskRecords.ts'
import { ask } from '../testing.ts'
import { listRow } from './riskRows.ts'

const { full, debtor, bank, bare, signs, nameless, quota, unknown, headless } = notable()
/**
 * The assertion holds only as long as this sample has a representative, and several tests below
 * depend on it.
 */
const representative = representativeOf(debtor)!

// prettier-ignore
const paths: Record<CourtKind, string> = {
  judgmentDocuments: 'getRefereeDocList', deliveryAnnouncement: 'getDeliverList', courtAnnouncement: 'getGongGaoList', opencourt: 'getOpenInfoList',
  filingInformation: 'getInitiateAnnoList', executor: 'getEnforceList', dishonestExecutor: 'getDishonestList', finalCase: 'getEndExecutionList',
  restrictHighconsumption: 'getLimitHighInfoList', equityfreeze: 'getEntAssistList', judicialAuction: 'getAuctionAnnoList',
}

const get = async (path: string, party: Party, fields: object = {}) =>
  (await ask('POST', `/vqr/api/v1/datalist/${path}`, { pid: idOf(party), ...fields })).data

// Follows each record three ways: through the count on the profile, through its own id, and from
// the lists of the other parties in the same case.
test('each list has as many records as the profile says, and its records are also found by id and at their other parties', async () => {
  for (const party of [
    full,
    debtor,
    bank,
    bare,
    companies()[300],
    branchesOf(bank)[7],
    representative,
    everybody()[0],
  ]) {
    for (const kind of courtKinds) {
      // The flag is sent once as a number and once as text. Here it is also tested for truth,
      // which works for 0 and `'1'` but would not for the text `'0'`.
      for (const isHistory of [0, '1']) {
        const { list, totalCount } = await get(paths[kind], party, { isHistory })
        const cell = (isHistory ? '历史' : '') + recordKinds[kind].name
        // Only enterprises have a profile with counts. For people the loop still checks the rows.
        if (isEnterprise(party)) expect(totalCount, cell).toBe(countOf(party, cell))
        for (const row of list) {
          const record = recordOf(row.id)!
          expect([record.past, listRow(record)]).toEqual([!!isHistory, row])
          // A number with a suffix after it must still lead to the same case.
          if (row.referenceNo) expect(caseOf(`${row.referenceNo}之一`)).toBe(record.case)
          // The parties are nested in groups, usually one for each role, so they are flattened
          // before those without an id are skipped.
          const others = (row.nameKeyBOList ?? []).flatMap((group: any) => group.nameKeyBOList)
          for (const { pid } of others.filter(({ pid }: any) => pid)) {
            // The other party must have the case under the same kind and on the same side of
            // current and past.
            expect(recordsOf(partyOf(pid)!, kind, record.past).some(other => other.case === record.case)).toBe(true)
          }
        }
      }
    }
  }
})

// Malformed ids and ids out of range must give undefined, not throw or return some other record.
test.each(['', '0-30-99999', '0-99999-0', '99-30-0', '22-30-0', '4-30-189'])('no record has the id "%s"', id => {
  expect(recordOf(id)).toBeUndefined()
})

test('the records of a case are in the order of time, its parties existed when it began, and its numbers find it', () => {
  // Collects the cases that break a rule instead of stopping at the first, so that a failure lists
  // them all by owner and number.
  const faulty = allCases().filter(suit => {
    // Days count back from today, so a negative number lies in the future. Only hearings may do
    // so, and they are treated as being today.
    const days = recordsOfCase(suit).map(record =>
      record.kind === 'opencourt' ? Math.max(0, record.days) : record.days,
    )
    // Going forward in time, the days must not grow, and the first record is compared with the
    // start of the case. For a case begun 400 days ago, records at 380 and 120 pass, but 120
    // followed by 380 fails. A debtor must be a defendant in a case that was won at least in part.
    return (
      days.some((day, index) => day < 0 || day > (days[index - 1] ?? suit.days)) ||
      suit.parties.some(party => isEnterprise(party) && ageOf(party) < suit.days) ||
      suit.stages.some(stage => caseOf(numberOf(suit, stage)) !== suit) ||
      (suit.debtor && !(suit.defendants.includes(suit.debtor) && ['won', 'partly'].includes(suit.outcome)))
    )
  })
  expect(faulty.map(({ owner, number }) => [owner.number, number])).toEqual([])
  expect([caseOf(''), caseOf(null), caseOf('（1999）浙0108民初3000017号')]).toEqual([undefined, undefined, undefined])
})

test('the special sample enterprises have the court records that they are there to show', () => {
  // The counts are in the order of `courtKinds`, which lets `lacking` find the kind by its index.
  const counts = (party: Party, past: boolean) => courtKinds.map(kind => recordsOf(party, kind, past).length)
  const lacking = (party: Party, past: boolean, least: number) =>
    courtKinds.filter((_, index) => counts(party, past)[index] < least)
  // Both need at least 11 current records of each kind and one past record of each kind except
  // auctions.
  for (const party of [debtor, representative]) {
    expect([lacking(party, false, 11), lacking(party, true, 1)]).toEqual([[], ['judicialAuction']])
  }
  expect(lacking(full, false, 1)).toEqual(['dishonestExecutor', 'finalCase'])
  // A set with a single value shows that every kind has the same count, exactly 10,000.
  expect(new Set(counts(bank, false))).toEqual(new Set([10_000]))
  expect(casesOf(bare)).toEqual([])
  for (const side of ['plaintiffs', 'defendants'] as const) {
    // The two samples must face each other in more than ten cases with `full` as plaintiff, and in
    // as many with it as defendant.
    const shared = casesOf(debtor, false).filter(
      suit => suit[side].includes(full) && opponentsOf(suit, full).includes(debtor),
    )
    expect(shared.length).toBeGreaterThan(10)
  }
  for (const enterprise of [nameless, quota, unknown, headless]) {
    // In the cases of these samples nobody else has an id, so no other party's page could be
    // expected to list them.
    expect(
      casesOf(enterprise).flatMap(({ parties }) => parties.filter(party => party !== enterprise && idOf(party))),
    ).toEqual([])
  }
  // Looks for an enterprise with past judgments but no current ones. At least one must exist among
  // the companies.
  const pastOnly = (enterprise: Party) =>
    !recordsOf(enterprise, 'judgmentDocuments').length && recordsOf(enterprise, 'judgmentDocuments', true).length
  expect(companies().some(pastOnly)).toBe(true)
})

// prettier-ignore
test.each([
  ['getRefereeDoc', 0, 'list', 'party'], ['getRefereeDoc', 1, 'list', 'brief'], ['getRefereeDoc', 2, 'provinces', 'province'],
  ['getRefereeDoc', 2, 'litigationTypes', 'litigationType'], ['getRefereeDoc', 2, 'docTypes', 'refereeDocType'],
  ['getRefereeDoc', 2, 'judgeResults', 'judgeResult'], ['getRefereeDoc', 2, 'caseProcedures', 'caseProcedure'],
  ['getRefereeDoc', 2, 'years', 'courtYear'], ['getRefereeDoc', 2, 'courtLevel', 'courtLevel'],
  ['getCase', 0, 'list', 'party'], ['getCase', 1, 'list', 'litigationType'], ['getCase', 2, 'list', 'brief'], ['getCase', 3, 'years', 'courtYear'],
  ['getCase', 3, 'provinces', 'province'], ['getCase', 3, 'caseProcedure', 'caseProcedure'],
  ['getDeliver', 1, '', 'party'], ['getOpenInfo', 2, '', 'brief'], ['getInitiateAnno', 3, '', 'courtYear'], ['getGongGao', 3, 'titles', 'title'],
  ['getLimitHighInfo', 1, '', 'courtYear'], ['getEndExecution', 1, '', 'province'], ['getAuctionAnno', 1, '', 'objectType'],
])('each option of %s (menu %i %s) finds as many rows as its count says, and choosing it leaves the counts unchanged', async (service, selectType, key, field) => {
  const menu = async (fields: object) => {
    // The keyword is sent with the menu and again with the list, so the counts are tested together
    // with another filter. The spread comes last, so a chosen option can be added.
    const data = await get(`${service}StatList`, debtor, { selectType, keyword: '合同', ...fields })
    // Some services answer with the menu itself, others with an object of several menus, from
    // which the key picks one.
    return key ? data[key] : data
  }
  const buckets = await menu({})
  expect(buckets.length).toBeGreaterThan(0)
  for (const { statisticValue, statisticCount } of buckets) {
    expect((await get(`${service}List`, debtor, { keyword: '合同', [field]: String(statisticValue) })).totalCount).toBe(statisticCount)
  }
  // A menu ignores its own filter. Otherwise choosing the first option would empty the others, and
  // a user could not switch between them.
  expect(await menu({ [field]: buckets[0].statisticValue })).toEqual(buckets)
})

test('the sums of amounts include all records that match the filters', async () => {
  // The rows have yuan and the sums units of 10,000 yuan: rows that add up to 12,345,678 give
  // 1234.5678.
  const inTenThousands = (rows: any[], field: string) => rows.reduce((sum, row) => sum + row[field], 0) / 10_000
  const { groupItems } = await get('getDishonestList', debtor)
  // Needs records from at least two years, as it takes the second option.
  const courtYear = groupItems.years[1].statisticValue
  // The page has to hold all records of the year, since the sum of its rows is compared with the
  // sum sent by the server.
  const ofYear = await get('getDishonestList', debtor, { courtYear, pageSize: 99 })
  expect(new Set(ofYear.list.map((row: any) => row.filingDate.slice(0, 4)))).toEqual(new Set([courtYear]))
  // One digit of precision allows a difference below 0.05, which leaves room for a rounded sum.
  expect(ofYear.groupItems.amounts.statisticCount).toBeCloseTo(inTenThousands(ofYear.list, 'amount'), 1)

  const { list } = await get('getEndExecutionList', debtor, { pageSize: 99 })
  const { executeGroup, failureGroup, scale } = await get('getEndExecutionAmountsStat', debtor)
  expect(executeGroup.statisticCount).toBeCloseTo(inTenThousands(list, 'enfObject'), 1)
  expect(failureGroup.statisticCount).toBeCloseTo(inTenThousands(list, 'unperformPart'), 1)
  // A percentage with at most two decimals: `37.5%` passes, `37.125%` does not.
  expect(scale.statisticCount).toMatch(/^\d+(\.\d\d?)?%$/)
  // Without any records the answer is an empty object, not sums of zero.
  expect(await get('getEndExecutionAmountsStat', bare)).toEqual({})
})

test('a keyword with special characters finds the hearings of that party', async () => {
  for (const party of [full, debtor]) {
    // The keyword contains `&`, `#` and `%`, which have a meaning of their own in addresses and
    // encoded forms and must arrive unchanged.
    const { list } = await get('getOpenInfoList', party, { keyword: 'a&b#1设计100%' })
    expect(list.length).toBeGreaterThan(0)
    // The party can stand in different fields of a row, so its id is looked for in the whole row
    // as text.
    for (const row of list) expect(JSON.stringify(row)).toContain(signs.pid)
  }
})

test("frozen shares of the representative are listed in the enterprise's records and in his own", async () => {
  // The same records are asked for from two sides, with a different `party` option for the
  // enterprise and for the person.
  const atEnterprise = await get('getEntAssistList', debtor, { party: 2, pageSize: 99 })
  const atPerson = await get('getEntAssistList', representative, { party: 1, pageSize: 99 })
  const his = atEnterprise.list.filter(({ invId }: any) => invId === representative.personId)
  // Makes sure that there is something to compare, since an empty list would pass the next check.
  expect(his.length).toBeGreaterThan(10)
  expect(atPerson.list).toEqual(expect.arrayContaining(his))
})

test('two related parties list the same relations, and the list can be filtered by type of relation', async () => {
  // Turns the first row into a table from type of relation to number of records. The keyword is
  // the other party's name, so that row is expected to be the other party.
  const chips = async (party: Party, other: Party) => {
    const { list } = await get('getRelationRiskList', party, { keyword: other.name })
    return Object.fromEntries(
      list[0].relationTypeNumList.map((chip: any) => [chip.relationPartyType, chip.relationRiskNum]),
    )
  }
  const [here, there] = [await chips(full, debtor), await chips(debtor, full)]
  // The types mirror each other: what one side lists as 1 the other lists as 2, and 3 here is 4
  // there.
  expect([here[1], here[2], here[3]]).toEqual([there[2], there[1], there[4]])
  expect(Math.min(here[1], here[2], here[3])).toBeGreaterThan(10)

  const all = await get('getRelationRiskList', full, { relationType: 0 })
  expect(all.totalCount).toBe(countOf(full, '风险关系'))
  const posts = await get('getRelationRiskList', full, { relationType: 6 })
  // Matching against an array also checks its length, so the representative must be the only row.
  expect(posts.list).toMatchObject([{ riskPid: '', riskName: representativeOf(full)!.name }])
})
