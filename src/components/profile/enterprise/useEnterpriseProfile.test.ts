/*
 * Checks that closing a page stops its profile from loading any further, whether the quota check
 * or the main record is still open at that moment.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { ask } from '@/common/api/request'
import { afterPaint } from '@/kit/paint'
import { useEnterpriseProfile } from './useEnterpriseProfile'

vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))

test.each(['checkApiNum', 'header'])(
  'a profile that is closed before the response to "%s" sends no further request',
  async last => {
    const success = { ok: true as const, data: null, body: {} as never }
    let answer: (() => void) | undefined
    // Only the path that ends in `last` stays open until the test calls `answer`. Requests to
    // other paths succeed at once.
    vi.mocked(ask).mockImplementation(path =>
      path.endsWith(last) ? new Promise(resolve => (answer = () => resolve(success))) : Promise.resolve(success),
    )
    const page = effectScope()
    void page.run(() => useEnterpriseProfile('a'))!.profile.loadWithinQuota()
    await vi.waitFor(() => expect(answer).toBeDefined())
    page.stop()
    vi.mocked(ask).mockClear()
    answer!()
    // The profile itself waits for a paint before its last requests, so a single wait could end
    // too early to notice them.
    await afterPaint()
    await afterPaint()
    expect(ask).not.toHaveBeenCalled()
  },
)
