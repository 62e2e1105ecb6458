import { beforeEach, expect, test, vi } from 'vitest'
import { enterpriseFrom } from '@/common/subject/enterprise'
import { navigateTo, redirectTo } from '@/kit/pages'
import { setStore, store } from '@/store'
import { openShareholderTag } from './shareholder'

vi.mock('@/kit/pages', async original => ({
  ...(await original<typeof import('@/kit/pages')>()),
  navigateTo: vi.fn(),
  redirectTo: vi.fn(),
}))

const enterprise = {
  ...enterpriseFrom({ pid: 'e1', entName: '星河', projectId: 'p1' }),
  selId: '107',
  selName: '股东信息',
}
const row = { invName: '林间', invPid: 'e2', pid: 'e3' }

beforeEach(() => {
  vi.mocked(navigateTo).mockClear()
  vi.mocked(redirectTo).mockClear()
  setStore({ vuex_pid: 'before' })
})

test("a shareholder's tag opens its dimension for the enterprise, not for the shareholder", () => {
  openShareholderTag(enterprise, row, { type: 22, name: '股权出质', id: 309, parentPosition: 'fengxian', jumpType: 1 })
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith('/pagesOperate/operateRisk/operateRisk?sel=9')
  expect(store).toMatchObject({
    vuex_pid: 'e1',
    vuex_entName: '星河',
    vuex_selId: '309',
    vuex_selName: '股权出质',
    vuex_projectId: '',
    vuex_group: '0',
  })
})

test('the tag for job postings replaces the current page', () => {
  openShareholderTag(enterprise, row, { type: 20, name: '招聘', parentPosition: 'run', jumpType: 1 })
  expect(redirectTo).toHaveBeenCalledExactlyOnceWith('/pagesBasic/basicInfo/basicInfo?sel=14')
  expect(navigateTo).not.toHaveBeenCalled()
})

test.each([
  ['an enterprise', { jumpType: 2 }, [['/pagesFilter/detail/detail?pid=e3']]],
  ['nothing', { jumpType: 0, parentPosition: 'base' }, []],
  ['nothing as it has no group', { jumpType: 1 }, []],
])('a tag that opens %s leaves the store unchanged', (_, tag, calls) => {
  openShareholderTag(enterprise, row, { type: 21, name: '股东信息', ...tag })
  expect(vi.mocked(navigateTo).mock.calls).toEqual(calls)
  expect(store.vuex_pid).toBe('before')
})
