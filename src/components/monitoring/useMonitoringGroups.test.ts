import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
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
