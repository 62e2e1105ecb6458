/*
 * Tests the subsidy answers through whole requests: collecting a project, menu counts that agree
 * with the filtered lists, and numbers of approved enterprises that add up. In the tests of counts
 * the expected numbers come from other answers and not from fixed values, so they hold as long as
 * the answers agree with each other. The first test changes what the account has collected, so its
 * steps depend on their order.
 */
import { expect, test } from 'vitest'
import { notable } from '../data/enterprises.ts'
import { employmentProject } from '../data/business/policyProjects.ts'
import type { Bucket } from '../lists.ts'
import { ask } from '../testing.ts'

/**
 * The given fields are spread last, so a test can replace the default page, as `pageSize: 50` does
 * below.
 */
const policy = async (name: string, fields: object) =>
  (await ask('POST', `/vqr/policy/${name}`, { pageCurrent: 1, pageSize: 10, ...fields })).data

test('a collected project stays collected when the policy with the same id is removed', async () => {
  const { pid } = notable().signs
  // Each call asks for the list anew, so a check sees the state after the request before it.
  const list = async () => (await policy('selectCanApplyPolicyList', { pid })).bos.list
  // This one id is used with both collect types below, so just the type tells the project from a
  // policy.
  const [{ projectId: refId }] = await list()
  expect(await list()).toHaveLength(10)
  await ask('POST', '/user/policyCollect/insert', { refId, collectType: '2' })
  // The type differs from the one that was inserted, so the project has to stay collected.
  await ask('POST', '/user/policyCollect/deleteByRefId', { refId, collectType: 1 })
  // Status 1 means collected and 2 not collected.
  expect((await list())[0].collectStatus).toBe(1)
  await ask('POST', '/user/policyCollect/deleteByRefId', { refId, collectType: '2' })
  expect((await list())[0].collectStatus).toBe(2)
})

test('each option in the menus of the subsidy lists finds as many rows as its count says', async () => {
  const { pid } = notable().full
  const { statBos } = await policy('selectCanApplyPolicyList', { pid })
  // The first option stands for all projects, so the loop also checks that its value leaves the
  // list unfiltered.
  expect(statBos[0].statisticValue).toBe('')
  for (const { statisticValue, statisticCount } of statBos) {
    expect((await policy('selectCanApplyPolicyList', { pid, typeName: statisticValue })).bos.totalCount).toBe(
      statisticCount,
    )
  }
  for (const { statisticValue, statisticCount } of await policy('selectHaveApplyProjectInfoStatList', {
    pid,
    projectName: '',
  })) {
    expect((await policy('selectHaveApplyPolicyListInfo', { pid, dataYear: statisticValue })).pageData.totalCount).toBe(
      statisticCount,
    )
  }
  const { list } = (await policy('selectHaveApplyPolicyListInfo', { pid, projectName: '浙江', pageSize: 50 })).pageData
  // On an empty list the loop below would pass without testing anything.
  expect(list.length).toBeGreaterThan(0)
  for (const { projectName } of list) expect(projectName).toContain('浙江')
})

test('the numbers of approved enterprises by industry and by region add up to the total', async () => {
  const { projectId } = employmentProject()
  const all = (await policy('selectProjectHavGetEntInfo', { projectId })).totalCount
  // Each entry is one level, with the filter field for industries under 1 and for regions under 2.
  // Industries have no third level, so the last entry lacks the key 1.
  const fields = [
    { 1: 'firstIndustryCode', 2: 'provinceCode' },
    { 1: 'secondIndustryCode', 2: 'cityCode' },
    { 2: 'countyCode' },
  ]
  for (const statType of [1, 2] as const) {
    let level: Bucket[] = await policy('selectProjectHavGetEntStatInfo', { projectId, statType })
    expect(level.reduce((sum, { statisticCount }) => sum + statisticCount, 0)).toBe(all)
    // `as 2` matters to the types alone, as the key 2 is in every entry; at run time the key is
    // still the current `statType`.
    for (const { [statType as 2]: field } of fields.filter(field => statType in field)) {
      // Just the first bucket is followed down. Its count must match the list filtered by its
      // value, then its `subList` becomes the next level.
      const [{ statisticValue, statisticCount, subList }] = level
      expect((await policy('selectProjectHavGetEntInfo', { projectId, [field]: statisticValue })).totalCount).toBe(
        statisticCount,
      )
      level = subList ?? []
    }
  }
  const regions: Bucket[] = await policy('selectProjectHavGetEntStatInfo', { projectId, statType: '2' })
  // Hong Kong has no level below it here, nor does the city of Dongguan. Their lists must be empty
  // arrays, because a missing `subList` would fail the comparison.
  expect(regions.find(({ statisticName }) => statisticName === '香港特别行政区')?.subList).toEqual([])
  expect(
    regions.flatMap(({ subList }) => subList!).find(({ statisticName }) => statisticName === '东莞市')?.subList,
  ).toEqual([])
})
