import { expect, test } from 'vitest'
import { sumOf } from '../data/dice.ts'
import { notable } from '../data/enterprises.ts'
import { controllersOf, sharesHeldBy } from '../data/shares.ts'
import { ask } from '../testing.ts'
import { largestFirst } from './nodes.ts'

const { full, bank } = notable()
const graph = async (name: string, fields: object) => (await ask('POST', `/vqr/api/v1/graph/${name}`, fields)).data

test("the controller's two paths add up to the final share", async () => {
  const [{ person, percent }] = controllersOf(full)
  const { children } = await graph('getEquityDistribution', { pid: full.pid })
  const { linkInfo } = children.find((holder: any) => holder.invName === person.name)
  expect(linkInfo).toHaveLength(2)
  expect(sumOf(linkInfo, (path: any) => path.linkInvInsto)).toBeCloseTo(percent, 3)
})

test('the charts of the bank and its holdings have a limited number of nodes, but its composition is complete', async () => {
  const { pid } = bank
  const { nodes, relationships } = await graph('getGroupRelationGraph', { groupId: pid })
  const ids = new Set(nodes.map((node: any) => node.id))
  expect(ids.size).toBe(500)
  expect(relationships.filter((link: any) => !ids.has(link.srcId) || !ids.has(link.dstId))).toEqual([])
  expect((await graph('getOwnershipStructure', { pid })).shareholderList).toHaveLength(500)
  const { enterprise } = largestFirst(sharesHeldBy(bank))[0]
  for (const held of [bank, enterprise]) {
    const owners = (await graph('getBeneficiary', { pid: held.pid })).children
    const keys = new Set(owners.flatMap((owner: any) => owner.children.flat().map((node: any) => node.keyNo)))
    expect(keys.size).toBeLessThanOrEqual(200)
  }
  const { children } = await graph('getEnterpriseGraph', { id: pid })
  expect(children.find((category: any) => category.nodeType === 109).children).toHaveLength(10_000)
})
