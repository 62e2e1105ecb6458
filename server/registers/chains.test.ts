/*
 * Checks the chains of shares between a holder and an enterprise against the lists that show only
 * their total, and the filter menus of the held enterprises against the filtered lists.
 */
import { expect, test } from 'vitest'
import { companies, notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const business = async (name: string, fields: object) =>
  (await ask('POST', `/vqr/api/v1/business/${name}`, fields)).data
/**
 * Adds up the shares of all chains: 30 and 12.5 make 42.5.
 */
const sumOf = (chain: any) => chain.linkList.reduce((sum: number, { linkInvInsto }: any) => sum + linkInvInsto, 0)

test('the chains from a holder to an enterprise add up to the share in the list', async () => {
  const { full, signs } = notable()
  const held = await business('controlEpList', { pid: signs.pid })
  // Uses `full` and the first enterprise that `signs` controls.
  for (const pid of [full.pid, held.list[0].childEntPid]) {
    for (const row of (await business('shareholderList', { pid })).list) {
      const chain = await business('shareholderLink', { pid: row.pid, name: row.invName })
      // The total has to be identical in both answers, but the sum of the chains may differ by a
      // rounding error.
      expect([chain.benefitShare, sumOf(chain)]).toEqual([row.benefitShare, expect.closeTo(row.benefitShare, 6)])
    }
  }
  const investor = companies()[0].pid
  for (const row of (await business('indirectEpList', { pid: investor })).list) {
    const chain = await business('investLink', { pid: investor, childPid: row.childEntPid })
    expect([chain.benefitShare, sumOf(chain)]).toEqual([row.benefitShare, expect.closeTo(row.benefitShare, 6)])
    // A direct share has two nodes, so a longer chain proves that at least one enterprise stands
    // in between.
    expect(chain.linkList.some(({ linkList }: any) => linkList.length > 2)).toBe(true)
  }
})

test('each option in the menus of the held enterprises finds as many rows as its count says', async () => {
  const { pid } = companies()[0]
  for (const name of ['controlEpList', 'indirectEpList']) {
    for (const [index, field] of ['provinceCode', 'industryFirstCode'].entries()) {
      // Type 1 is the menu of provinces and type 2 that of industries, in the order of the fields
      // above.
      const [{ statisticValue, statisticCount }] = await business(`${name}Stat`, { pid, selectType: index + 1 })
      expect((await business(name, { pid, [field]: statisticValue })).totalCount).toBe(statisticCount)
    }
  }
})
