import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { loading } from '@/kit/dialogs'
import { newHooks, pageKey } from '@/kit/hooks'
import type { Page } from '@/kit/pages'
import ClaimableSubsidy from '../claimableSubsidy/claimableSubsidy.vue'
import ObtainedSubsidy from '../obtainedSubsidy/obtainedSubsidy.vue'

vi.mock('@/common/api/request', () => ({ ask: () => new Promise(() => {}) }))

test.each([ClaimableSubsidy, ObtainedSubsidy])(
  'who leaves before the subsidies are there takes no wait along: %#',
  view => {
    const hooks = newHooks()
    createApp(view)
      .provide(pageKey, { hooks, path: '/', query: { pid: '1' } } as unknown as Page)
      .mount(document.createElement('div'))
    expect(loading.value).toBe('加载中~')
    for (const run of hooks.unload) run()
    expect(loading.value).toBeNull()
  },
)
