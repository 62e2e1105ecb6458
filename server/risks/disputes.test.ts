/*
 * Checks the services about contract defaults and about disputes with competitors and trading
 * partners. Rows of one service are sent back as the fields of the next request, so the tests
 * follow the same path as a user who opens a row. The totals are then compared with the cases in
 * the sample data and with `countOf`. The first test makes sure that the sample data has enough
 * rows for this.
 */
import { expect, test } from 'vitest'
import { countOf } from '../data/dimensions.ts'
import { companies, notable } from '../data/enterprises.ts'
import { caseOf } from '../data/risks/cases.ts'
import { ask } from '../testing.ts'

const { full, debtor, signs } = notable()
const path = '/vqr/api/v1/datalist/getRisk'

const get = async (service: string, pid = full.pid) => (await ask('GET', path + service, { pid })).data
/**
 * `fields` comes last, so it can replace `pid` and `pageSize`. The large page makes the lists
 * arrive whole, which the sums and lengths below need.
 */
const post = async (service: string, fields: object = {}) =>
  (await ask('POST', path + service, { pid: full.pid, pageSize: 999, ...fields })).data
const all = async (service: string, fields?: object): Promise<any[]> => (await post(service, fields)).list
const sum = (rows: any[], field: string) => rows.reduce((total, row) => total + row[field], 0)

test('the sample enterprise `full` has more than one page in each list of disputes', async () => {
  const lists: [string, object?][] = [
    ['NoPromiseList'],
    ['NoSuspectedList'],
    ['NoPromisePartnerList'],
    ['NoPromReleList'],
    ['CompeteList', { partyTypeCode: 1 }],
    ['CooperaList', { partyTypeCode: '2', cooperationIdentity: '1' }],
    ['CooperaPartnerList'],
  ]
  // `expect.soft` goes on after a failure, so one run names all the lists that are too short.
  for (const [service, fields] of lists) expect.soft((await all(service, fields)).length, service).toBeGreaterThan(10)
  expect.soft(await all('NoPromisePartnerList')).toContainEqual(expect.objectContaining({ partyName: signs.name }))
  // Leaves the cause out of the key. If two rows have the same key, the same competitor in the
  // same role has two rows, which differ in their cause.
  const rivals = (await all('CompeteList')).map(row => `${row.partyTypeCode} ${row.competePid}`)
  expect.soft(new Set(rivals).size, 'a competitor with two causes').toBeLessThan(rivals.length)
  expect.soft(companies().some(company => countOf(company, '合同违约') === 5)).toBe(true)
})

test('contract defaults are lost cases, agree with their summary, and are not listed as suspected ones too', async () => {
  const defaults = await all('NoPromiseList')
  const cases = defaults.map(({ referenceNo }) => caseOf(referenceNo)!)
  expect(cases.every(suit => suit.defendants.includes(full) && ['won', 'partly'].includes(suit.outcome))).toBe(true)
  const { promiseCount, involvedAmount } = await get('NoPromiseSummary')
  expect([promiseCount, countOf(full, '合同违约')]).toEqual([cases.length, cases.length])
  // The summary is in units of 10,000, the cases are not. The last argument allows a difference
  // below 0.05. Example: cases worth 123,456 give 12.3456, so 12.3 and 12.35 both pass.
  expect(involvedAmount).toBeCloseTo(sum(cases, 'amount') / 10_000, 1)
  // Compares case objects, not numbers, so a case is also recognised if the two lists show
  // different numbers of it.
  expect((await all('NoSuspectedList')).filter(row => cases.includes(caseOf(row.referenceNo)!))).toEqual([])

  for (const partner of await all('NoPromisePartnerList')) {
    // Passes the whole row of the partner. The first number of a row is enough to find its case.
    const own = (await all('NoProPartCaseList', partner)).map(row => caseOf(row.referenceNoList[0]))
    expect(sum(own, 'amount')).toBeCloseTo(partner.involvedAmount)
  }
  const related = await all('NoPromReleList')
  // The row of a related party must contain the summary which that party gets when asked about
  // itself.
  for (const party of related) expect(party).toMatchObject(await get('NoPromiseSummary', party.pid))
  // Related parties without defaults are in the list but not in the summary.
  expect((await get('NoPromReleSummary')).list).toHaveLength(related.filter(party => party.promiseCount).length)
})

test.each([
  ['Compete', 'CompeteBriefList', 'competePid', '竞争风险'],
  ['Coopera', 'CooperaDisputeStat', 'cooperaPid', '合作风险'],
])(
  'the cases of %s add up to the total, and the other party lists the same cases',
  async (kind, summary, other, cell) => {
    for (const enterprise of [full, debtor]) {
      const { pid } = enterprise
      const rows = await all(`${kind}List`, { pid })
      const { totalCount } = await get(summary, pid)
      expect([sum(rows, 'competeCount'), countOf(enterprise, cell)]).toEqual([totalCount, totalCount])
      for (const row of rows) {
        // The same dispute, seen from the other party. Both ids change places, and `3 - code`
        // swaps 1 and 2, so a supplier (1) becomes a customer (2). Competitors have no identity,
        // and `&&` keeps the field empty for them instead of making it NaN.
        const mirrored = {
          pid: row[other],
          [other]: pid,
          brief: row.brief,
          partyTypeCode: 3 - row.partyTypeCode,
          cooperationIdentity: row.cooperationIdentity && 3 - row.cooperationIdentity,
        }
        const [here, there] = [await all(`${kind}CaseList`, row), await all(`${kind}CaseList`, mirrored)]
        expect(here).toHaveLength(row.competeCount)
        // Compares the ids in order, so both sides must also sort the cases alike.
        expect(there.map(({ id }) => id)).toEqual(here.map(({ id }) => id))
      }
    }
  },
)

test('each option in the menus of partners finds as many rows as its count says, together with the other filters', async () => {
  const chosen = { cooperateType: 1, cooperateDispute: 1 }
  const statistics = await post('CooperaPartnerStat', chosen)
  const menus = { cooperateType: 'Type', courtYear: 'Year', cooperateDispute: 'True' }
  for (const [field, name] of Object.entries(menus)) {
    const options = statistics[`coopera${name}CountStat`]
    // More than one option must remain although `chosen` already sets two of the menus: a menu
    // must not be narrowed by its own filter.
    expect(options.length).toBeGreaterThan(1)
    // The option replaces the chosen value of its own field, while the other filter stays.
    // Example: option 0 of `cooperateDispute` must count the partners with `cooperateType` 1 that
    // have no dispute.
    for (const { statisticValue, statisticCount } of options)
      expect(await all('CooperaPartnerList', { ...chosen, [field]: statisticValue })).toHaveLength(statisticCount)
  }
  // An empty `partyTypeCode` sets no filter, so cases in either role count.
  for (const { cooperaPid, cooperateDispute } of await all('CooperaPartnerList'))
    expect(await all('CooperaCaseList', { cooperaPid, partyTypeCode: '' })).toHaveLength(cooperateDispute)
})
