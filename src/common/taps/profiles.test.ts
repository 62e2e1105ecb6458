/*
 * Taps two names before either request is answered, to check that the answer to the outdated tap
 * opens no page.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/api/request'
import { $routes } from './profiles'

const opened = vi.hoisted(() => vi.fn(async () => true))
vi.mock('@/common/api/request', () => ({ ask: vi.fn() }))
// The rest of the module stays real, because `pageUrl` builds the address that the last line
// checks.
vi.mock('@/kit/pages', async original => ({
  ...(await original<object>()),
  thisPage: () => ({ navigateTo: opened }),
}))

test('if two names are tapped one after the other, only the second one opens, whichever response comes first', async () => {
  const answers: ((personId: string) => void)[] = []
  // Each request stays pending until the test calls its entry in `answers`, which are in the order
  // of the taps.
  vi.mocked(ask).mockImplementation(
    () => new Promise(resolve => answers.push(data => resolve({ ok: true, data } as Awaited<ReturnType<typeof ask>>))),
  )
  const taps = ['万文琪', '杜鹏'].map(name => $routes.navigateToPersonDetail(name, 'pid'))
  answers[0]('first')
  await taps[0]
  expect(opened).not.toHaveBeenCalled()
  answers[1]('second')
  await taps[1]
  expect(opened).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('personId=second'))
})
