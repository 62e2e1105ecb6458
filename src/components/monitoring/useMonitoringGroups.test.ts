import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useMonitoringGroups } from './useMonitoringGroups'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(async () => ({ ok: true, data: [] })) }))

test('a saved name closes its own sheet, not the one that was opened meanwhile', async () => {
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
