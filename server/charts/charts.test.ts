/*
 * Tests the chart answers on two notable enterprises: the shares on a controller's paths must add
 * up to the final share, and the charts of a bank with very many branches must stay within their
 * limits.
 */
import { expect, test } from 'vitest'
import { sumOf } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { controllersOf, sharesHeldBy } from '../data/shares.ts'
import { ask } from '../testing.ts'
import { largestFirst } from './nodes.ts'

const { full, bank } = notable()
const graph = async (name: string, fields: object) => (await ask('POST', `/vqr/api/v1/graph/${name}`, fields)).data

test("the shares along both paths from the controller add up to the controller's final share", async () => {
  const [{ person, percent }] = controllersOf(full)
  const { children } = await graph('getEquityDistribution', { pid: full.pid })
  const { linkInfo } = children.find((holder: any) => holder.invName === person.name)
  // With a single path the sum below wouldn't show that paths are added up.
  expect(linkInfo).toHaveLength(2)
  // Allows a difference below 0.0005, as sums of fractions are rarely exact in floating point.
  expect(sumOf(linkInfo, (path: any) => path.linkInvInsto)).toBeCloseTo(percent, 3)
})

test('charts of a bank with 10,000 branches are cut to at most 500 nodes, except the one that lists all branches', async () => {
  const { pid } = bank
  const { nodes, relationships } = await graph('getGroupRelationGraph', { groupId: pid })
  // The set makes sure that 500 different nodes are counted, not repeated ones.
  const ids = new Set(nodes.map((node: any) => node.id))
  expect(ids.size).toBe(500)
  // Both ends of a link must be among the nodes that were kept, or the link would point at
  // nothing.
  expect(relationships.filter((link: any) => !ids.has(link.srcId) || !ids.has(link.dstId))).toEqual([])
  expect((await graph('getOwnershipStructure', { pid })).shareholderList).toHaveLength(500)
  // The bank's largest holding is tested too, as the bank is then among the owners.
  const { enterprise } = largestFirst(sharesHeldBy(bank))[0]
  for (const held of [bank, enterprise]) {
    const owners = (await graph('getBeneficiary', { pid: held.pid })).children
    // A node that lies on several paths counts once, by its `keyNo`.
    const keys = new Set(owners.flatMap((owner: any) => owner.children.flat().map((node: any) => node.keyNo)))
    expect(keys.size).toBeLessThanOrEqual(200)
  }
  const { children } = await graph('getEnterpriseGraph', { id: pid })
  // Category 109 holds the branches, which have to be complete.
  expect(children.find((category: any) => category.nodeType === 109).children).toHaveLength(10_000)
})
