/*
 * Tests the answers about annual reports by sending requests through `ask`, as a client would. The
 * tests first fetch the basic information of a report and then use its `reportId` to ask for the
 * details. Most data comes from `full`, while `bare` stands for an enterprise without reports.
 */
import { expect, test } from 'vitest'
import { countOf } from '../data/dimensions.ts'
import { notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const { full, bare } = notable()

/**
 * The fields are spread last, so a `pid` among them replaces the one of `full`.
 */
const answer = async (method: 'GET' | 'POST', service: string, fields: object) =>
  (await ask(method, `/vqr/api/v1/${service}`, { pid: full.pid, ...fields })).data
const basic = (year = '', pid = full.pid) => answer('GET', 'development/getEnterpriseBasicInfo', { year, pid })

test('each annual report agrees with the registration and with the insured employees of its year', async () => {
  const { years, uncid, regNo } = await basic()
  const insured = await answer('GET', 'business/insureStatsList', {})
  expect(await answer('GET', 'business/comInfo', {})).toMatchObject({ uncid, regNo })
  expect(years.length).toBe(countOf(full, '企业年报'))

  const disclosures = new Set<string>()
  const holders: number[] = []
  for (const { year } of years) {
    const { reportId } = await basic(year)
    const insurance = await answer('GET', 'development/getAnnualSocialInsuranceInfo', { reportId })
    expect(insured).toContainEqual({ year, insureCount: insurance.retireSo })
    // Joins the two flags to a text such as '10'. Four different texts mean that every combination
    // of the flags occurs in the reports of `full`.
    disclosures.add(`${insurance.hasSoUnpaid}${insurance.hasSoReal}`)
    holders.push((await answer('POST', 'development/getEntSponsorInfo', { reportId })).totalCount)
  }
  expect(disclosures.size).toBe(4)
  // The expected list has no duplicates and descends, so the number of holders has to fall from
  // each listed year to the next: 5, 4, 3 passes, but 5, 5, 3 fails.
  expect(holders).toEqual([...new Set(holders)].sort((a, b) => b - a))
})

test('assets are the sum of equity and debts', async () => {
  const assets = await answer('GET', 'development/getEntAssetInfo', { reportId: (await basic()).reportId })
  // `parseInt` stops at the unit, so '120万元' counts as 120.
  expect(assets.totalAssetNum).toBe(`${parseInt(assets.totalEquityNum) + parseInt(assets.totalDebtNum)}万元`)
})

test('the response is null for a year, an enterprise or an id without an annual report', async () => {
  expect([await basic('1999'), await basic('', bare.pid)]).toEqual([null, null])
  // With these ids no report is found, and the answer is null instead of an empty page.
  for (const reportId of ['', '30-1999', '99999-2024'])
    expect(await answer('POST', 'development/getEntAlterInfo', { reportId })).toBeNull()
})
