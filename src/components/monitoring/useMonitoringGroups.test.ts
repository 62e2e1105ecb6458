import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ask } from '@/common/api/request'
import { useMonitoringGroups } from './useMonitoringGroups'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(async () => ({ ok: true, data: [] })) }))

test("saving a group's name closes its sheet, but not another sheet that was opened in the meantime", async () => {
  const groups = effectScope().run(() => useMonitoringGroups({ warns: () => false, confirmText: '' }))!
  groups.edit({})
  await groups.save('新组')
  expect(groups.edited).toBeUndefined()

  groups.edit({})
  const saving = groups.save('新组')
  groups.edit({ id: '2', groupName: '重点客户' })
  await saving
  expect(groups.edited?.id).toBe('2')
})

test('the default group comes first, even if the server sends its type as a text', async () => {
  const sent = ['2', '1', '2'].map((groupType, id) => ({ id, groupType }))
  vi.mocked(ask).mockResolvedValueOnce({
    ok: true,
    data: sent,
    body: { code: '0000', msg: '', data: sent, success: true },
  })
  const groups = effectScope().run(() => useMonitoringGroups({ warns: () => false, confirmText: '' }))!
  await vi.waitFor(() => expect(groups.all.map(({ id }) => id)).toEqual([1, 0, 2]))
})
