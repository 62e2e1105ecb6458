import { expect, test } from 'vitest'
import { dimensions } from '@/config/dimensions'
import { findPicture } from './picture'

const pictures = (disabled: boolean) =>
  dimensions.map(({ group, name }) => JSON.stringify(findPicture(group, name, disabled)))

test('every dimension has its own picture, in colour and in grey, but for those that share one', () => {
  expect(pictures(false)).not.toContain(undefined)
  expect(new Set(pictures(false)).size).toBe(175)
  expect(new Set(pictures(true)).size).toBe(170)
})

test.each([
  ['base', '成员企业', '主要人员'],
  ['run', '土地转让', '国有土地受让'],
])('%s: %s and %s look alike', (group, one, other) => {
  expect(findPicture(group, one)).toEqual(findPicture(group, other))
})

test('a history dimension has the outline of the current one with a clock; an unknown one has none', () => {
  expect(findPicture('历史信息', '历史股权冻结')).toEqual({
    ...findPicture('法律诉讼', '股权冻结'),
    colour: '#F6811C',
    clock: true,
  })
  expect(findPicture('基本信息', '历史工商信息')).toBeUndefined()
  expect(findPicture('经营信息', '创始团队')).toBeUndefined()
})
