/*
 * Mounts a row, opens its menu, and then gives the same component another row before the offered
 * action runs. The request must still name the first enterprise.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick, shallowRef } from 'vue'
import { ask } from '@/common/api/request'
import type { RowAction } from '@/components/popups/RowMenu.vue'
import MonitoredRow from './MonitoredRow.vue'

vi.mock('@/common/api/request', () => ({ ask: vi.fn(async () => ({ ok: true })) }))

test('an open menu stops the monitoring of its own enterprise, even if the rows have moved in the meantime', async () => {
  const row = shallowRef({ isCompany: 1, pid: 'tapped' })
  let actions: RowAction[] = []
  const onMenu = (_: Event, offered: RowAction[]) => (actions = offered)
  const root = document.createElement('div')
  createApp(() => h(MonitoredRow, { row: row.value, onMenu })).mount(root)
  root.querySelector<HTMLElement>('[aria-label="更多"]')!.click()
  // The mounted component is reused for the new row, so an action that read the row only when run
  // would send "next".
  row.value = { isCompany: 1, pid: 'next' }
  await nextTick()
  await actions[0].run()
  expect(vi.mocked(ask).mock.calls.at(-1)![1]).toMatchObject({ pid: 'tapped' })
})
