/*
 * Checks `findPicture` against the configured dimensions: pictures are unique unless borrowed, and
 * a past dimension differs from its current one in colour and clock.
 */
import { expect, test } from 'vitest'
import { dimensions } from '@/config/dimensions'
import { findPicture } from './picture'

test.each([false, true])(
  'no two dimensions have the same picture, except those that are meant to share one (disabled: %s)',
  disabled => {
    // `like` borrows a picture in both runs, but `grey` only when disabled.
    const own = dimensions.filter(({ like, grey }) => !like && !(disabled && grey))
    // As texts, equal pictures can be found by `indexOf`, which compares objects by identity.
    const pictures = own.map(({ group, name }) => JSON.stringify(findPicture(group, name, disabled)))
    // `JSON.stringify(undefined)` returns undefined, so a dimension without a picture fails here.
    expect(pictures).not.toContain(undefined)
    expect(pictures.filter((picture, index) => pictures.indexOf(picture) !== index)).toEqual([])
  },
)

test.each([
  ['base', '成员企业', '主要人员'],
  ['run', '土地转让', '国有土地受让'],
])('in the group %s, the dimensions %s and %s have the same picture', (group, one, other) => {
  expect(findPicture(group, one)).toEqual(findPicture(group, other))
})

test('a past dimension has the picture of the current one with a clock, and an unknown dimension has none', () => {
  expect(findPicture('历史信息', '历史股权冻结')).toEqual({
    ...findPicture('法律诉讼', '股权冻结'),
    colour: '#F6811C',
    clock: true,
  })
  expect(findPicture('基本信息', '历史工商信息')).toBeUndefined()
  expect(findPicture('经营信息', '创始团队')).toBeUndefined()
})
