/*
 * Tests through the routes that monitoring and grouping an enterprise show up wherever they
 * should. No token is passed, so the tests undo their own monitoring at the end and compare with
 * counts taken at the start.
 */
import { expect, test } from 'vitest'
import { companies, notable } from '../data/enterprises.ts'
import { ask } from '../testing.ts'

const call = (name: string, fields: object = {}) => ask('GET', `/user/api/v1/supervisory/${name}`, fields)
const monitor = (pid: string, supType: number) => call('addOrDeleteSupervisory', { pid, supType })
const groups = async () =>
  (await call('searchGroupList')).data as { id: string; groupName: string; groupType: number; allNum: number }[]

test('an enterprise is marked as monitored in its profile and in the search until monitoring stops', async () => {
  const { pid, name } = companies()[200]
  // Asks two services for the same fact, the profile and the search, which must agree after each
  // change.
  const shown = async () => [
    (await call('searchEntSupervisory', { pid })).data.supType,
    (await ask('POST', '/search/api/v1/middle/search', { keyword: name })).data.list[0].concern,
  ]
  expect(await shown()).toEqual([0, 0])
  await monitor(pid, 1)
  expect(await shown()).toEqual([1, 1])
  await monitor(pid, 2)
  expect(await shown()).toEqual([0, 0])
  expect(await monitor(notable().unwatched.pid, 1)).toMatchObject({ success: false, msg: expect.any(String) })
})

test('an enterprise returns to the default group when its own group is deleted', async () => {
  const { pid } = companies()[201]
  // The size of the default group before the test adds its enterprise, which is the base for the
  // counts below.
  const [{ allNum }] = await groups()
  await monitor(pid, 1)
  // An empty id creates a group. The later call with an id renames that group.
  await call('addGroupInfo', { groupName: '新分组', id: '', isCompany: 2 })
  const { id } = (await groups()).at(-1)!
  await call('batchGroupInfo', { pids: pid, groupId: id, isCompany: 1 })
  await call('addGroupInfo', { groupName: '改名', id })
  expect((await groups()).at(-1)).toMatchObject({ groupName: '改名', allNum: 1 })
  // The enterprise has moved to the new group, so the default group is back at its first size.
  expect((await groups())[0]).toMatchObject({ groupName: '默认分组', groupType: 1, allNum })
  await call('deleteGroupInfo', { groupId: id })
  expect((await groups())[0].allNum).toBe(allNum + 1)
  // The first group can't be deleted, as it takes in the parties of the others.
  expect(await call('deleteGroupInfo', { groupId: (await groups())[0].id })).toMatchObject({ success: false })
  await monitor(pid, 2)
})
