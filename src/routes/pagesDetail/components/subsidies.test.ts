/*
 * Draws each of the two subsidy pages with requests that stay open, then runs its unload hooks to
 * check that the loading sign goes away.
 */
import { expect, test, vi } from 'vitest'
import { loading } from '@/kit/dialogs'
import { drawInPage } from '@/kit/testing'
import ClaimableSubsidy from '../claimableSubsidy/claimableSubsidy.vue'
import ObtainedSubsidy from '../obtainedSubsidy/obtainedSubsidy.vue'

// The promise never settles, so nothing but the unload hooks can close the sign.
vi.mock('@/common/api/request', () => ({ ask: () => new Promise(() => {}) }))

test.each([ClaimableSubsidy, ObtainedSubsidy])(
  'leaving the page before the subsidies have loaded closes the loading sign (case %#)',
  view => {
    const { hooks } = drawInPage(view, {}, { query: { pid: '1' } }).page
    expect(loading.value).toBe('加载中~')
    for (const run of hooks.unload) run()
    expect(loading.value).toBeNull()
  },
)
