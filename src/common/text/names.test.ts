/*
 * Checks the short names, initials and colours on the tiles that stand in for missing pictures.
 */
import { expect, test } from 'vitest'
import {
  filterName,
  getBackgroundColor,
  getColor,
  getEntpInitial,
  getEntpInitialAfter,
  getInitial,
  getName,
} from './names'

// "北京市" has at most four characters and is returned before any word is removed, while "北京市朝阳区"
// loses everything. "𠮷" takes two units in a string but must count as one character.
test.each([
  ['上海星河贸易有限公司', '星河贸易'],
  ['广州市白云区某某餐饮店', '白云某某'],
  ['星河（集团）股份有限公司', '星河集团'],
  ['北京市朝阳区', ''],
  ['北京市', '北京市'],
  ['𠮷田𠮷田贸易行', '𠮷田𠮷田'],
  ['', '未'],
  [null, '未'],
])('the short name of the enterprise %s is "%s"', (name, short) => expect(filterName(name)).toBe(short))

// The tile shows the first character as it is, even a space, but the colour comes from the
// trimmed, upper-case letter: "abc" shows "a" in the colour of A.
test.each([
  ['张三', '张', '#C8B7D8'],
  ['单田芳', '单', '#289EE9'],
  ['abc', 'a', '#90CFB7'],
  ['F', 'F', '#92C669'],
  [' 李四', ' ', '#397BFF'],
  ['5G科技', '5', '#397BFF'],
  ['𠮷田', '𠮷', '#397BFF'],
  ['', '未', '#397BFF'],
])('the person "%s" has the tile "%s" on %s', (text, name, color) => expect(getName(text)).toEqual({ name, color }))

test('only upper-case letters have a colour of their own', () => {
  expect(getColor('A')).toBe('#90CFB7')
  expect(getColor('a')).toBe('#397BFF')
})

// An empty name is replaced by "未知企业", which is then split after two characters.
test.each([
  ['上海星河贸易有限公司', '星河', '贸易'],
  ['北京甲乙丙有限公司', '甲乙', '丙'],
  ['', '未知', '企业'],
])('the tile of %s reads "%s" over "%s"', (name, first, second) => {
  expect([getEntpInitial(name), getEntpInitialAfter(name)]).toEqual([first, second])
})

test('a tile without a name has a colour of its own', () => {
  expect([getBackgroundColor(''), getBackgroundColor(null), getBackgroundColor('张三')]).toEqual([
    '#1778FF',
    '#1778FF',
    '#C8B7D8',
  ])
  expect(getInitial('')).toBe('未')
})
