import { beforeEach, expect, test, vi } from 'vitest'
import { personDimensions } from '@/config/personDimensions'
import { toast } from '@/kit/dialogs'
import { navigateTo } from '@/kit/pages'
import { setStore, store } from '@/store'
import { findPersonPicture, openPersonDimension } from './person'
import { findPicture } from './picture'

vi.mock('@/kit/pages', async original => ({ ...(await original<typeof import('@/kit/pages')>()), navigateTo: vi.fn() }))

const person = { personId: 'p1', personName: '张三', imageUrl: null, code: 'I' }
const opened = vi.mocked(navigateTo)
const basic = '/pagesCheckPersonnel/pagesBasic/basicInfo/basicInfo'
const risk = '/pagesCheckPersonnel/pagesRiskInfo/riskInfo/riskInfo'

beforeEach(() => {
  opened.mockClear()
  toast.value = null
  setStore({ vuex_personId: 'before', vuex_personCode: 'A', vuex_imageUrl: 'before.png', vuex_pelName: 'before' })
})

// prettier-ignore
test.each([
  ['base', { name: '法定代表人', selIndex: 0 }, `${basic}?sel=1&selIndex=0`, '法定代表人'],
  ['基本信息', { name: '合作伙伴' }, `${basic}?sel=9`, '合作伙伴'],
  ['base', { name: '对外投资', disable: true, relCount: 5, selIndex: 0 }, `${basic}?sel=2&selIndex=1`, '历史对外投资'],
  ['fengxian', { name: '限制高消费', relCount: 2, selIndex: 0 }, `${risk}?sel=9&selIndex=0`, '限制高消费'],
  ['fengxian', { name: '新的风险', selIndex: 0 }, `${risk}?sel=0&selIndex=0`, '新的风险'],
  ['history', { name: '历史关联企业', selIndex: 0 }, `${basic}?sel=4&selIndex=1`, '历史关联企业'],
  ['历史信息', { name: '失信被执行人' }, `${risk}?sel=13&selIndex=1`, '失信被执行人'],
] as const)('in the group %s, the dimension %o opens its tab and stores the person', (pos, cell, url, title) => {
  openPersonDimension(person, pos, { id: 107, ...cell })
  expect(opened).toHaveBeenCalledExactlyOnceWith(url)
  expect(store).toMatchObject({ vuex_personId: 'p1', vuex_personCode: 'I', vuex_imageUrl: '', vuex_pelId: '107', vuex_pelName: title })
})

test.each([
  ['base', { name: '对外投资', disable: true }, true],
  ['fengxian', { name: '司法案件', disable: true, relCount: 2 }, false],
  ['history', { name: '历史行政处罚' }, false],
  ['atlas', { name: '股权穿透' }, false],
])('in the group %s, the dimension %o opens nothing and leaves the store unchanged', (pos, cell, toasts) => {
  openPersonDimension(person, pos, cell)
  expect(opened).not.toHaveBeenCalled()
  expect(store).toMatchObject({ vuex_personId: 'before', vuex_pelName: 'before' })
  expect(Boolean(toast.value)).toBe(toasts)
})

test('every dimension has a coloured picture, and all but one also have a grey one', () => {
  const cells = personDimensions.flatMap(({ group, names, history }) =>
    names.flatMap(name => [[group, name], ...(history ? [['history', `历史${name}`]] : [])]),
  )
  expect(cells.filter(([group, name]) => !findPersonPicture(group, name)?.colour)).toEqual([])
  const notGrey = cells.filter(([group, name]) => findPersonPicture(group, name, true)!.colour)
  expect(notGrey).toEqual([['fengxian', '违规处理']])
  expect(findPersonPicture('历史信息', '历史裁判文书')).toEqual(findPicture('history', '历史对外投资'))
  expect(findPersonPicture('基本信息', '新的维度')).toBeUndefined()
})
