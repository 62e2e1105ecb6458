import { beforeEach, expect, test, vi } from 'vitest'
import { enterpriseFrom, readEnterprise, writeEnterprise } from '@/common/subject/enterprise'
import { toast } from '@/kit/dialogs'
import { navigateTo } from '@/kit/pages'
import { setStore, store } from '@/store'
import { openCell, openDimension } from './open'

vi.mock('@/kit/pages', async original => ({ ...(await original<typeof import('@/kit/pages')>()), navigateTo: vi.fn() }))

const enterprise = enterpriseFrom({ pid: 'e1', entName: '星河 & 100%', logo: null, industryFirstCode: 'I' })
const opened = vi.mocked(navigateTo)

beforeEach(() => {
  opened.mockClear()
  toast.value = null
  setStore({ vuex_pid: 'before', vuex_selName: 'before', vuex_group: '1', vuex_group_id: 'g1' })
})

// prettier-ignore
test.each([
  ['current records', 'base', { name: '股东信息', relCount: 16 }, '/pagesBasic/basicInfo/basicInfo?sel=1', '股东信息'],
  ['only history records', 'fengxian', { name: '行政处罚', disable: true, relCount: 3 }, '/pagesOperate/operateRisk/operateRisk?sel=3&selIndex=1', '历史行政处罚'],
  ['only history records under another name', 'base', { name: '股东信息', disable: true, relCount: 3 }, '/pagesBasic/basicInfo/basicInfo?sel=1&selIndex=1', '历史股东信息'],
])('a dimension with %s opens for the enterprise of its profile', (_, pos, cell, url, title) => {
  openCell(enterprise, { pos }, { id: 107, ...cell })
  expect(opened).toHaveBeenCalledExactlyOnceWith(url)
  expect(store).toMatchObject({ vuex_pid: 'e1', vuex_entName: '星河 & 100%', vuex_entLogo: '', vuex_selId: '107', vuex_selName: title, vuex_group: '0', vuex_group_id: '' })
})

test.each([
  ['without any records', 'base', { name: '股东信息', disable: true, relCount: 0 }, '暂无相关信息'],
  ['of partners', 'base', { name: '合伙人信息' }, '暂无相关信息'],
  ['without a page', 'history', { name: '历史股东镜像' }, undefined],
  ['without a group', '', { name: '失信被执行人' }, undefined],
])('a dimension %s opens nothing and leaves the store unchanged', (_, pos, cell, text) => {
  openCell(enterprise, { pos }, { id: 1, ...cell })
  expect(opened).not.toHaveBeenCalled()
  expect(store.vuex_pid).toBe('before')
  expect(toast.value?.text).toBe(text)
})

const news = [
  { page: 'pagesDevelop/developInfo/developInfo', query: { sel: 1 } },
  { id: 514, name: '新闻舆情' },
] as const

// prettier-ignore
test.each([
  ['a page opens from a group', () => openDimension({ ...enterprise, groupId: 'g2' }, ...news, { inGroup: true }), '1', 'g2'],
  ['a page of a group opens a page outside of the group', () => openDimension(readEnterprise(), ...news), '0', ''],
  ['another enterprise is stored', () => writeEnterprise({ pid: 'e2' }), '0', ''],
  ['a page of a group is shown again', () => writeEnterprise(readEnterprise()), '1', 'g1'],
  ['only another dimension is stored', () => writeEnterprise({ selName: '商标信息' }), '1', 'g1'],
])('the store has the right group after %s', (_, write, vuex_group, vuex_group_id) => {
  write()
  expect(store).toMatchObject({ vuex_group, vuex_group_id })
})
