import { expect, test, vi } from 'vitest'
import { tellMonitoringChange } from '@/components/monitoring/monitoringChange'
import { drawInPage } from '@/kit/testing'
import { useMonitored, type Monitored } from './useMonitored'

vi.mock('@/common/api/request', () => ({
  ask: vi.fn(async (path: string, { pageCurrent }: { pageCurrent?: number } = {}) => ({
    ok: true,
    data: path.endsWith('searchMonitorList') ? { list: [{ pid: `p${pageCurrent}` }], totalCount: 3 } : null,
  })),
}))

test('who comes back to the list finds all that had been loaded, but nothing old after a change of groups', async () => {
  let monitored!: Monitored
  const setup = () => void (monitored = useMonitored())
  const { hooks } = drawInPage({ setup, render: () => null }).page
  async function show() {
    for (const run of hooks.show) run()
    await new Promise(resolve => setTimeout(resolve))
    return monitored.list.rows.map(({ pid }) => pid)
  }
  await show()
  await monitored.list.more()
  expect(await show()).toEqual(['p1', 'p2'])
  tellMonitoringChange()
  expect(await show()).toEqual(['p1'])
})
