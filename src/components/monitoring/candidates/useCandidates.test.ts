/*
 * Presses "add all" twice on the browsed list and twice on the found list, and checks that each
 * list was posted just once.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ask } from '@/common/api/request'
import { useCandidates } from './useCandidates'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

test('"+全部监控" adds each list only once, even while the previous list is still being added', async () => {
  vi.mocked(ask).mockImplementation((path, data) => {
    const rows = [{ pid: (data as { entName?: string }).entName ?? 'browsed' }]
    // This promise never settles, so a list that was posted stays marked as underway until the
    // test ends.
    return path.endsWith('addSupervisoryEntOrPerson')
      ? new Promise(() => {})
      : Promise.resolve({ ok: true, data: rows, body: {} as never })
  })
  const candidates = effectScope().run(() => useCandidates('centre'))!
  const shows = (pid: string) => vi.waitFor(() => expect(candidates.list.rows).toMatchObject([{ pid }]))
  // Both calls run in the same tick, so the second comes before any answer.
  const addAll = () => [1, 2].forEach(() => void candidates.add('all'))

  await shows('browsed')
  addAll()
  candidates.text = '云屿'
  candidates.search()
  await shows('云屿')
  addAll()
  const added = vi
    .mocked(ask)
    .mock.calls.filter(([, , method]) => method === 'POST')
    .map(([, rows]) => rows)
  expect(added).toMatchObject([[{ pid: 'browsed' }], [{ pid: '云屿' }]])
})
